/*
 * Decides which trades tab is active. A tab the user picked wins for as long as the model lives;
 * until then the choice follows the positions and orders in the store.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { TradesTab } from '../logic/TradesTab';

export type TabSelectorDependencies = {
  readonly portfolioStore: { readonly positions: readonly unknown[]; readonly orders: readonly unknown[] };
};

/** The tab that the user chose last, and until then the one that has something in it. */
export class TabSelectorViewModel {
  manuallySelectedTab: TradesTab | undefined = undefined;

  private readonly stores: TabSelectorDependencies;

  constructor(stores: TabSelectorDependencies) {
    this.stores = stores;
    makeObservable(this, {
      manuallySelectedTab: observable,
      activeTab: computed,
      onTabInteraction: actionBound,
    });
  }

  get activeTab(): TradesTab {
    if (this.manuallySelectedTab) return this.manuallySelectedTab;
    const { orders, positions } = this.stores.portfolioStore;
    // No positions and 2 orders give "Orders". Any position, or nothing at all, gives "Positions".
    return positions.length === 0 && orders.length > 0 ? 'Orders' : 'Positions';
  }

  onTabInteraction(tab: TradesTab): void {
    this.manuallySelectedTab = tab;
  }
}
