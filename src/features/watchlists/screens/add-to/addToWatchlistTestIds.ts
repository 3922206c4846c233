/*
 * `row` is only a prefix: each row adds a dot and the id of its list.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const addToWatchlistTestIds = buildTestIds('addToWatchlist', {
  sheet: true,
  createButton: true,
  list: true,
  row: true,
  empty: true,
  error: true,
  loading: true,
});
