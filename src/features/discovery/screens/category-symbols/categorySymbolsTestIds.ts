/*
 * Gives the parts of the category list screen their test ids, as one object built from two groups.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * The groups share no top-level key, so neither spread hides the other's ids.
 */
export const categorySymbolsTestIds = {
  ...buildTestIds('discoverScreen.categorySymbolsList', {
    skeletonHeader: true,
    skeleton: true,
    filters: { browseAll: true, whatsMoving: true },
    error: { container: true, message: true, retryButton: true },
    empty: { container: true, icon: true, text: true },
  }),
  ...buildTestIds('categorySymbolsList', {
    list: true,
    symbolRow: true,
    footer: {
      loading: { container: 'categorySymbolsList.footer.loading', skeleton: true },
      error: { container: 'categorySymbolsList.footer.error', message: true, retryButton: true },
    },
  }),
};
