/*
 * Turns the account's instruments into sectors of tiles, one page for each market, and keeps track
 * of the page that is chosen. Data flows one way: markets, tree and ranking give the sectors, the
 * sectors and the measured width give layouts, those give one common height, and layouts with that
 * height give the tiles. The view has to report its width first, for until then there are no
 * layouts. The choice is held as a market and its index is derived, so it survives changes in the
 * list of markets.
 */
import { actionBound, compareStructural, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import { getLocaleSymbolMarketFilter } from '#/features/watchlists/logic/trendingFilters';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { buildHeatmapSectors, type HeatmapSector } from '../logic/heatmap/buildHeatmapSectors';
import {
  getHeatmapSymbolsForMarket,
  type HeatmapMarketType,
} from '../logic/heatmap/getHeatmapSymbolsForMarket';
import {
  buildHeatmapFlexLayout,
  getHeatmapTiles,
  type HeatmapTile,
  heatmapFlexTreeMinHeight,
} from '../logic/heatmap/heatmapLayout';

type Stores = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToInstrumentScreen'>;
  readonly localeStore: Pick<LocaleStore, 'strings' | 't'>;
  readonly mobileSymbolTreeStore: Pick<
    MobileSymbolTreeStore,
    'appTree' | 'findCategoryBySymbol' | 'mobileSymbolTree'
  >;
  readonly relevantSymbolsStore: {
    readonly relevantSymbols: readonly string[];
    readonly request: { readonly isSuccess: boolean | null; readonly stickyError: unknown };
  };
  readonly symbolTreeStore: Pick<SymbolTreeStore, 'isEmpty' | 'request'>;
};

type Parameters = { discoveryViewModel: { readonly categoryFilterTabs: readonly HeatmapMarketType[] } };

/**
 * Upper bound for a sector. A market with fewer instruments has fewer tiles.
 */
const TILES_PER_SECTOR = 8;
/** What a phone needs, and for what the feed keeps room. On a wide screen fewer tiles lie one below the other. */
const LOWEST_CANVAS = 280;
const LOCATION = 'Discover - Market heatmap';

/** The leading instruments of each market as a treemap, one market at a time. */
export class MarketHeatmapViewModel {
  isInfoVisible = false;

  private readonly stores: Stores;
  private readonly parameters: Parameters;
  /**
   * Zero means not measured yet, which keeps isLoading true and the layouts empty.
   */
  private canvasWidth = 0;
  /**
   * A market and not an index, since the pages shift when markets come or go. Undefined until the
   * user picks one, which shows the first page.
   */
  private selectedMarketType: HeatmapMarketType | undefined = undefined;

  constructor(stores: Stores, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    // The private names have to be listed in the type argument, or TypeScript would not accept
    // them as keys here.
    makeObservable<this, 'canvasWidth' | 'layouts' | 'selectedMarketType'>(this, {
      isInfoVisible: observable,
      canvasWidth: observable,
      selectedMarketType: observable,
      // A tree that is read again, and holds the same, draws nothing again.
      sectors: computed({ equals: compareStructural }),
      layouts: computed,
      canvasHeight: computed,
      tilesBySector: computed,
      onCanvasLayout: actionBound,
      onPageSelected: actionBound,
      onFilterPress: actionBound,
      onInfoPress: actionBound,
      onInfoClose: actionBound,
    });
  }

  /** Until it is known what the account can trade and which of that leads, and how wide the tiles can be. */
  get isLoading(): boolean {
    return this.canvasWidth === 0 || this.isWaitingForTree || this.isWaitingForRanking;
  }

  get isVisible(): boolean {
    // The section keeps its place while the tree is awaited, and goes only when it turns out that
    // there is no market to show.
    return this.isWaitingForTree || this.parameters.discoveryViewModel.categoryFilterTabs.length > 0;
  }

  get sectors(): HeatmapSector[] {
    const { localeStore, mobileSymbolTreeStore, relevantSymbolsStore } = this.stores;
    // Without a ranking, the connector's own order has the well-known ones first.
    const tree =
      relevantSymbolsStore.relevantSymbols.length > 0
        ? mobileSymbolTreeStore.mobileSymbolTree
        : [...mobileSymbolTreeStore.appTree.values()];
    const { buttons } = localeStore.strings.discoverScreen.trending.trendingFilters.marketTypeModal;
    return buildHeatmapSectors({
      marketTypes: this.parameters.discoveryViewModel.categoryFilterTabs,
      getSymbols: (market) => getHeatmapSymbolsForMarket(market, tree),
      getLabel: (market) => getLocaleSymbolMarketFilter(market, buttons),
      maxSymbolsPerSector: TILES_PER_SECTOR,
    });
  }

  get selectedPageIndex(): number {
    const index = this.sectors.findIndex(({ id }) => id === this.selectedMarketType);
    // findIndex gives -1 when nothing is chosen or the chosen market is gone. That becomes 0, the
    // first page, and the choice itself is not overwritten.
    return Math.max(index, 0);
  }

  /** The same for all sectors: as high as the one that needs most. */
  get canvasHeight(): number {
    // If two sectors need 250 and 300.4, the canvas is 301 high; if they need 200 and 250, it is
    // 280. Without layouts it is 280 as well, so the page does not jump when the tiles arrive.
    return Math.ceil(Math.max(LOWEST_CANVAS, ...this.layouts.map(heatmapFlexTreeMinHeight)));
  }

  /** In the order of the sectors. There are none before the width is known. */
  get tilesBySector(): HeatmapTile[][] {
    const { canvasHeight: height, canvasWidth: width } = this;
    // Every layout is stretched to the common height, so a sector with few instruments fills the
    // canvas too.
    return this.layouts.map((layout) => getHeatmapTiles(layout, { start: 0, top: 0, width, height }));
  }

  onCanvasLayout(width: number): void {
    // Changes below one pixel would lay everything out again for nothing. The comparison is with
    // the last accepted width, so small steps add up: after 320, 320.6 is ignored and 321.2 is
    // taken.
    if (width > 0 && Math.abs(width - this.canvasWidth) >= 1) this.canvasWidth = width;
  }

  onPageSelected(index: number): void {
    // An index outside the sectors keeps the earlier choice.
    this.selectedMarketType = this.sectors[index]?.id ?? this.selectedMarketType;
  }

  onFilterPress(id: string): void {
    // An id without a sector gives index -1, which onPageSelected ignores. Pressing a filter and
    // swiping to a page thus end in the same state.
    this.onPageSelected(this.sectors.findIndex((sector) => sector.id === id));
  }

  onInfoPress(): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: `${this.stores.localeStore.t('discoverScreen.heatmap.title')} info`,
      location: LOCATION,
      is_ai_powered: false,
    });
    this.isInfoVisible = true;
  }

  onInfoClose(): void {
    this.isInfoVisible = false;
  }

  readonly onTilePress = (symbol: string): void => {
    const { analyticsStore, appNavigationStore, mobileSymbolTreeStore } = this.stores;
    // Both the event and the instrument screen need the category, so it is looked up before
    // either. Without one the press does nothing but log a warning.
    const category = mobileSymbolTreeStore.findCategoryBySymbol(symbol);
    if (!category) {
      logger.warn(`[MarketHeatmapViewModel] Unable to find category for ${symbol}`);
      return;
    }
    analyticsStore.track('Instrument Clicked', {
      instrument_name: symbol,
      screen_id: 'Discover',
      location: LOCATION,
      symbol_types: category,
      type: 'Click',
      is_ai_powered: false,
      journey: `${LOCATION} - Instrument screen`,
    });
    appNavigationStore.navigateToInstrumentScreen('discover', LOCATION, symbol, category);
  };

  private get isWaitingForTree(): boolean {
    const { isEmpty, request } = this.stores.symbolTreeStore;
    // Waiting ends with the first outcome, also a failed one. The sticky error is checked as well,
    // so that a retry after a failure does not bring the loading state back.
    return isEmpty && request.isSuccess === null && request.stickyError === undefined;
  }

  private get isWaitingForRanking(): boolean {
    const { relevantSymbols, request } = this.stores.relevantSymbolsStore;
    // If the ranking fails, the heatmap is shown nevertheless, with sectors built from the
    // connector's order.
    return relevantSymbols.length === 0 && request.isSuccess === null && request.stickyError === undefined;
  }

  private get layouts() {
    const { canvasWidth, sectors } = this;
    // Uses the width but not the height, because canvasHeight is derived from these layouts and
    // would otherwise depend on itself.
    return canvasWidth > 0 ? sectors.map(({ symbols }) => buildHeatmapFlexLayout(symbols, canvasWidth)) : [];
  }
}
