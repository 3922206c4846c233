/*
 * Offers the filters for the trending instruments and applies what the user picks. The choices
 * themselves live in `trendingFiltersStore`; this class keeps only which filter's sheet is open. A
 * selection goes into that store first, is tracked, closes the sheet and then starts a reload.
 * Until the reload ends, `isChanging` tells that the loaded instruments belong to other filters
 * than the chosen ones.
 */
import { actionBound, compareStructural, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { RequestCancelledError } from '#/state/RequestStore';
import { reportFailedLoad } from '../logic/reportFailedLoad';
import {
  type AiFilterType,
  isPeriod,
  isRankedBy,
  isSymbolType,
  TimeFrameTrendingValue,
  TypesTrendingValue,
} from '../logic/trendingFilters';
import type { WatchlistStore } from '../stores/WatchlistStore';

export type TrendingFiltersDependencies = Parameters<typeof reportFailedLoad>[0] & {
  readonly watchlistStore: Pick<WatchlistStore, 'getTrendingWatchlistRequest' | 'trendingFiltersStore'>;
  readonly symbolTreeStore: { readonly isCryptoEnabled: boolean };
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
};

/** One button above the trending instruments, and what it offers. */
export type WatchlistAiFilter = {
  filterType: AiFilterType;
  subFilters: readonly string[];
  selectedSubFilter: string;
};

/**
 * The market for crypto is not in this list: `aiFilters` appends it to a copy when the symbol tree
 * has it enabled, so the shared array stays as it is.
 */
const MARKETS = ['All', 'FX', 'Commodity', 'Equity', 'EquityIndex'];
const RANKINGS = Object.values(TypesTrendingValue);
const PERIODS = Object.values(TimeFrameTrendingValue);

/** By what the trending instruments are chosen. A choice shows at once, and its instruments follow. */
export class TrendingFiltersViewModel {
  isFilterModalVisible = false;
  /** It stays after the sheet has been closed, because the sheet still slides out. */
  currentFilterType: AiFilterType | undefined = undefined;

  private readonly stores: TrendingFiltersDependencies;

  constructor(stores: TrendingFiltersDependencies) {
    this.stores = stores;
    makeObservable(this, {
      isFilterModalVisible: observable,
      currentFilterType: observable,
      aiFilters: computed,
      isChanging: computed,
      onFilterPress: actionBound,
      onFilterDismiss: actionBound,
      onSelectTrendingFilter: actionBound,
    });
  }

  get aiFilters(): WatchlistAiFilter[] {
    // The store keeps markets as an array, of which the first entry counts as selected. With the
    // ranking 'volume_change' two filters come back, otherwise three. The chosen period is only
    // hidden then, not reset.
    const { markets, trending, time } = this.filters;
    const offered = this.stores.symbolTreeStore.isCryptoEnabled ? [...MARKETS, 'CryptoCurrency'] : MARKETS;
    const filters: WatchlistAiFilter[] = [
      { filterType: 'markets', subFilters: offered, selectedSubFilter: markets[0] ?? '' },
      { filterType: 'trending', subFilters: RANKINGS, selectedSubFilter: trending },
    ];
    // That ranking has a period of its own.
    return trending === 'volume_change'
      ? filters
      : [...filters, { filterType: 'time', subFilters: PERIODS, selectedSubFilter: time }];
  }

  /** The instruments are still those of an earlier choice. */
  get isChanging(): boolean {
    // False during a first load, when there is no value yet, and during a reload with unchanged
    // filters. The comparison is by content, so an equal filter object built anew does not count
    // as a change.
    const { isLoading, value } = this.request;
    return isLoading && value !== undefined && !compareStructural(value.filters, this.filters.current);
  }

  onFilterPress(type: AiFilterType): void {
    this.currentFilterType = type;
    this.isFilterModalVisible = true;
  }

  onFilterDismiss(): void {
    this.isFilterModalVisible = false;
  }

  onSelectTrendingFilter(type: AiFilterType, value: string): void {
    const { filters } = this;
    // A value that fails the check for its type changes no filter. The setters run before the
    // fetch, which is given no filters as an argument.
    if (type === 'markets' && isSymbolType(value)) filters.setMarkets([value]);
    if (type === 'trending' && isRankedBy(value)) filters.setTrending(value);
    if (type === 'time' && isPeriod(value)) filters.setTime(value);
    this.stores.analyticsStore.track('Filter Clicked', {
      screen_id: 'Watchlist',
      location: 'Watchlist - AI Watchlists',
      type: 'Click',
      is_ai_powered: true,
      filter_name: type,
      filter_value: value,
    });
    this.onFilterDismiss();
    // The rejection is handled here because the handler does not wait: the sheet is closed long
    // before the answer comes.
    this.request.fetch(undefined, { isRefresh: true }).catch((error) => {
      // Unless another choice has followed, or there is nothing that could stay.
      if (!(error instanceof RequestCancelledError) && this.request.value) reportFailedLoad(this.stores);
    });
  }

  private get filters() {
    return this.stores.watchlistStore.trendingFiltersStore;
  }

  private get request() {
    return this.stores.watchlistStore.getTrendingWatchlistRequest;
  }
}
