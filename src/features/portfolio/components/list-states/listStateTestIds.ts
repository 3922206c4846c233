/*
 * Merges the test ids of two screens into one object for the list-state views.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const listStateTestIds = {
  ...buildTestIds('portfolioScreen', { loadingView: true, consolidatedFailedToLoad: { name: true } }),
  ...buildTestIds('homeScreen.portfolioWidget', {
    emptyTabContent: { container: true, message: true, exploreButton: true },
  }),
};
