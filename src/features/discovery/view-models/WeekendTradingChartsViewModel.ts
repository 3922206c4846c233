/*
 * Offers the broker's weekend lists as one row of charts with a choice between them. The selected
 * filter gives the row its key, and readSymbols waits for the public watchlists and picks the list
 * that belongs to that key. While the initializer runs, a reaction reloads the row whenever the
 * symbols of the selected list change. With the feature or crypto off, the key is undefined and
 * the reaction has no symbols to follow.
 */
import { actionBound, compareShallow, computed, makeObservable, observable, reaction, when } from 'mobx';
import type { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { RequestContext } from '#/state/RequestStore';
import {
  type ChartsPreviewDependencies,
  ChartsPreviewViewModel,
  type PreviewSymbolsCache,
} from './ChartsPreviewViewModel';
import { SymbolsSectionViewModel } from './SymbolsSectionViewModel';

export type WeekendTradingChartsDependencies = ChartsPreviewDependencies & {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly symbolTreeStore: { readonly isCryptoEnabled: boolean };
  readonly watchlistStore: Pick<WatchlistStore, 'getPublicWatchlistsRequest' | 'publicWatchlists'>;
};

/** The broker's own names for the lists. */
const WEEKEND_TRADING_WATCHLIST_NAMES = ['Perp CFDs', 'Crypto'] as const;

export type WeekendTradingFilter = (typeof WEEKEND_TRADING_WATCHLIST_NAMES)[number];

type WeekendTradingWatchlist = { name: WeekendTradingFilter; id: string; symbols: string[] };

/**
 * Names the list in the cache and finds it again in readSymbols, so both have to go through this
 * function.
 */
const toKey = (filter: WeekendTradingFilter): string => `weekend_${filter}`;

/** The broker's lists of what trades while the other markets are closed, one at a time. */
export class WeekendTradingChartsViewModel extends SymbolsSectionViewModel {
  readonly chartsPreviewViewModel: ChartsPreviewViewModel;
  private readonly stores: WeekendTradingChartsDependencies;
  /**
   * The user's own choice, kept even while that list is not offered; selectedFilter decides what
   * is shown.
   */
  private preferredFilter: WeekendTradingFilter = 'Perp CFDs';

  constructor(
    stores: WeekendTradingChartsDependencies,
    { persistStore }: { persistStore: PreviewSymbolsCache },
  ) {
    super();
    this.stores = stores;
    this.chartsPreviewViewModel = new ChartsPreviewViewModel({
      chartsPreviewStore: stores.chartsPreviewStore,
      cache: persistStore,
      getKey: () => (this.isEnabled ? toKey(this.selectedFilter) : undefined),
      symbolsFetch: (key, context) => this.readSymbols(key, context),
    });
    makeObservable<this, 'preferredFilter'>(this, {
      preferredFilter: observable,
      availableFilters: computed({ equals: compareShallow }),
      selectedFilter: computed,
      onSelectFilter: actionBound,
    });
  }

  /**
   * As a field this is created before the constructor has set the row, which works because the
   * callback reads the row only once it is started.
   */
  private readonly listInitializer = new InitializerStore(
    ({ onClear }) => {
      const { initializer, onReloadSymbolsAndCharts } = this.chartsPreviewViewModel;
      // Ties the row to this initializer: clearing this one clears the row's as well.
      onClear(initializer.clear);
      initializer.start();
      // A reaction does not run its effect for the first value, so the first load comes from the
      // start above. The shallow comparison keeps a new array with the same symbols from causing a
      // reload.
      return reaction(
        () =>
          this.isEnabled &&
          this.availableWatchlists.find(({ name }) => name === this.selectedFilter)?.symbols,
        () => onReloadSymbolsAndCharts(),
        { equals: compareShallow },
      );
    },
    { name: 'WeekendTradingChartsViewModel' },
  );

  override get initializer(): InitializerStore {
    return this.listInitializer;
  }

  get isEnabled(): boolean {
    const { featureFlagsStore, symbolTreeStore } = this.stores;
    return (
      featureFlagsStore.get('DISCOVER_WEEKEND_TRADING_2026_09').payload && symbolTreeStore.isCryptoEnabled
    );
  }

  /**
   * The order is that of the names above, not the broker's, and a name without a list is left out.
   */
  get availableWatchlists(): WeekendTradingWatchlist[] {
    return WEEKEND_TRADING_WATCHLIST_NAMES.flatMap((name) => {
      const watchlist = this.stores.watchlistStore.publicWatchlists.find((list) => list.name === name);
      return watchlist ? { name, id: watchlist.id, symbols: watchlist.symbols } : [];
    });
  }

  get availableFilters(): WeekendTradingFilter[] {
    return this.availableWatchlists.map(({ name }) => name);
  }

  /** What the user prefers comes back as soon as it is offered again. */
  get selectedFilter(): WeekendTradingFilter {
    // With Perp CFDs preferred and only Crypto offered, the result is Crypto. With nothing offered
    // it is Perp CFDs, so there is a name for the key before the lists have come.
    const { availableFilters, preferredFilter } = this;
    return (
      availableFilters.find((filter) => filter === preferredFilter) ?? availableFilters[0] ?? preferredFilter
    );
  }

  onSelectFilter(filter: WeekendTradingFilter): void {
    this.preferredFilter = filter;
  }

  private async readSymbols(key: string, { isRefreshing, signal }: RequestContext): Promise<string[]> {
    const { getPublicWatchlistsRequest: request } = this.stores.watchlistStore;
    // Reading them has them fetched, and tried again after a failure. The user does not wait for that.
    if (isRefreshing && !request.value) request.fetch();
    // Ends at once if a value or an error is already there. An abort through the signal rejects
    // the wait.
    await when(() => request.value !== undefined || request.error !== undefined, { signal });
    // The value counts first, so lists that were read before stay in use when the request also
    // holds an error.
    if (!request.value) throw request.error;
    // Looked up by the key of this load, not by the present selection: a switch during the wait
    // cannot put one list under the other's key. A list that is not offered gives an empty row.
    return this.availableWatchlists.find(({ name }) => toKey(name) === key)?.symbols ?? [];
  }
}
