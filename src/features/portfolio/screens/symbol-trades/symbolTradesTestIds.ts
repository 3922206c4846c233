import { buildTestIds } from '#/test-ids/buildTestIds';

/** For positions too. */
export const symbolTradesTestIds = buildTestIds('portfolioScreen.consolidatedViewSymbol.orders', {
  screen: true,
  header: true,
  list: true,
  profitLoss: true,
  margin: true,
  closedMarketBanner: true,
  button: true,
});
