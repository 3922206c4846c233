/*
 * Defines the test IDs of the portfolio summary card in one tree, which the card and its tests
 * share.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const portfolioSummaryCardTestIds = buildTestIds('portfolioScreen.overview.portfolioSummaryCard', {
  name: true,
  labels: {
    pl: true,
    plValue: true,
    freeMargin: true,
    freeMarginValue: true,
    equity: true,
    equityValue: true,
    marginLevel: true,
    marginLevelValue: true,
  },
  plTaxInfo: { title: true, description: true, buttons: true },
});
