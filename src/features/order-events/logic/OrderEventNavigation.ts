/*
 * Gives toast buttons their targets: portfolio tabs for what is open, history tabs for what is
 * over. The open methods are arrow properties, so a handler can hand one over as `onPress` without
 * losing `this`. They look up the foreground store when pressed, not when the toast is made.
 */
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';

export type OrderEventNavigationStores = {
  readonly navigationStore: Pick<NavigationStore, 'isOpen'>;
  readonly foregroundStore: PortfolioNavigationStores & {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToHistoryTab'>;
  };
};

/** Where the buttons of the toasts lead. */
export class OrderEventNavigation {
  private readonly stores: OrderEventNavigationStores;

  constructor(stores: OrderEventNavigationStores) {
    this.stores = stores;
  }

  readonly openPortfolioPositionsScreen = (): void =>
    navigateToPortfolio(this.stores.foregroundStore, 'Positions');

  readonly openPortfolioOrdersScreen = (): void => navigateToPortfolio(this.stores.foregroundStore, 'Orders');

  readonly openHistoryPositionsScreen = (): void =>
    this.stores.foregroundStore.appNavigationStore.navigateToHistoryTab('Positions');

  readonly openHistoryOrdersScreen = (): void =>
    this.stores.foregroundStore.appNavigationStore.navigateToHistoryTab('Orders');

  /** In either generation. It closes when its order goes. */
  isModifyPendingOrderScreenOpen(): boolean {
    // `isOpen` is called apart from its store here, so it has to work without `this`.
    const { isOpen } = this.stores.navigationStore;
    return isOpen('ManagePendingOrderScreen') || isOpen('ModifyPendingOrderModal');
  }
}
