import { expect, it } from 'vitest';
import { replaceDomain } from './replaceDomain';

it.each([
  ['wss://connector.example.com:8443/ws?x=1', 'wss://connector.alt.test:8443/ws?x=1'],
  ['https://example.com', 'https://alt.test/'],
  [
    'HTTPS://A.b.Example.com:443?next=https://example.com/#top',
    'https://a.b.alt.test/?next=https://example.com/#top',
  ],
  ['http://localhost:8090/connector', undefined],
  ['api.example.com/path', undefined],
  ['', undefined],
])('%s → %s', (url, expected) => {
  if (expected) expect(replaceDomain(url, 'alt.test')).toBe(expected);
  else expect(() => replaceDomain(url, 'alt.test')).toThrow('Invalid URL');
});

it('moves an address only once, whatever the domain looks like', () => {
  const moved = 'wss://connector.alt.co.test/ws';
  expect(replaceDomain('wss://connector.example.com/ws', 'alt.co.test')).toBe(moved);
  expect(replaceDomain(moved, 'alt.co.test')).toBe(moved);
});

it.each([
  ['the whole of a long domain', 'https://live.zv.example.com/', 'alt.test', 'https://live.alt.test/'],
  ['a domain by one above it', 'https://live.zv.example.com/', 'example.com', 'https://live.example.com/'],
  ['a domain by one below it', 'https://zv.example.com/', 'eu.zv.example.com', 'https://eu.zv.example.com/'],
  ['no domain that only ends alike', 'https://notzv.example.com/', 'alt.test', 'https://notzv.alt.test/'],
])('replaces %s', (_, url, domain, expected) => {
  expect(replaceDomain(url, domain, 'zv.example.com')).toBe(expected);
});
