/*
 * Gives Discover one view over sections that belong to the discovery store. Getters read the
 * sections and their filters from that store on each access, and presses go back to the section
 * concerned, so no choice is held twice. While the initializer runs, a reaction keeps the popular
 * filter within the markets that the account has. Loading, looking for old data and a full refresh
 * are separate paths: load starts the sections, onView lets the store decide, and onRefresh asks
 * all sections again.
 */
import { compareShallow, computed, makeObservable, reaction } from 'mobx';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { TrendingMarket } from '#/features/watchlists/stores/TrendingFiltersStore';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import type { TrendingRankFilter } from '../logic/CategorySymbolsSource';
import { getAvailableDiscoveryMarketTypes } from '../logic/getAvailableDiscoveryMarketTypes';
import type { WhatsMovingFilter } from '../logic/whatsMovingFilters';
import type { DiscoveryStore } from '../stores/DiscoveryStore';
import type { ChartsPreviewViewModel } from './ChartsPreviewViewModel';
import type { TrendingViewModel } from './TrendingViewModel';
import type { WeekendTradingChartsViewModel } from './WeekendTradingChartsViewModel';
import type { WhatsMovingViewModel } from './WhatsMovingViewModel';

type Dependencies = {
  readonly discoveryStore: DiscoveryStore;
  readonly activeTradingAccountStore: { readonly activeAccount: object | undefined };
  readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'appTree'>;
  readonly symbolTreeStore: { readonly isCryptoEnabled: boolean };
};

/** All sections of Discover: which of them show, what is chosen in them, and how they are read again. */
export class DiscoveryViewModel {
  readonly trendingFilterTabs: readonly TrendingRankFilter[] = ['volume', 'traders'];

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // A tree that is read again gives a new array of tabs. Compared by content, ['FX', 'Equity']
    // after ['FX', 'Equity'] is no change, so the reaction below does not run.
    makeObservable(this, { categoryFilterTabs: computed({ equals: compareShallow }) });
  }

  /**
   * A request store around the whole refresh, for its loading state: isRefreshing lasts until the
   * slowest section is done. Promise.all would end at the first rejection, so the sections should
   * handle their own failures.
   */
  private readonly refresh = new RequestStore(async () => {
    await Promise.all(this.stores.discoveryStore.sections.map((section) => section.onRefresh()));
  });

  /**
   * Fires at once because the markets may be known before the screen starts. Without that, a
   * choice from another account could stand until the tabs change.
   */
  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () => this.categoryFilterTabs,
        (tabs) => this.syncSelectedPopularFilter(tabs),
        { fireImmediately: true },
      ),
    { name: 'DiscoveryViewModel' },
  );

  get trendingViewModel(): TrendingViewModel {
    return this.stores.discoveryStore.trendingViewModel;
  }

  get popularCategoriesViewModel(): TrendingViewModel {
    return this.stores.discoveryStore.popularCategoriesViewModel;
  }

  get volumeSpikeViewModel(): TrendingViewModel {
    return this.stores.discoveryStore.volumeSpikeViewModel;
  }

  get weekendTradingChartsViewModel(): WeekendTradingChartsViewModel {
    return this.stores.discoveryStore.weekendTradingChartsViewModel;
  }

  get whatsMovingViewModel(): WhatsMovingViewModel {
    return this.stores.discoveryStore.whatsMovingViewModel;
  }

  get chartsForYouPreviewViewModel(): ChartsPreviewViewModel {
    return this.stores.discoveryStore.forYouViewModel.chartsPreviewViewModel;
  }

  /**
   * The For you list has a key under the same condition, so a guest neither sees the section nor
   * has it fetched.
   */
  get isForYouSectionVisible(): boolean {
    return this.stores.activeTradingAccountStore.activeAccount !== undefined;
  }

  get isMarketPulseSectionEnabled(): boolean {
    return this.stores.discoveryStore.isMarketPulseSectionEnabled;
  }

  // What is chosen is what the sections hold, which outlive this screen.

  get selectedTrendingRankFilter(): TrendingRankFilter {
    // The store may hold other values than the two tabs here. Anything but 'traders' shows as
    // 'volume', so one tab is always chosen.
    return this.trendingViewModel.trendingFiltersStore.trending === 'traders' ? 'traders' : 'volume';
  }

  get selectedPopularRankFilter(): TrendingMarket {
    // The store keeps a list of markets, of which Discover uses the first. An empty list counts as
    // 'FX'.
    return this.popularCategoriesViewModel.trendingFiltersStore.markets[0] ?? 'FX';
  }

  get selectedWhatsMovingFilter(): WhatsMovingFilter {
    return this.stores.discoveryStore.whatsMovingFiltersStore.selectedFilter;
  }

  get whatsMovingFilterTabs(): WhatsMovingFilter[] {
    return this.stores.discoveryStore.whatsMovingFiltersStore.availableTabs;
  }

  /** The markets in which the account has instruments. */
  get categoryFilterTabs() {
    const { mobileSymbolTreeStore, symbolTreeStore } = this.stores;
    // Both stores are read inside the computed, so a new tree gives new tabs without a call from
    // anywhere.
    return getAvailableDiscoveryMarketTypes([...mobileSymbolTreeStore.appTree.values()], symbolTreeStore);
  }

  get isRefreshing(): boolean {
    // True only for a refresh that was started through onRefresh, not while sections load or retry
    // by themselves.
    return this.refresh.isLoading;
  }

  /** Loads the sections. Nothing stops them with the screen, for the lists behind them go on showing them. */
  readonly load = (): void => {
    this.stores.discoveryStore.sectionsInitializer.start();
  };

  readonly onView = (): void => this.stores.discoveryStore.onView();

  /** Ends when each section has been read again or has failed. Those that fail keep what they show. */
  readonly onRefresh = (): Promise<void> => this.refresh.fetch();

  readonly onPressSelectedTrendingFilter = (ranking: TrendingRankFilter): void =>
    this.trendingViewModel.onSelectTrendingFilter(ranking);

  readonly onPressSelectedPopularFilter = (market: TrendingMarket): void =>
    this.popularCategoriesViewModel.onSelectMarketType(market);

  readonly onPressSelectedWhatsMovingFilter = (filter: WhatsMovingFilter): void =>
    this.whatsMovingViewModel.onSelectFilter(filter);

  /** An account without the chosen market gets its first one. */
  private syncSelectedPopularFilter(tabs: TrendingMarket[]): void {
    // With 'Equity' chosen and only ['FX'] on offer, 'FX' is selected. With no tabs there is
    // nothing to select, and the choice is left as it is. A choice that is on offer is not
    // touched, so the section is not asked to select it again.
    const [first] = tabs;
    if (first && !tabs.includes(this.selectedPopularRankFilter)) this.onPressSelectedPopularFilter(first);
  }
}
