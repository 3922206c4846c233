import { when } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { TradingAccount } from './TradingAccount';

type Stores = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'controllers' | 'show'>;
};

/** After a switch, which clears all toasts. */
export const tellOfActiveAccount = (
  { localeStore, toastStore }: Stores,
  { login }: Pick<TradingAccount, 'login'>,
): void => {
  const { account, activateSuccess } =
    localeStore.strings.portfolioScreen.overview.account.switchAccounts.toasts;
  // A cleared toast keeps the place until it has slid out.
  when(
    () => toastStore.controllers.every(({ toasts }) => toasts.every(({ isVisible }) => isVisible)),
    () =>
      toastStore.show({
        title: `${account} ${login} ${activateSuccess}`,
      }),
  );
};
