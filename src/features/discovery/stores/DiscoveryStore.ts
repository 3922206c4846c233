/*
 * Holds the view models of the Discover sections and decides when each begins to load. Starting
 * `sectionsInitializer` first reads the stored lists through `initializer`, then starts three
 * rows, waits for a first price, and only then starts the rest. From there on, a reaction to
 * `sections` also starts a section that a feature flag brings in. `onView` refreshes what has been
 * started. Clearing `initializer` clears the sections too.
 */
import { compareShallow, reaction } from 'mobx';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { InitializerStore } from '#/state/InitializerStore';
import { refreshAfterBreak } from '#/state/refreshAfterBreak';
import { warnOfFailure } from '#/state/warnOfFailure';
import type { PreviewSymbolsCache } from '../view-models/ChartsPreviewViewModel';
import { type ForYouDependencies, ForYouViewModel } from '../view-models/ForYouViewModel';
import type { SymbolsSectionViewModel } from '../view-models/SymbolsSectionViewModel';
import { type TrendingDependencies, TrendingViewModel } from '../view-models/TrendingViewModel';
import {
  type WeekendTradingChartsDependencies,
  WeekendTradingChartsViewModel,
} from '../view-models/WeekendTradingChartsViewModel';
import { type WhatsMovingDependencies, WhatsMovingViewModel } from '../view-models/WhatsMovingViewModel';
import { WhatsMovingFiltersStore } from './WhatsMovingFiltersStore';

type Dependencies = ForYouDependencies &
  TrendingDependencies &
  WeekendTradingChartsDependencies &
  WhatsMovingDependencies & {
    readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
    readonly marketDataStore: Pick<MarketDataStore, 'awaitFirstPrice' | 'subscribeAhead'>;
    readonly forYouPersistStore: PreviewSymbolsCache;
    /**
     * Shared by four view models: the three of the trending kind and the weekend charts.
     */
    readonly trendingPersistStore: PreviewSymbolsCache;
    readonly whatsMovingPersistStore: PreviewSymbolsCache;
  };

/** So many cards of a row can be seen at once. */
const CARDS_IN_SIGHT = 3;

const describe = (section: string) => ({ screen: 'Discover', location: `Discover - ${section}` });

/** The sections of Discover with the instruments that they show. They load once a screen shows them. */
export class DiscoveryStore {
  readonly forYouViewModel: ForYouViewModel;
  readonly trendingViewModel: TrendingViewModel;
  readonly popularCategoriesViewModel: TrendingViewModel;
  readonly volumeSpikeViewModel: TrendingViewModel;
  readonly weekendTradingChartsViewModel: WeekendTradingChartsViewModel;
  readonly whatsMovingFiltersStore: WhatsMovingFiltersStore;
  readonly whatsMovingViewModel: WhatsMovingViewModel;

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    const { forYouPersistStore, trendingPersistStore, whatsMovingPersistStore } = stores;
    this.forYouViewModel = new ForYouViewModel(stores, { persistStore: forYouPersistStore });
    this.trendingViewModel = new TrendingViewModel(stores, {
      persistStore: trendingPersistStore,
      initialFilters: { trending: 'volume' },
      analytics: describe('Top Traded'),
    });
    this.popularCategoriesViewModel = new TrendingViewModel(stores, {
      persistStore: trendingPersistStore,
      initialFilters: { markets: ['FX'], time: '48_hours' },
      analytics: describe('Popular Categories'),
    });
    this.volumeSpikeViewModel = new TrendingViewModel(stores, {
      persistStore: trendingPersistStore,
      initialFilters: { trending: 'volume_change', time: 'from_market_open' },
      analytics: describe('Volume Spike'),
    });
    this.weekendTradingChartsViewModel = new WeekendTradingChartsViewModel(stores, {
      persistStore: trendingPersistStore,
    });
    this.whatsMovingFiltersStore = new WhatsMovingFiltersStore(stores);
    // Comes last because it is handed both the filters and the volume spike made above.
    this.whatsMovingViewModel = new WhatsMovingViewModel(stores, {
      persistStore: whatsMovingPersistStore,
      filtersStore: this.whatsMovingFiltersStore,
      volumeSpikeViewModel: this.volumeSpikeViewModel,
    });
  }

  /** Reads what the last start has left. */
  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      // Registered before the wait, so that clearing during the read reaches the sections as well.
      onClear(this.sectionsInitializer.clear);
      await this.readKeptLists();
    },
    { name: 'DiscoveryStore' },
  );

  /** For the screen that shows the sections. Once started, they follow their filters until the account changes. */
  readonly sectionsInitializer = new InitializerStore(
    async ({ onClear, signal }) => {
      await this.initializer.start();
      // The account may have been left during the read. Without this check, its sections would
      // start after the clean-up.
      if (signal.aborted) return;
      // The first rows of the screen. The others would hold up the prices of these.
      const first = [this.forYouViewModel, this.weekendTradingChartsViewModel, this.trendingViewModel];
      const startAll = (initializers: InitializerStore[]) => {
        // The reaction below calls this again, so what is inited already is passed over. `start`
        // is not awaited: the sections load side by side, each with its clean-up registered
        // beforehand.
        for (const { isInited, start, clear } of initializers) {
          if (isInited) continue;
          onClear(clear);
          start();
        }
      };
      startAll(first.map(({ initializer }) => initializer));
      // Takes the first row that has names, and at most three of them: if For You is empty and the
      // weekend row has five, the first three of those five. It is a function because the rows may
      // still be without names at this point.
      const getFirstNames = () =>
        first
          .map(({ chartsPreviewViewModel }) => chartsPreviewViewModel.visibleSymbols)
          .find(({ length }) => length > 0)
          ?.slice(0, CARDS_IN_SIGHT) ?? [];
      onClear(this.stores.marketDataStore.subscribeAhead(getFirstNames));
      await this.stores.marketDataStore.awaitFirstPrice(signal);
      // A reaction made after the clean-up would have nothing left to dispose of it.
      if (signal.aborted) return;
      // `sections` builds a new array at each read, so its members are compared. The immediate run
      // starts the popular categories and the moving section. If the flag turns on later, What's
      // moving takes the place of the volume spike and is started; the one replaced runs on until
      // the clean-up.
      onClear(
        reaction(() => this.sections.map(({ initializer }) => initializer), startAll, {
          name: '[DiscoveryStore] load what is shown',
          equals: compareShallow,
          fireImmediately: true,
        }),
      );
    },
    { name: 'DiscoveryStore sections' },
  );

  /** For each screen that shows sections, or the list of one. */
  readonly onView = refreshAfterBreak(() => {
    // What the next start would not show any more is not shown till the answers come, either.
    this.readKeptLists();
    // A section that has not been started is left alone, since a refresh would load it before its
    // turn.
    for (const { initializer, onRefresh } of this.sections) if (initializer.isInited) onRefresh();
  });

  get isMarketPulseSectionEnabled(): boolean {
    return this.stores.featureFlagsStore.get('DISCOVER_SCREEN_MARKET_PULSE_2026_08').payload;
  }

  /** What's moving, or in its place the surge of volume alone. */
  get movingSection(): SymbolsSectionViewModel {
    // The reaction reads the flag through this getter, so the choice made here also decides which
    // of the two is loaded.
    return this.isMarketPulseSectionEnabled ? this.whatsMovingViewModel : this.volumeSpikeViewModel;
  }

  /**
   * This is not the order of loading, which `sectionsInitializer` sets for the first three rows.
   */
  get sections(): SymbolsSectionViewModel[] {
    return [
      this.trendingViewModel,
      this.popularCategoriesViewModel,
      this.forYouViewModel,
      this.weekendTradingChartsViewModel,
      this.movingSection,
    ];
  }

  private async readKeptLists(): Promise<void> {
    const { forYouPersistStore, trendingPersistStore, whatsMovingPersistStore } = this.stores;
    // Each cache has its own catch. Otherwise one unreadable list would make the whole read
    // reject, and in `onView`, which does not await it, nothing would handle that.
    await Promise.all(
      [forYouPersistStore, trendingPersistStore, whatsMovingPersistStore].map((cache) =>
        cache.retrieve().catch(warnOfFailure('[DiscoveryStore] A stored list could not be read')),
      ),
    );
  }
}
