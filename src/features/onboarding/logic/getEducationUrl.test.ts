/*
 * Checks which text holds the address of the lessons, and that only clients from China are moved
 * onto the regional domain.
 */
import { expect, it } from 'vitest';
import { getEducationUrl } from './getEducationUrl';

const TEXTS: Record<string, string> = {
  'url.public.education.scb': 'https://www.broker.test/learn',
  'url.public.education.scb-cn': 'https://cn.broker.test/learn?from=app',
};

// ' cn ' counts as CN. The move keeps the 'cn.' in front and the query behind, and without a
// domain the address stays.
it.each([
  ['GB', 'blocked.test', 'https://www.broker.test/learn'],
  [undefined, 'blocked.test', 'https://www.broker.test/learn'],
  [' cn ', 'open.example', 'https://cn.open.example/learn?from=app'],
  ['CN', undefined, 'https://cn.broker.test/learn?from=app'],
])('a client from %s, with the regional domain %s, learns at %s', (country, domain, url) => {
  const getText = (key: string) => TEXTS[key] ?? '';
  expect(getEducationUrl({ country, getText, getKelvoDomain: () => domain })).toBe(url);
});
