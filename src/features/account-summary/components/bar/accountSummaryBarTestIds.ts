/*
 * Names the elements of the bar, its variants and its sheet for tests, as trees whose paths the
 * components follow.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const accountSummaryTestIds = buildTestIds('accountSummary', {
  guest: { join: true, login: true },
  noAccount: { addAccount: true },
  hasError: { refresh: true },
});

/**
 * The components read these by path, such as buttons.fundAccount, so a renamed key must change
 * there as well.
 */
export const accountSummaryBarTestIds = buildTestIds('tradingScreen.accountSummaryBar', {
  container: true,
  skeleton: { portfolioOverview: true },
  buttons: { fundAccount: true },
  rightColumnTexts: { title: true, value: true },
  modal: {
    container: true,
    accountCard: { container: true, accountName: true, balanceContainer: true, currencyFlag: true },
    marginLevelWarningCard: { container: true },
    labels: { upgradeToLive: true },
    buttons: { accountOverview: true, upgrade: true },
  },
});
