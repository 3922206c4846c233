import { toTradingAccountId } from '#/features/accounts/logic/TradingAccount';
import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { SCAViewModel } from '#/features/accounts/view-models/SCAViewModel';
import { menuURLTypes } from '#/features/client-area/logic/clientAreaPaths';
import { createUpgradeToLive } from '#/features/client-area/logic/createUpgradeToLive';
import { launchDeposit } from '#/features/client-area/logic/launchDeposit';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { promptCreateAccount } from '#/features/client-area/logic/promptCreateAccount';
import { scaSignUp } from '#/features/client-area/logic/scaSignUp';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';

export type NextStepStores = Parameters<typeof createUpgradeToLive>[0] &
  Parameters<typeof promptCreateAccount>[0] &
  Parameters<typeof scaSignUp>[0] & {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToDiscoverScreen'>;
    readonly isRetired: boolean;
    readonly scaViewModel: Pick<SCAViewModel, 'onOpenSCADemo'>;
    readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
    readonly tradingAccountsStore: Pick<
      TradingAccountsStore,
      'hasOnlyTemporaryLiveAccount' | 'refreshAfterAccountCreation'
    >;
    readonly userProfileStore: { refresh: () => Promise<void> };
  };

/** Between the looks for an account that was just made. */
const PAUSES_MS = [1000, 2000, 4000, 8000, 16_000, 30_000];

/**
 * The steps from a guest to a client who trades. Each ends once the user is back, and the app knows by then what
 * came of it.
 */
export const createNextSteps = (stores: NextStepStores) => {
  const { appNavigationStore, scaViewModel, tradingAccountsStore, userProfileStore } = stores;
  const upgrade = createUpgradeToLive(stores);

  /** Looks again after a failure, for whoever is shown the old step meanwhile would open another account. */
  const switchToNewAccount = async (accountId: string): Promise<void> => {
    for (const pause of PAUSES_MS) {
      await tradingAccountsStore.refreshAfterAccountCreation().catch(() => {});
      if (stores.switchTradingAccountInteractor.ensureActiveAccount(accountId)) return;
      await new Promise((resolve) => setTimeout(resolve, pause));
      // Whoever has chosen another account by now keeps it.
      if (stores.isRetired) return;
    }
  };

  /** An account that was made on the page becomes the active one. */
  const applyOnPage = async (pathname: string): Promise<void> => {
    const { searchParams } = await launchSca({ pathname }, { inAppBrowserBehaviour: true });
    const login = searchParams?.accountId;
    await Promise.allSettled([
      userProfileStore.refresh(),
      login ? switchToNewAccount(toTradingAccountId(login)) : tradingAccountsStore.onRefresh(),
    ]);
  };

  return {
    signUp: () => scaSignUp(stores, { acquisitionSource: 'zv-mobile' }),
    /** Who has not finished registering does that. */
    createAccount: () => promptCreateAccount(stores),
    completeApplication: () =>
      upgrade(() =>
        tradingAccountsStore.hasOnlyTemporaryLiveAccount
          ? applyOnPage(menuURLTypes.viewProfile)
          : promptCreateAccount(stores),
      ),
    verify: () => upgrade(() => applyOnPage(menuURLTypes.upgradeToLive)),
    openDemoAccount: () => scaViewModel.onOpenSCADemo(),
    deposit: () => launchDeposit(),
    exploreMarkets: async () => appNavigationStore.navigateToDiscoverScreen(),
  };
};

export type NextStep = keyof ReturnType<typeof createNextSteps>;
