/*
 * Gathers the test ids of the manage screen; rows and buttons append an index or id.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const manageWatchlistsTestIds = buildTestIds('manageWatchlistScreen', {
  subheader: true,
  addButton: true,
  loading: true,
  error: true,
  watchlistList: true,
  watchlistRow: true,
  exploreWatchlist: { button: true },
});
