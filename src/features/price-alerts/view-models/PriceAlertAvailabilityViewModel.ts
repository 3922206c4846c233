/*
 * Combines the active account, the state of its portfolio and the feature switch of the alert
 * store into two yes-or-no answers. Nothing is stored: each getter reads the stores anew.
 */
import { isPortfolioBlockedStatus } from '#/features/accounts/logic/portfolioBlockedStatus';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import type { PriceAlertStore } from '../stores/PriceAlertStore';

type Dependencies = {
  readonly tradingAccountsStore: { readonly isLoading: boolean };
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly accountStatusViewModel: Pick<AccountStatusViewModel, 'portfolioState'>;
  readonly priceAlertStore: Pick<PriceAlertStore, 'isFeatureEnabled'>;
};

/** Whether the account in use can have price alerts. */
export class PriceAlertAvailabilityViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
  }

  /** Not for a temporary account, nor without one: both count as blocked. */
  get isAccountReady(): boolean {
    // The portfolio state is looked at only when there is an account, since the first test ends
    // the expression otherwise.
    const { accountStatusViewModel, activeTradingAccountStore } = this.stores;
    return (
      activeTradingAccountStore.activeAccount !== undefined &&
      !isPortfolioBlockedStatus(accountStatusViewModel.portfolioState)
    );
  }

  get isPriceAlertAvailable(): boolean {
    // Both must hold: a ready account with the feature switched off gives false, and without a
    // ready account the switch is not read.
    return this.isAccountReady && this.stores.priceAlertStore.isFeatureEnabled;
  }
}
