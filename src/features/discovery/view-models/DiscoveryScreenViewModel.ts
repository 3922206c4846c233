/*
 * Joins the state of Discover's sections with the labels, analytics and navigation that the screen
 * needs. The choices live in the core view model; this class reads them, passes changes on to it,
 * and turns presses on titles into a source that says which list to open. Loading follows the
 * focus of the screen: onFocus starts it and returns the disposer that ends the regular looks.
 * Errors are derived from the stores' requests on each read and not stored, so a refresh hides
 * them just by running.
 */
import { computed, makeObservable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { TrendingMarket } from '#/features/watchlists/stores/TrendingFiltersStore';
import type { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { onReturn } from '#/network/connector/onReturn';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { Disposer } from '#/state/InitializerStore';
import type { CategorySymbolsSource, TrendingRankFilter } from '../logic/CategorySymbolsSource';
import { getMarketLabel, getTrendingLabel, getWhatsMovingLabel } from '../logic/categoryTexts';
import { getWatchlistRows } from '../logic/getWatchlistRows';
import type { WhatsMovingFilter } from '../logic/whatsMovingFilters';
import { BrowseAllViewModel } from './BrowseAllViewModel';
import type { DiscoveryViewModel } from './DiscoveryViewModel';
import { WeekendTradingViewModel } from './WeekendTradingViewModel';

type PublicWatchlist = { id: string; name: string };

/**
 * Whatever the two child view models ask for is part of this type, so the one stores object can be
 * handed to both. A new dependency of theirs shows up here by itself.
 */
type Dependencies = ConstructorParameters<typeof BrowseAllViewModel>[0] &
  ConstructorParameters<typeof WeekendTradingViewModel>[0] & {
    readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      'navigateToCategorySymbolsListScreen' | 'navigateToSymbolSearchScreen'
    >;
    readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
    readonly localeStore: Pick<LocaleStore, 'strings'>;
    readonly marketDataGateViewModel: { readonly error: string | undefined };
    readonly marketsStore: {
      readonly request: { readonly isRefreshing: boolean };
      readonly onRefresh: () => void;
    };
    readonly watchlistStore: Pick<
      WatchlistStore,
      'arePublicWatchlistsKnown' | 'getPublicWatchlistsRequest' | 'publicWatchlists'
    >;
  };

/** So often it is seen whether the rankings are still new enough. */
const LOOK_MS = 60_000;

/**
 * The location under which presses in this section are tracked.
 */
const MARKET_PULSE = 'Discover - Market Pulse';

/** The same in every language, for analytics. */
const WHATS_MOVING_LABELS = {
  topRiser: 'Top risers',
  topFaller: 'Top fallers',
  movers: 'Movers',
  volumeSurge: 'Volume surge',
} as const satisfies Record<WhatsMovingFilter, string>;

/** What the sections of Discover's feed are called, and where a press in them leads. */
export class DiscoveryScreenViewModel {
  readonly core: DiscoveryViewModel;
  readonly browseAllViewModel: BrowseAllViewModel;
  readonly weekendTradingViewModel: WeekendTradingViewModel;

  private readonly stores: Dependencies;

  /**
   * The core comes from outside, while the browse and weekend parts are made here and live as long
   * as this object. The weekend part gets the charts that the core already holds, so there is no
   * second set of them.
   */
  constructor(stores: Dependencies, { discoveryViewModel }: { discoveryViewModel: DiscoveryViewModel }) {
    this.stores = stores;
    this.core = discoveryViewModel;
    this.browseAllViewModel = new BrowseAllViewModel(stores);
    this.weekendTradingViewModel = new WeekendTradingViewModel(stores, {
      chartsViewModel: discoveryViewModel.weekendTradingChartsViewModel,
    });
    // Only the rows are cached, since each call would build new arrays. The other getters are
    // cheap, and an observer tracks them through the observables that they read.
    makeObservable(this, { moreCategoryRows: computed });
  }

  /** The screen starts what it shows. */
  get initializer() {
    return this.core.initializer;
  }

  /** There are no instruments. Rankings that are missing take only their own sections, also if it is all of them. */
  get isError(): boolean {
    // With an error at the gate this is true, turns false while a refresh of the markets runs, and
    // is true again if that fails too.
    const { marketDataGateViewModel, marketsStore } = this.stores;
    return marketDataGateViewModel.error !== undefined && !marketsStore.request.isRefreshing;
  }

  get isHeatmapSectionEnabled(): boolean {
    return this.stores.featureFlagsStore.get('DISCOVER_SCREEN_HEATMAP_2026_08').payload;
  }

  get isMoreCategoriesSectionEnabled(): boolean {
    return this.stores.featureFlagsStore.get('DISCOVER_MORE_CATEGORIES_SECTION_2026_08').payload;
  }

  get moreCategoryRows(): PublicWatchlist[][] {
    return getWatchlistRows(this.stores.watchlistStore.publicWatchlists);
  }

  get isMoreCategoriesLoading(): boolean {
    // Loading and error exclude each other, and both are false once the lists are known. Lists
    // that are unknown count as loading even before anything was asked for.
    return !this.stores.watchlistStore.arePublicWatchlistsKnown && !this.isMoreCategoriesError;
  }

  /** It stays while the lists are tried again, unless the user has asked for that. */
  get isMoreCategoriesError(): boolean {
    const { arePublicWatchlistsKnown, getPublicWatchlistsRequest } = this.stores.watchlistStore;
    const { isRefreshing, stickyError } = getPublicWatchlistsRequest;
    // Known lists win over a later failure: they go on showing, and no error takes their place.
    return !arePublicWatchlistsKnown && stickyError !== undefined && !isRefreshing;
  }

  readonly getTrendingTranslation = (filter: TrendingRankFilter): string =>
    getTrendingLabel(this.stores.localeStore.strings, filter);

  readonly getPopularTranslation = (market: TrendingMarket): string =>
    getMarketLabel(this.stores.localeStore.strings, market);

  readonly getWhatsMovingTranslation = (filter: WhatsMovingFilter): string =>
    getWhatsMovingLabel(this.stores.localeStore.t, filter);

  /** People come to the screen, or come back to it. */
  readonly onView = (): void => {
    this.core.onView();
    this.weekendTradingViewModel.onView();
  };

  /** For as long as the screen is in front. Below another one it loads nothing. */
  readonly onFocus = (): Disposer => {
    // Loading is started first, then two triggers look for old rankings: a timer once a minute,
    // and the return of the connection or app that onReturn reports.
    this.core.load();
    const looking = setInterval(this.core.onView, LOOK_MS);
    const stop = onReturn(this.core.onView);
    // The caller has to run this when the screen loses focus. Otherwise the timer goes on, and the
    // next focus adds a second one.
    return () => {
      clearInterval(looking);
      stop();
    };
  };

  readonly onRefresh = (): void => {
    // The instruments are read again only if the gate reports an error. The sections are read
    // again in either case.
    if (this.stores.marketDataGateViewModel.error) this.stores.marketsStore.onRefresh();
    this.core.onRefresh();
    const { getPublicWatchlistsRequest } = this.stores.watchlistStore;
    // Read only where something shows the lists, as they are at first.
    if (getPublicWatchlistsRequest.isSuccess !== null) this.onFetchPublicWatchlists();
  };

  readonly onFetchPublicWatchlists = (): void => {
    // The mark as a refresh matters: it turns isMoreCategoriesError off while the request runs, so
    // the section shows loading after the press.
    this.stores.watchlistStore.getPublicWatchlistsRequest.fetch(undefined, { isRefresh: true });
  };

  readonly onNavigateToSearchScreen = (): void =>
    this.stores.appNavigationStore.navigateToSymbolSearchScreen('Discover');

  readonly onPressForYouTitle = (): void => this.openList({ kind: 'forYou' });

  /**
   * No ranking goes along, unlike with What's moving. The title of the list is taken from the
   * section's filter store, so it follows the choice there.
   */
  readonly onPressTrendingTitle = (): void => this.openList({ kind: 'trending' });

  readonly onPressPopularTitle = (): void => this.openList({ kind: 'popular' });

  readonly onPressVolumeSpikeTitle = (): void => this.openList({ kind: 'volumeSpike' });

  readonly onPressWhatsMovingTitle = (): void => {
    // With 'movers' chosen the press is tracked as "Market Pulse - Movers", whatever the user's
    // language. The button for more sends "Movers - More" instead, which keeps the two apart.
    this.trackMarketPulse(`Market Pulse - ${WHATS_MOVING_LABELS[this.core.selectedWhatsMovingFilter]}`);
    this.openWhatsMoving();
  };

  readonly onPressWhatsMovingMore = (): void => {
    this.trackMarketPulse(`${WHATS_MOVING_LABELS[this.core.selectedWhatsMovingFilter]} - More`);
    this.openWhatsMoving();
  };

  // A press on the chip that is chosen already asks for the whole list.

  readonly onPressSelectedTrendingFilter = (filter: TrendingRankFilter): void => {
    // The choice is compared before it changes. With 'volume' chosen, a press on 'traders' only
    // selects it, and a second press opens the list.
    if (filter === this.core.selectedTrendingRankFilter) this.onPressTrendingTitle();
    else this.core.onPressSelectedTrendingFilter(filter);
  };

  readonly onPressSelectedPopularFilter = (market: TrendingMarket): void => {
    if (market === this.core.selectedPopularRankFilter) this.onPressPopularTitle();
    else this.core.onPressSelectedPopularFilter(market);
  };

  readonly onPressSelectedWhatsMovingFilter = (filter: WhatsMovingFilter): void => {
    // A mere change of the filter is not tracked here. Only the press that opens the list is,
    // under the bare label of the filter.
    if (filter !== this.core.selectedWhatsMovingFilter) {
      this.core.onPressSelectedWhatsMovingFilter(filter);
      return;
    }
    this.trackMarketPulse(WHATS_MOVING_LABELS[filter]);
    this.openWhatsMoving();
  };

  readonly onPressMoreCategory = ({ id, name }: PublicWatchlist): void => {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: name,
      location: 'Discover - Browse categories',
      screen_id: 'Discover',
    });
    // The name travels with the id, so the list has its title without looking the watchlist up
    // again.
    this.openList({ kind: 'moreCategories', watchlistId: id, name });
  };

  /**
   * All lists open through here. The source has to stay plain data that survives JSON, as it can
   * be kept with the screen.
   */
  private openList(source: CategorySymbolsSource): void {
    this.stores.appNavigationStore.navigateToCategorySymbolsListScreen({ source });
  }

  private trackMarketPulse(linkText: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: MARKET_PULSE,
    });
  }

  /** The list stays what it was opened for, also when Discover's own choice changes under it. */
  private openWhatsMoving(): void {
    this.openList({ kind: 'whatsMoving', filter: this.core.selectedWhatsMovingFilter });
  }
}
