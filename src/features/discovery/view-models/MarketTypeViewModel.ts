/*
 * Keeps a draft of the ticked markets apart from the filters store. The constructor copies the
 * store's markets into an observable map, presses change the map alone, and the save writes the
 * ticked ones back and tracks them. 'All' stands for no restriction and excludes the others, so a
 * press leaves either 'All' alone or at least one single market ticked.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { TrendingFiltersStore, TrendingMarket } from '#/features/watchlists/stores/TrendingFiltersStore';

export type MarketTypeDependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly authStore: { readonly isAuthorized: boolean };
  readonly symbolTreeStore: { readonly isCryptoEnabled: boolean };
};

const MARKETS: readonly TrendingMarket[] = ['All', 'FX', 'Commodity', 'EquityIndex', 'Equity'];

/** Which markets the user ticks in a sheet. They hold once they are saved. */
export class MarketTypeViewModel {
  private readonly stores: MarketTypeDependencies;
  private readonly store: Pick<TrendingFiltersStore, 'markets' | 'setMarkets'>;
  /** Keeps its order through a change of mind, because the order of the markets names their list in the cache. */
  private readonly filtersToSelection: Map<TrendingMarket, boolean>;

  constructor(
    stores: MarketTypeDependencies,
    { store }: { store: Pick<TrendingFiltersStore, 'markets' | 'setMarkets'> },
  ) {
    this.stores = stores;
    this.store = store;
    this.filtersToSelection = observable.map(store.markets.map((market) => [market, true]));
    makeObservable<this, 'selected'>(this, {
      selected: computed,
      isSaveEnabled: computed,
      onPressFilter: actionBound,
    });
  }

  /**
   * Also the measure of "all of them" in onPressFilter: four single markets fold into 'All', or
   * five once crypto is offered.
   */
  get filters(): readonly TrendingMarket[] {
    const { authStore, symbolTreeStore } = this.stores;
    return authStore.isAuthorized && symbolTreeStore.isCryptoEnabled
      ? [...MARKETS, 'CryptoCurrency']
      : MARKETS;
  }

  get isSaveEnabled(): boolean {
    const { markets } = this.store;
    // With no duplicates in the store, equal lengths and each stored market still ticked mean the
    // same set.
    return markets.length !== this.selected.length || !markets.every(this.isSelected);
  }

  readonly isSelected = (market: TrendingMarket): boolean => this.filtersToSelection.get(market) === true;

  onPressFilter(market: TrendingMarket): void {
    const isTicked = !this.isSelected(market);
    // Setting a key that a Map already holds leaves it in its place, while deleting and adding it
    // again would move it to the end. 'All' is unticked along with any press and put back below if
    // it applies.
    this.filtersToSelection.set(market, isTicked).set('All', false);
    const single = this.filters.filter((filter) => filter !== 'All');
    // All of them, and none of them, is no restriction.
    if (market === 'All' || single.every(this.isSelected) || !single.some(this.isSelected)) {
      this.filtersToSelection.clear();
      this.filtersToSelection.set('All', true);
    }
  }

  readonly onPressSave = (): void => {
    const markets = this.selected;
    this.store.setMarkets(markets);
    this.stores.analyticsStore.track('Trending Filter Applied', {
      filter_name: 'markets',
      filter_value: markets,
      location: 'Home - Trending',
      screen_id: 'Home',
      type: 'Click',
    });
  };

  /**
   * Follows the order of insertion: Equity in the store and then a press on FX gives Equity, FX.
   */
  private get selected(): TrendingMarket[] {
    return [...this.filtersToSelection].flatMap(([market, isSelected]) => (isSelected ? market : []));
  }
}
