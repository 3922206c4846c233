/*
 * Declares the test ids of the profile menu as one tree, from which the screen's parts pick their
 * branches. True marks a leaf, and nesting groups the ids by section.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const profileMenuScreenTestIds = buildTestIds('profileMenuScreen', {
  screen: true,
  backButton: true,
  header: { greeting: true, proTag: true, accountDetails: true, switchAccount: true },
  guest: { joinNow: true, login: true },
  account: {
    actions: {
      myProfile: true,
      manageAccounts: true,
      funding: true,
      history: true,
      zelvarinPro: true,
      settings: true,
    },
  },
  funding: { title: true, actions: { deposit: true, withdraw: true, transfer: true } },
  depositCta: true,
  demoTopUpCta: true,
  demoTopUp: { title: true, actions: { amount: true } },
  referral: { actions: { referFriend: true } },
  insights: { actions: { economicCalendar: true } },
  support: { actions: { help: true, leaveFeedback: true, faq: true } },
  aboutUs: true,
  logOut: true,
  toggleDebugMenu: true,
  version: true,
});
