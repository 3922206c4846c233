import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { getRootStore } from '#/root/getRootStore';
import { fundTypes } from './clientAreaPaths';
import { launchSca, type ScaLaunchOptions, type ScaLaunchResult } from './launchSca';

type Account = Pick<TradingAccount, 'isTemporary' | 'login'>;

type Options = Pick<ScaLaunchOptions, 'inAppBrowserBehaviour' | 'screenHeader'> & {
  /** That the money is for, where the page does not ask for it. */
  account?: Account;
  pathname?: string;
  title?: string;
};

/** Of all that is said about a deposit, only the last is shown. */
export const DEPOSIT_TOAST_ID = 'deposit';

/** Where there are several, the page asks for one, and does not tell which it was. */
const findOnlyAccount = (): Account | undefined => {
  const { allTradingAccounts } = getRootStore().tradingAccountsStore;
  const [account, ...others] = allTradingAccounts.filter(({ isDemo }) => !isDemo);
  return others.length > 0 ? undefined : account;
};

/** Opens a page on which real money is paid in. Once it has closed, the user is told where to look for the money. */
export const launchDeposit = async ({
  pathname = fundTypes.depositLive,
  title,
  account = findOnlyAccount(),
  ...options
}: Options = {}): Promise<ScaLaunchResult> => {
  const result = await launchSca({ pathname, title }, options);
  await result.screenEnd;
  // However the page has closed, only the account tells whether something was paid.
  // A temporary account has another login once it is approved.
  if (account?.login && !account.isTemporary && !result.hasFailed) {
    const { localeStore, toastStore } = getRootStore();
    toastStore.hide(DEPOSIT_TOAST_ID);
    toastStore.show({
      id: DEPOSIT_TOAST_ID,
      title: localeStore.strings.quickDeposit.depositArrival(account.login),
      // No other toast on screen keeps this one away, and it outlives the screen that it was shown on.
      fromWs: true,
    });
  }
  return result;
};
