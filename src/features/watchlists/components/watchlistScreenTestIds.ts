import { buildTestIds } from '#/test-ids/buildTestIds';

export const watchlistScreenTestIds = buildTestIds('watchlistScreen', {
  root: true,
  error: true,
  marketData: true,
  maintenanceView: { container: true, icon: true, text: true },
  category: { name: true },
  emptyWatchlistView: { view: true },
  header: { manage: true, plus: true },
  education: { manageWatchlists: true, createWatchlist: true },
  filters: { container: true, subFilterModal: true },
});

/** Of the messages in place of the lists when the account is the reason. */
export const watchlistDetailScreenTestIds = buildTestIds('watchlistDetailScreen', {
  restoringSession: true,
  expiredAccountError: true,
  unableToLoadError: true,
});
