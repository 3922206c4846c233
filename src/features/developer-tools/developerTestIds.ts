import { buildTestIds } from '#/test-ids/buildTestIds';

export const developerTestIds = buildTestIds('errorSettings', {
  floatingButton: true,
  errors: {
    showErrorBoundary: true,
    networkError: true,
    symbolDataError: true,
    createWatchlistError: true,
    manageSymbolWatchlistError: true,
    mockSubscriptionError: true,
    mockPublicWatchlistDetailError: true,
  },
});
