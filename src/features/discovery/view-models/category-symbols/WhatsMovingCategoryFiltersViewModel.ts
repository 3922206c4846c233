/*
 * Shows a ranking of instruments for the selected market, page by page, and offers the markets as
 * chips. Until a market has an answer, the list falls back on what Discover knows, which exists
 * for 'All' alone. While the initializer runs, an empty list is loaded by itself; otherwise the
 * request waits for the user to ask for more. One answer holds the whole ranking, so later pages
 * merely raise the number of visible names. A visit after a long break refreshes the selected
 * market and clears the others.
 */
import {
  compareShallow,
  computed,
  makeObservable,
  observable,
  observableRef,
  reaction,
  runInAction,
} from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { toSymbolNames } from '#/features/instruments/logic/toSymbolNames';
import { awaitSymbolTreeReady } from '#/features/instruments/stores/awaitSymbolTreeReady';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import { getLocaleSymbolMarketFilter } from '#/features/watchlists/logic/trendingFilters';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { InitializerStore } from '#/state/InitializerStore';
import { type RequestContext, RequestStore } from '#/state/RequestStore';
import { refreshAfterBreak } from '#/state/refreshAfterBreak';
import { warnOfFailure } from '#/state/warnOfFailure';
import { getAvailableDiscoveryMarketTypes } from '../../logic/getAvailableDiscoveryMarketTypes';
import type { AiWatchlistFilter } from '../../logic/whatsMovingFilters';
import type { BffAiWatchlistService } from '../../stores/BffAiWatchlistService';
import type { DiscoveryStore } from '../../stores/DiscoveryStore';
import type { CategorySymbols } from './CategorySymbols';

export type WhatsMovingCategoryDependencies = {
  readonly aiWatchlistService: Pick<BffAiWatchlistService, 'fetchByFilter'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly discoveryStore: {
    readonly whatsMovingViewModel: Pick<DiscoveryStore['whatsMovingViewModel'], 'getSymbolsForFilter'>;
  };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'appTree'>;
  readonly symbolTreeStore: Pick<
    SymbolTreeStore,
    'availableSymbols' | 'initializer' | 'isCryptoEnabled' | 'isEmpty' | 'request'
  >;
};

type Parameters = { whatsMovingFilter: AiWatchlistFilter; getScreenId: () => string };

const ALL_MARKETS = 'All';
const PAGE_SIZE = 20;
/**
 * The most names asked of the service. The list for 'All' can be longer, as names known from
 * Discover are put before the answer: with 5 that are not in it, up to 105.
 */
const MOST_SYMBOLS = 100;

/**
 * What moves most in one way, in all markets or in one. All markets begin with the list that Discover has already.
 * Each market has a request of its own, so none shows what belongs to another.
 */
export class WhatsMovingCategoryFiltersViewModel implements CategorySymbols {
  private readonly stores: WhatsMovingCategoryDependencies;
  private readonly parameters: Parameters;
  /**
   * A plain map, filled by the `ranking` getter when a market is first read. What changes on
   * screen is observed in the request stores, not in the map.
   */
  private readonly rankings = new Map<string, RequestStore<string[]>>();
  private chosenMarket = ALL_MARKETS;
  /**
   * One count for whichever market is selected, set back to one page when another is chosen.
   */
  private visibleCount = PAGE_SIZE;

  constructor(stores: WhatsMovingCategoryDependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    // The arrays are built anew at each computation; comparing them by content keeps observers
    // quiet when the names are the same.
    makeObservable<this, 'chosenMarket' | 'visibleCount' | 'availableMarkets'>(this, {
      chosenMarket: observable,
      visibleCount: observable,
      availableMarkets: computed({ equals: compareShallow }),
      symbols: computed({ equals: compareShallow }),
    });
  }

  /**
   * The reaction yields the market while its list is empty, and undefined otherwise. Going from an
   * empty FX to an empty Equity changes the value and loads again, whereas an empty answer leaves
   * it as it was, so there is no loop of requests. On stopping, the requests of the other markets
   * are cancelled too.
   */
  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => (this.symbols.length === 0 ? this.selectedFilter : undefined),
        (market) => market !== undefined && this.onRetry(),
        { name: '[WhatsMovingCategoryFiltersViewModel] load what is not known', fireImmediately: true },
      ),
      () => {
        for (const { cancel } of this.rankings.values()) cancel();
      },
    ],
    { name: 'WhatsMovingCategoryFiltersViewModel' },
  );

  readonly onView = refreshAfterBreak(() => this.refresh());

  get symbols(): readonly string[] {
    // The page limit applies to a loaded ranking; the list from Discover is shown in full. An
    // empty ranking is still an answer and does not bring that list back.
    return this.ranking.value?.slice(0, this.visibleCount) ?? this.getKnownSymbols(this.selectedFilter);
  }

  get isLoading(): boolean {
    // True also before a request was made. The screen asks this when there are no symbols, and
    // then the initializer loads them.
    return !this.ranking.isSuccess && !this.isError;
  }

  get isError(): boolean {
    return this.ranking.error !== undefined;
  }

  get filterItems(): { id: string; name: string }[] {
    const { discoverScreen, marketsScreen } = this.stores.localeStore.strings;
    const { buttons } = discoverScreen.trending.trendingFilters.marketTypeModal;
    return [
      { id: ALL_MARKETS, name: marketsScreen.marketsTabScreen.tabTitle.All },
      ...this.availableMarkets.map((id) => ({ id, name: getLocaleSymbolMarketFilter(id, buttons) })),
    ];
  }

  /** A choice that is not on offer is kept, and holds again when its market comes back. */
  get selectedFilter(): string {
    return this.availableMarkets.find((market) => market === this.chosenMarket) ?? ALL_MARKETS;
  }

  get footerState(): 'idle' | 'loading' | 'error' {
    // Comes first: once a ranking is there, further pages need no request, so the footer has
    // nothing to wait for or report.
    if (this.ranking.value) return 'idle';
    if (this.isError) return 'error';
    return this.ranking.isLoading ? 'loading' : 'idle';
  }

  readonly onSelectFilter = (id: string): void => {
    if (id === this.selectedFilter) return;
    runInAction(() => {
      this.chosenMarket = id;
      this.visibleCount = PAGE_SIZE;
    });
    const screenId = this.parameters.getScreenId();
    this.stores.analyticsStore.track('Trending Filter Applied', {
      filter_name: 'markets',
      filter_value: [id],
      location: screenId,
      screen_id: screenId,
      type: 'Click',
    });
  };

  readonly onRetry = (): void => {
    this.ranking.fetch();
  };

  /** After a failure only the user's own retry goes on. */
  readonly onLoadMore = (): void => {
    if (this.footerState !== 'error') this.onRetryLoadMore();
  };

  readonly onRetryLoadMore = (): void => {
    runInAction(() => {
      // Counts from what is shown, since the list from Discover may be shorter or longer than a
      // page: 2 names make 22. A second call before the answer comes gives 22 again.
      this.visibleCount = this.symbols.length + PAGE_SIZE;
    });
    // With a ranking at hand, the higher count is enough to show the next page.
    if (!this.ranking.value) this.onRetry();
  };

  private get availableMarkets() {
    const { mobileSymbolTreeStore, symbolTreeStore } = this.stores;
    return getAvailableDiscoveryMarketTypes([...mobileSymbolTreeStore.appTree.values()], symbolTreeStore);
  }

  /** Of the selected market. */
  private get ranking(): RequestStore<string[]> {
    const market = this.selectedFilter;
    let ranking = this.rankings.get(market);
    if (!ranking) {
      // `market` is fixed for this store, so a late answer lands with its own market even if
      // another has been chosen meanwhile. The value is observed by reference, as a new answer
      // replaces the whole array.
      ranking = new RequestStore<string[]>((_, context) => this.fetchRanking(market, context), {
        onError: warnOfFailure(`[WhatsMovingCategoryFiltersViewModel] Failed to load ${market}`),
        makeAutoObservable: { value: observableRef },
      });
      this.rankings.set(market, ranking);
    }
    return ranking;
  }

  /** What Discover shows of the market. */
  private getKnownSymbols(market: string): string[] {
    // Called without its object, which works because WhatsMovingViewModel defines it as an arrow
    // property.
    const { getSymbolsForFilter } = this.stores.discoveryStore.whatsMovingViewModel;
    return market === ALL_MARKETS ? getSymbolsForFilter(this.parameters.whatsMovingFilter) : [];
  }

  /**
   * On a first load, A and B known from Discover and an answer of B, C make A, B, C. On a refresh
   * the answer stands alone, so names that no longer belong there disappear.
   */
  private async fetchRanking(market: string, { isRefreshing }: RequestContext): Promise<string[]> {
    const { aiWatchlistService, symbolTreeStore } = this.stores;
    // The available symbols and markets are read after this, when the tree is ready.
    await awaitSymbolTreeReady(symbolTreeStore);
    const names = await aiWatchlistService.fetchByFilter(this.parameters.whatsMovingFilter, {
      symbolNames: [...symbolTreeStore.availableSymbols],
      symbolTypes: this.availableMarkets.filter((type) => market === ALL_MARKETS || type === market),
      topK: MOST_SYMBOLS,
    });
    // What is on screen stays where it is, and the rest comes after it.
    return toSymbolNames(isRefreshing ? names : [...this.getKnownSymbols(market), ...names]);
  }

  /**
   * The selected market keeps its old ranking on screen until the new one arrives. The others are
   * cleared instead of fetched, which saves requests for lists that nobody is looking at.
   */
  private refresh(): void {
    const { ranking: selected } = this;
    for (const ranking of this.rankings.values()) if (ranking !== selected) ranking.clear();
    selected.fetch(undefined, { isRefresh: true });
  }
}
