/*
 * The lengths show that earlier rows fill up first, and the flattened rows that no chip is lost,
 * doubled or moved.
 */
import { expect, it } from 'vitest';
import { getWatchlistRows } from './getWatchlistRows';

it.each([
  [0, []],
  [3, [3]],
  [5, [3, 2]],
  [8, [4, 4]],
  [9, [3, 3, 3]],
  [10, [4, 4, 2]],
  [13, [5, 5, 3]],
])('%d chips stand in rows of %j', (count, lengths) => {
  const chips = Array.from({ length: count }, (_, index) => index);
  const rows = getWatchlistRows(chips);
  expect(rows.map((row) => row.length)).toEqual(lengths);
  expect(rows.flat()).toEqual(chips);
});
