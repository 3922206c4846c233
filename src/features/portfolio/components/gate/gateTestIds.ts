/*
 * Builds the test ids of the gate: the scroll wrapper, the header's container and one view per
 * blocked status.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const gateTestIds = buildTestIds('portfolioScreen.tradesView', {
  errorWrapper: true,
  errorView: {
    container: true,
    restoringSessionView: true,
    tradingAccountErrorView: true,
    expiredTradingAccountErrorView: true,
    pendingApplicationView: true,
    noTradingAccountView: true,
    pendingApprovalView: true,
    unauthorizedView: true,
  },
});
