/*
 * Names the test ids of the home screen in one tree, so that its components take them from here
 * and do not spell them out.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const homeScreenTestIds = buildTestIds('homeScreen', {
  scrollView: true,
  appBar: { searchInput: true, profileButton: true },
  accountSummary: {
    container: true,
    label: true,
    accountName: true,
    hideEquity: true,
    equitySection: true,
    marginSection: true,
  },
  moneyActions: { container: true, deposit: true, withdraw: true, transfer: true, history: true },
  marketData: true,
});
