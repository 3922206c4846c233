import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { nameAccount } from '../logic/nameAccount';
import type { PortfolioStore } from './PortfolioStore';

const TOAST_ID = 'unknown-outcome';

type Account = Pick<TradingAccount, 'accountId' | 'login'>;

type Options = {
  /** The one that was in use when the call was sent. */
  account: Account | undefined;
};

export type UnknownOutcomeDependencies = {
  readonly activeTradingAccountStore: { readonly activeAccount: Account | undefined };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show' | 'hide'>;
  readonly portfolioStore: Pick<PortfolioStore, 'readBack'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToPortfolioScreen'>;
};

/** The trading call that failed like this may have been executed. */
export const isOutcomeUnknown = (error: unknown): boolean =>
  error instanceof TradingSDKError && error.isOutcomeUnknown;

/** It is known by now what became of every call. */
export const withdrawUnknownOutcome = ({
  toastStore,
}: Pick<UnknownOutcomeDependencies, 'toastStore'>): void => toastStore.hide(TOAST_ID);

/**
 * Takes the place of a trading call's failure toast when `isOutcomeUnknown`. Resolves, and never rejects, once the
 * portfolio has been read back: until then the caller keeps its button busy.
 */
export const reportUnknownOutcome = async (
  stores: UnknownOutcomeDependencies,
  { account }: Options,
): Promise<void> => {
  const { toastStore } = stores;
  const { strings } = stores.localeStore;
  const { title, description, button } = strings.common.toast;
  const isInUse = account?.accountId === stores.activeTradingAccountStore.activeAccount?.accountId;
  const openPortfolio = () => {
    toastStore.hide(TOAST_ID);
    stores.appNavigationStore.navigateToPortfolioScreen({ screen: 'ConsolidatedPortfolioScreen' });
  };
  toastStore.hide(TOAST_ID);
  toastStore.show({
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
  if (isInUse) await stores.portfolioStore.readBack();
};
