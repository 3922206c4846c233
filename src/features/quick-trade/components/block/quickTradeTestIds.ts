/*
 * Builds the test ids under the instrumentScreen prefix for the quick trade components and their
 * tests.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const quickTradeTestIds = buildTestIds('instrumentScreen', {
  margin: {
    marginRequired: true,
    availableMargin: true,
    availableMarginAddFundsIcon: true,
    sell: true,
    buy: true,
  },
  lotInput: { container: true, settingsButton: true },
});
