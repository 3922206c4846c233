/*
 * Groups the alerts of the selected tab by symbol and remembers which groups are open. Tabs,
 * loading and refreshing come from the base class, and removal goes through a dialog view model of
 * its own.
 */
import { computed, makeObservable, observable, runInAction } from 'mobx';
import type { PriceAlertTab } from '../logic/PriceAlertTab';
import { groupItemsBySymbol, type PriceAlertListItem } from '../logic/priceAlertItems';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import { PriceAlertsDialogViewModel } from './PriceAlertsDialogViewModel';
import { PriceAlertTabsViewModel } from './PriceAlertTabsViewModel';

const LOCATION = 'Price Alert Center';

/** All price alerts of the account, by instrument. */
export class PriceAlertCenterViewModel extends PriceAlertTabsViewModel {
  readonly dialogViewModel: PriceAlertsDialogViewModel;

  /** Kept here, because the list gives the place of a card that has left the screen to another one. */
  private readonly expandedSymbols = observable.set<string>();

  constructor(stores: PriceAlertsDependencies, initialTab: PriceAlertTab | undefined) {
    // Disabled alerts are filtered out of both tabs, and so out of the counts in the tab titles
    // too.
    super(stores, { initialTab, location: LOCATION, isListed: ({ enabled }) => enabled });
    this.dialogViewModel = new PriceAlertsDialogViewModel(stores, {
      locationRemove: `${LOCATION} Remove Modal`,
      locationRemoveAll: `${LOCATION} Remove All Modal`,
    });
    // Computed, so that while observed the symbols and every card share one grouping instead of
    // each building it again.
    makeObservable<this, 'groups'>(this, { groups: computed, symbols: computed });
  }

  get symbols(): string[] {
    return [...this.groups.keys()];
  }

  readonly formattedAlertsForSymbol = (symbol: string): readonly PriceAlertListItem[] =>
    this.groups.get(symbol) ?? [];

  readonly isExpanded = (symbol: string): boolean => this.expandedSymbols.has(symbol);

  readonly onToggle = (symbol: string): void =>
    runInAction(() => {
      // delete returns true if the symbol was there, which closes the group. Otherwise it is added
      // and opens.
      if (!this.expandedSymbols.delete(symbol)) this.expandedSymbols.add(symbol);
    });

  readonly navigateToSearchScreen = (): void =>
    this.stores.appNavigationStore.navigateToSymbolSearchWithinActiveTab('Portfolio');

  private get groups() {
    return groupItemsBySymbol(this.currentTabAlerts);
  }
}
