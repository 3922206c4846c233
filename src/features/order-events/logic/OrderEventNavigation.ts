import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { getHistoryRoute } from '#/navigation/getHistoryRoute';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';

export type OrderEventNavigationStores = {
  readonly navigationStore: Pick<NavigationStore, 'hasScreen' | 'isOpen'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly foregroundStore: PortfolioNavigationStores & {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToHistoryTab'>;
  };
};

type Way = (() => void) | undefined;

/** Where the buttons of the toasts lead. A way whose screen the app does not have is undefined. */
export class OrderEventNavigation {
  private readonly stores: OrderEventNavigationStores;

  constructor(stores: OrderEventNavigationStores) {
    this.stores = stores;
  }

  get openPortfolioPositionsScreen(): Way {
    return this.toPortfolio('Positions');
  }

  get openPortfolioOrdersScreen(): Way {
    return this.toPortfolio('Orders');
  }

  get openHistoryPositionsScreen(): Way {
    return this.toHistory('Positions');
  }

  get openHistoryOrdersScreen(): Way {
    return this.toHistory('Orders');
  }

  /** In either generation. It closes when its order goes. */
  isModifyPendingOrderScreenOpen(): boolean {
    const { isOpen } = this.stores.navigationStore;
    return isOpen('ManagePendingOrderScreen') || isOpen('ModifyPendingOrderModal');
  }

  private toPortfolio(tab: 'Positions' | 'Orders'): Way {
    if (!this.stores.navigationStore.hasScreen('ConsolidatedPortfolioScreen')) return undefined;
    return () => navigateToPortfolio(this.stores.foregroundStore, tab);
  }

  private toHistory(tab: 'Positions' | 'Orders'): Way {
    const { navigationStore, featureFlagsStore } = this.stores;
    const route = getHistoryRoute(featureFlagsStore.get('HISTORY_SCREEN_UPLIFT_2026_07').payload);
    if (!navigationStore.hasScreen(route)) return undefined;
    return () => this.stores.foregroundStore.appNavigationStore.navigateToHistoryTab(tab);
  }
}
