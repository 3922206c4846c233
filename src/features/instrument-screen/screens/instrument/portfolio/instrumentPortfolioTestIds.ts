/*
 * Test ids of the portfolio card, those of its tabs nested.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const instrumentPortfolioTestIds = buildTestIds('instrumentScreen.portfolio', {
  container: true,
  viewAll: true,
  tabs: { positions: true, orders: true },
  emptyView: true,
});
