/*
 * Loads a ranked list of instruments for a row of charts, by filters that the model keeps in a
 * store of its own. That store gives both the key under which the row caches a list and the
 * arguments of the request. A choice changes the store, and the row follows the new key; if the
 * key stays the same, the model asks for a reload itself. The sheet with the markets edits a draft
 * and saves it into the same store.
 */
import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { awaitSymbolTreeReady } from '#/features/instruments/stores/awaitSymbolTreeReady';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import type { AiFilterType } from '#/features/watchlists/logic/trendingFilters';
import { pickAvailable } from '#/features/watchlists/logic/watchlistSymbols';
import type { BffTrendingService } from '#/features/watchlists/stores/BffTrendingService';
import {
  type TrendingFilters,
  TrendingFiltersStore,
  type TrendingMarket,
  type TrendingPeriod,
  type TrendingRanking,
} from '#/features/watchlists/stores/TrendingFiltersStore';
import {
  type ChartsPreviewDependencies,
  ChartsPreviewViewModel,
  type PreviewSymbolsCache,
} from './ChartsPreviewViewModel';
import { type MarketTypeDependencies, MarketTypeViewModel } from './MarketTypeViewModel';
import { SymbolsSectionViewModel } from './SymbolsSectionViewModel';

export type TrendingDependencies = ChartsPreviewDependencies &
  MarketTypeDependencies & {
    readonly symbolTreeStore: Pick<
      SymbolTreeStore,
      'availableSymbols' | 'initializer' | 'isEmpty' | 'request'
    >;
    readonly trendingService: Pick<BffTrendingService, 'fetchTrending'>;
  };

type Options = {
  persistStore: PreviewSymbolsCache;
  initialFilters?: Partial<TrendingFilters>;
  analytics?: { screen: string; location: string };
};

/**
 * Applied by the request, before pickAvailable drops what the account lacks, so a row can end up
 * with fewer than 20.
 */
const COUNT = 20;

/** Instruments by what people trade, chosen by filters. The list of each choice is kept. */
export class TrendingViewModel extends SymbolsSectionViewModel {
  readonly trendingFiltersStore: TrendingFiltersStore;
  readonly chartsPreviewViewModel: ChartsPreviewViewModel;
  /** The one whose sheet is open. */
  selectedFilter: AiFilterType | undefined = undefined;
  /** Of that sheet, if it is the one with the markets. */
  marketTypeViewModel: MarketTypeViewModel | undefined = undefined;

  private readonly stores: TrendingDependencies;
  private readonly analytics: NonNullable<Options['analytics']>;

  constructor(
    stores: TrendingDependencies,
    { persistStore, initialFilters, analytics = { screen: 'Home', location: 'Home - Trending' } }: Options,
  ) {
    super();
    this.stores = stores;
    this.analytics = analytics;
    // Has to be there before the row is built, because both of the row's callbacks read it.
    this.trendingFiltersStore = new TrendingFiltersStore({ initialFilters });
    this.chartsPreviewViewModel = new ChartsPreviewViewModel({
      chartsPreviewStore: stores.chartsPreviewStore,
      cache: persistStore,
      getKey: () => this.getKeyFilter(),
      symbolsFetch: () => this.fetchTrendingSymbols(),
    });
    makeObservable(this, {
      selectedFilter: observable,
      marketTypeViewModel: observableRef,
      onPressFilterType: actionBound,
      onSelectMarketType: actionBound,
      onSelectTrendingFilter: actionBound,
      onSelectTimeFilter: actionBound,
    });
  }

  /** Opens the filter's sheet; without one, closes it. */
  onPressFilterType(type: AiFilterType | undefined): void {
    this.selectedFilter = type;
    // A new model for each opening: ticks that were not saved are gone once the sheet closes or
    // another one opens.
    this.marketTypeViewModel =
      type === 'markets'
        ? new MarketTypeViewModel(this.stores, { store: this.trendingFiltersStore })
        : undefined;
  }

  /**
   * Replaces the whole selection by one market, where the sheet can save several.
   */
  onSelectMarketType(market: TrendingMarket): void {
    this.applyFilter('markets', [market], () => this.trendingFiltersStore.setMarkets([market]));
  }

  /** The change of volume is always that since the market has opened, and nothing else is. */
  onSelectTrendingFilter(ranking: TrendingRanking): void {
    // Here `time` is the period before the choice. The setters are called detached from the store,
    // so they have to stay bound to it.
    const { time, setTime, setTrending } = this.trendingFiltersStore;
    // The method is an action, so reactions see the new period and the new ranking together and
    // the row does not load a mix of old and new.
    this.applyFilter('trending_type', ranking, () => {
      // From 6_hours, 'volume_change' sets from_market_open. A later 'deals' finds that period and
      // goes to 30_minutes, not back to 6_hours. Between the other rankings the period stays:
      // 'traders' keeps 6_hours.
      if (ranking === 'volume_change') setTime('from_market_open');
      else if (time === 'from_market_open') setTime('30_minutes');
      setTrending(ranking);
    });
  }

  onSelectTimeFilter(period: TrendingPeriod): void {
    this.applyFilter('time_period', period, () => this.trendingFiltersStore.setTime(period));
  }

  /**
   * The markets go in as they are ordered, so Equity, FX and FX, Equity are two keys with a cached
   * list each. Whatever changes the request has to be part of the key, or one choice would show
   * the list of another.
   */
  private getKeyFilter(): string {
    const { markets, trending, time, level } = this.trendingFiltersStore;
    return [...markets, trending, time, level].join('_');
  }

  /** The list follows a change by itself. Whoever chooses what is set wants it read again. */
  private applyFilter(name: string, value: string | string[], apply: () => void): void {
    // Taken before the change, since apply writes to the store at once.
    const key = this.getKeyFilter();
    apply();
    // A changed key is left to the row; a reload on top of it would ask twice. Choosing 30_minutes
    // while it is set leaves the key alone, so the reload has to come from here.
    if (this.getKeyFilter() === key) this.chartsPreviewViewModel.onReloadSymbolsAndCharts();
    this.stores.analyticsStore.track('Trending Filter Applied', {
      filter_name: name,
      filter_value: value,
      location: this.analytics.location,
      screen_id: this.analytics.screen,
      type: 'Click',
    });
  }

  private async fetchTrendingSymbols(): Promise<string[]> {
    const { symbolTreeStore, trendingService } = this.stores;
    // Read before the wait, so that the request asks for the filters as they stood when the fetch
    // began, even if the user chooses anew meanwhile.
    const { markets, trending, time, level } = this.trendingFiltersStore.current;
    await awaitSymbolTreeReady(symbolTreeStore);
    // Read after the wait, once the tree is ready. The same set then goes into the request and
    // filters its reply.
    const { availableSymbols } = symbolTreeStore;
    const { symbols } = await trendingService.fetchTrending({
      symbolNames: [...availableSymbols],
      symbolTypes: markets,
      rankBy: trending,
      period: time,
      level,
      limit: COUNT,
    });
    // Of any other, nothing could be shown.
    return pickAvailable(
      symbols.map(({ takerSymbolName }) => takerSymbolName),
      availableSymbols,
    );
  }
}
