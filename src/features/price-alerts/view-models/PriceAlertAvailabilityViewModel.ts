import { isPortfolioBlockedStatus } from '#/features/accounts/logic/portfolioBlockedStatus';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';

type Dependencies = {
  readonly tradingAccountsStore: { readonly isLoading: boolean };
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly accountStatusViewModel: Pick<AccountStatusViewModel, 'portfolioState'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/** Whether the account in use can have price alerts. */
export class PriceAlertAvailabilityViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
  }

  /** Not for a temporary account, nor without one: both count as blocked. */
  get isAccountReady(): boolean {
    const { accountStatusViewModel, activeTradingAccountStore, tradingAccountsStore } = this.stores;
    return (
      !tradingAccountsStore.isLoading &&
      activeTradingAccountStore.activeAccount !== undefined &&
      !isPortfolioBlockedStatus(accountStatusViewModel.portfolioState)
    );
  }

  get isPriceAlertAvailable(): boolean {
    const { activeTradingAccountStore, featureFlagsStore } = this.stores;
    if (!this.isAccountReady || featureFlagsStore.get('PRICE_ALERTS_2025_10').payload !== true) return false;
    return (
      !activeTradingAccountStore.activeAccount?.isDemo ||
      featureFlagsStore.get('PRICE_ALERTS_DEMO_ACCOUNT_2026_01').payload
    );
  }
}
