import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { nameAccount } from '#/features/trading/logic/nameAccount';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

const TOAST_ID = 'unknown-outcome';

type Account = Pick<TradingAccount, 'accountId' | 'login'>;

export type DoubtToastDependencies = {
  readonly activeTradingAccountStore: { readonly activeAccount: Account | undefined };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'controllers' | 'show' | 'hide'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToPortfolioScreen'>;
};

/** It is known by now what became of every call. */
export const hideDoubt = ({ toastStore }: Pick<DoubtToastDependencies, 'toastStore'>): void =>
  toastStore.hide(TOAST_ID);

export const isDoubtShown = ({ toastStore }: Pick<DoubtToastDependencies, 'toastStore'>): boolean =>
  toastStore.controllers.some(({ toasts }) =>
    toasts.some(({ id, isVisible }) => isVisible && id === TOAST_ID),
  );

/** Says that nobody knows what became of a call, made with the account that was in use then. */
export const showDoubt = (stores: DoubtToastDependencies, account: Account | undefined): void => {
  const { strings } = stores.localeStore;
  const { title, description, button } = strings.common.toast;
  const isInUse = account?.accountId === stores.activeTradingAccountStore.activeAccount?.accountId;
  const openPortfolio = () => {
    hideDoubt(stores);
    stores.appNavigationStore.navigateToPortfolioScreen({ screen: 'ConsolidatedPortfolioScreen' });
  };
  hideDoubt(stores);
  stores.toastStore.show({
    id: TOAST_ID,
    type: ToastType.Error,
    title: isInUse ? title.outcomeUnknown : nameAccount(strings, account?.login, title.outcomeUnknown),
    description: description.outcomeUnknown,
    // No other toast may keep this one from showing.
    fromWs: true,
    closable: true,
    autoHide: false,
    // The portfolio of another account would seem to prove that nothing happened.
    ...(isInUse && { buttonText: button.view, onPress: openPortfolio }),
  });
};
