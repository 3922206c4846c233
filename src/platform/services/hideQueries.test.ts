import { afterEach, expect, it, vi } from 'vitest';
import { hideQueries } from './hideQueries';

afterEach(() => vi.unstubAllGlobals());

it('a service that watches requests sees no query, and the requests go where they should', async () => {
  const sent = vi.fn(async () => new Response());
  vi.stubGlobal('fetch', sent);
  const seen: unknown[] = [];
  await hideQueries(async () => {
    const { fetch } = globalThis;
    globalThis.fetch = (input, options) => {
      seen.push(input);
      return fetch(input, { ...options, headers: { 'x-trace': '1' } });
    };
  });
  const address = 'https://bff.test/v1/address-autocomplete?query=5+High+Street';
  await fetch(address, { method: 'GET' });
  expect(seen).toEqual(['https://bff.test/v1/address-autocomplete']);
  expect(sent).toHaveBeenCalledExactlyOnceWith(address, { method: 'GET', headers: { 'x-trace': '1' } });
});
