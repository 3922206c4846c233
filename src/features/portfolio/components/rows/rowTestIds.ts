import { buildTestIds } from '#/test-ids/buildTestIds';

/** Those of a group's row are followed by a dot and its symbol. */
export const rowTestIds = {
  icons: buildTestIds('portfolioScreen.tradesView.icons', { trendUp: true, trendDown: true }),
  ...buildTestIds('homeScreen.portfolioWidget', {
    positionRow: { container: true, symbol: true, count: true, closeButton: true },
    orderRow: { container: true, symbol: true, count: true, cancelButton: true },
  }),
  ...buildTestIds('instrumentScreen.portfolio', { closeAllButton: true }),
};
