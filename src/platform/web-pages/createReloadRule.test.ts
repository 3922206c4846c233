/*
 * Runs one rule through six titles, since its answer depends on the title before.
 */
import { expect, it } from 'vitest';
import { createReloadRule } from './createReloadRule';

it('loads a page without a title once more, and again only after one with a title', () => {
  const mustReload = createReloadRule();
  expect(['', '', '', 'Help', '', ''].map(mustReload)).toEqual([true, false, false, false, true, false]);
});
