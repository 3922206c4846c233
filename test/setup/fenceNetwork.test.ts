/*
 * Expects each refused connection to fail its test, though the error is swallowed.
 */
import { it } from 'vitest';

it.fails.each(['http://localhost:8090/flags', 'https://elsewhere.test/'])(
  'a test that asks %s fails, even if it swallows the error',
  async (url) => {
    await fetch(url).catch(() => {});
  },
);
