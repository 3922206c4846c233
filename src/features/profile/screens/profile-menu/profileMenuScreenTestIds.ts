import { buildTestIds } from '#/test-ids/buildTestIds';

export const profileMenuScreenTestIds = buildTestIds('profileMenuScreen', {
  screen: true,
  backButton: true,
  header: { greeting: true, proTag: true, accountDetails: true, switchAccount: true },
  guest: { joinNow: true, login: true },
  account: {
    actions: { myProfile: true, manageAccounts: true, history: true, zelvarinPro: true, settings: true },
  },
  insights: { actions: { economicCalendar: true } },
  aboutUs: true,
  logOut: true,
  toggleDebugMenu: true,
  version: true,
});
