import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { type ToastOptions, ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { PortfolioStore } from './PortfolioStore';

const TOAST_ID = 'unknown-outcome';

export type UnknownOutcomeDependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show' | 'hide'>;
  readonly portfolioStore: Pick<PortfolioStore, 'refresh'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToPortfolioScreen'>;
};

/** The trading call that failed like this may have been executed. */
export const isOutcomeUnknown = (error: unknown): boolean =>
  error instanceof TradingSDKError && error.isOutcomeUnknown;

/**
 * Takes the place of a trading call's failure toast when `isOutcomeUnknown`. Resolves, and never rejects, once the
 * portfolio has been read back: until then the caller keeps its button busy.
 */
export const reportUnknownOutcome = (
  stores: UnknownOutcomeDependencies,
  placement: Pick<ToastOptions, 'bottomOffset' | 'isShownInTabs'> = {},
): Promise<void> => {
  const { toastStore } = stores;
  const { title, description, button } = stores.localeStore.strings.common.toast;
  toastStore.hide(TOAST_ID);
  toastStore.show({
    ...placement,
    id: TOAST_ID,
    type: ToastType.Error,
    title: title.outcomeUnknown,
    description: description.outcomeUnknown,
    // No other toast may keep this one from showing.
    fromWs: true,
    closable: true,
    autoHide: false,
    buttonText: button.view,
    onPress: () => {
      toastStore.hide(TOAST_ID);
      stores.appNavigationStore.navigateToPortfolioScreen({ screen: 'ConsolidatedPortfolioScreen' });
    },
  });
  return stores.portfolioStore.refresh();
};
