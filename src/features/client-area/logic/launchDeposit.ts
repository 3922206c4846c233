import { getRootStore } from '#/root/getRootStore';
import { fundTypes } from './clientAreaPaths';
import { launchSca, type ScaLaunchOptions, type ScaLaunchResult } from './launchSca';

type Options = Pick<ScaLaunchOptions, 'inAppBrowserBehaviour' | 'screenHeader'> & {
  pathname?: string;
  title?: string;
};

/** Of all that is said about a deposit, only the last is shown. */
export const DEPOSIT_TOAST_ID = 'deposit';

/** The live account in use, or the only one. Of several, the page itself asks for one. */
const findLogin = (): string | undefined => {
  const { activeAccount, tradingAccountsStore } = getRootStore();
  const [account, ...others] =
    activeAccount?.isDemo === false ? [activeAccount] : tradingAccountsStore.liveTradingAccounts;
  // A temporary account has another login once it is approved.
  return others.length > 0 || account?.isTemporary ? undefined : account?.login;
};

/** Opens a page on which real money is paid in. Once it has closed, the user is told where to look for the money. */
export const launchDeposit = async ({
  pathname = fundTypes.depositLive,
  title,
  ...options
}: Options = {}): Promise<ScaLaunchResult> => {
  // Another account may be in use by the time that the page closes.
  const login = findLogin();
  const result = await launchSca({ pathname, title }, options);
  await result.screenEnd;
  // However the page has closed, only the account tells whether something was paid.
  if (login && !result.hasFailed) {
    const { localeStore, toastStore } = getRootStore();
    toastStore.hide(DEPOSIT_TOAST_ID);
    toastStore.show({
      id: DEPOSIT_TOAST_ID,
      title: localeStore.strings.quickDeposit.depositArrival(login),
      // No other toast on screen keeps this one away, and it outlives the screen that it was shown on.
      fromWs: true,
    });
  }
  return result;
};
