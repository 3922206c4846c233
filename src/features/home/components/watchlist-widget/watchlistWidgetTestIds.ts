/*
 * Builds the watchlist widget's test ids under one prefix, with groups for the empty and
 * maintenance views.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const watchlistWidgetTestIds = buildTestIds('homeScreen.watchlistWidget', {
  container: true,
  header: true,
  skeleton: true,
  marketData: true,
  viewMore: true,
  empty: { container: true, createButton: true },
  emptyWatchlist: true,
  maintenance: { container: true, icon: true, text: true },
  error: true,
});
