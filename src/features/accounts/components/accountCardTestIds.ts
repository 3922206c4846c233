/*
 * Hands one prefix and a tree of names to `buildTestIds`, so that the card, its account switcher
 * and its activation dialog share one root.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const accountCardTestIds = buildTestIds('portfolioScreen.overview.accountCard', {
  labels: { accountName: true, balance: true, amount: true, accountType: true, group: true, number: true },
  views: { currencyFlag: true, typeBadge: true },
  buttons: { pending: true, select: true },
  switchAccounts: { modal: true, list: true, tabs: true, activeTitle: true, manageButton: true },
  confirmActivation: { modal: true, text: true },
});
