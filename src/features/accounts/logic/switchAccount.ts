import type { LocaleStore } from '#/localisation/LocaleStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { ActiveTradingAccountStore } from '../stores/ActiveTradingAccountStore';
import type { SwitchTradingAccountInteractor } from '../stores/SwitchTradingAccountInteractor';
import { toLogin } from './TradingAccount';

export type SwitchAccountStores = {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccountId'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

/**
 * Whether the account is the active one afterwards. If it was not before, the user is told. Not for use within an
 * action: the switch clears all toasts once the outermost one ends.
 */
export const switchAccount = (stores: SwitchAccountStores, accountId: string): boolean => {
  const { activeTradingAccountStore, localeStore, switchTradingAccountInteractor, toastStore } = stores;
  const { activeAccountId } = activeTradingAccountStore;
  const isActive = switchTradingAccountInteractor.ensureActiveAccount(accountId);
  if (isActive && accountId !== activeAccountId) {
    const { account, activateSuccess } =
      localeStore.strings.portfolioScreen.overview.account.switchAccounts.toasts;
    // Beside those that are still being cleared, and longer than the sheet that may be closing.
    toastStore.show({ title: `${account} ${toLogin(accountId)} ${activateSuccess}`, fromWs: true });
  }
  return isActive;
};
