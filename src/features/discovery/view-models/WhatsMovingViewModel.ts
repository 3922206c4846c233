/*
 * Serves the list and charts of a section whose filter chooses between two sources. For
 * 'volumeSurge' it hands out the preview model of another section; for the other filters it uses a
 * preview model of its own, whose names come from aiWatchlistService. The choice lives in
 * filtersStore, and both the getter and the key of the own preview model read it there, so the
 * section follows that store without keeping a copy.
 */
import { awaitSymbolTreeReady } from '#/features/instruments/stores/awaitSymbolTreeReady';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import { getAvailableDiscoveryMarketTypes } from '../logic/getAvailableDiscoveryMarketTypes';
import type { AiWatchlistFilter, WhatsMovingFilter } from '../logic/whatsMovingFilters';
import type { BffAiWatchlistService } from '../stores/BffAiWatchlistService';
import type { WhatsMovingFiltersStore } from '../stores/WhatsMovingFiltersStore';
import {
  type ChartsPreviewDependencies,
  ChartsPreviewViewModel,
  type PreviewSymbolsCache,
} from './ChartsPreviewViewModel';
import { SymbolsSectionViewModel } from './SymbolsSectionViewModel';
import type { TrendingDependencies, TrendingViewModel } from './TrendingViewModel';

export type WhatsMovingDependencies = ChartsPreviewDependencies &
  Pick<TrendingDependencies, 'analyticsStore'> & {
    readonly aiWatchlistService: Pick<BffAiWatchlistService, 'fetchByFilter'>;
    readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'appTree'>;
    readonly symbolTreeStore: Pick<
      SymbolTreeStore,
      'availableSymbols' | 'initializer' | 'isCryptoEnabled' | 'isEmpty' | 'request'
    >;
  };

type Options = {
  persistStore: PreviewSymbolsCache;
  filtersStore: WhatsMovingFiltersStore;
  volumeSpikeViewModel: TrendingViewModel;
};

/** The instruments that move most, in one way or another. A surge of volume is the list of another section. */
export class WhatsMovingViewModel extends SymbolsSectionViewModel {
  private readonly stores: WhatsMovingDependencies;
  private readonly filtersStore: WhatsMovingFiltersStore;
  /**
   * Handed in from outside and used as it is, while the preview model below is created here.
   */
  private readonly volumeSpikeViewModel: TrendingViewModel;
  private readonly aiChartsPreviewViewModel: ChartsPreviewViewModel;

  constructor(
    stores: WhatsMovingDependencies,
    { persistStore, filtersStore, volumeSpikeViewModel }: Options,
  ) {
    super();
    this.stores = stores;
    this.filtersStore = filtersStore;
    this.volumeSpikeViewModel = volumeSpikeViewModel;
    this.aiChartsPreviewViewModel = new ChartsPreviewViewModel({
      chartsPreviewStore: stores.chartsPreviewStore,
      cache: persistStore,
      // 'volumeSurge' gives no key, because its names come from volumeSpikeViewModel. The cast in
      // symbolsFetch rests on this: a key made here is an AiWatchlistFilter.
      getKey: () => (filtersStore.selectedFilter === 'volumeSurge' ? undefined : filtersStore.selectedFilter),
      symbolsFetch: (key) => this.fetchAiWatchlistSymbols(key as AiWatchlistFilter),
    });
  }

  /**
   * The object itself changes with the filter, so read it anew through this getter; a reference
   * that was kept would go on showing the former source.
   */
  get chartsPreviewViewModel(): ChartsPreviewViewModel {
    return this.filtersStore.selectedFilter === 'volumeSurge'
      ? this.volumeSpikeViewModel.chartsPreviewViewModel
      : this.aiChartsPreviewViewModel;
  }

  /** The whole list, also while the section shows another one. */
  readonly getSymbolsForFilter = (filter: WhatsMovingFilter): string[] =>
    filter === 'volumeSurge'
      ? this.volumeSpikeViewModel.chartsPreviewViewModel.symbols
      : this.aiChartsPreviewViewModel.getSymbols(filter);

  readonly onSelectFilter = (filter: WhatsMovingFilter): void => {
    // Choosing the current filter again changes nothing and is not tracked as a click.
    if (filter === this.filtersStore.selectedFilter) return;
    this.filtersStore.onSelectFilter(filter);
    this.stores.analyticsStore.track('Trending Filter Applied', {
      filter_name: 'market_pulse',
      filter_value: filter,
      location: 'Discover - Market Pulse',
      screen_id: 'Discover',
      type: 'Click',
    });
  };

  private async fetchAiWatchlistSymbols(filter: AiWatchlistFilter): Promise<string[]> {
    const { aiWatchlistService, mobileSymbolTreeStore, symbolTreeStore } = this.stores;
    // The names and the crypto setting are read after this wait. Taken out of the store before it,
    // they would be those of a tree that may not have been ready.
    await awaitSymbolTreeReady(symbolTreeStore);
    const { availableSymbols, isCryptoEnabled } = symbolTreeStore;
    return aiWatchlistService.fetchByFilter(filter, {
      symbolNames: [...availableSymbols],
      symbolTypes: getAvailableDiscoveryMarketTypes([...mobileSymbolTreeStore.appTree.values()], {
        isCryptoEnabled,
      }),
      topK: isCryptoEnabled ? 20 : 100,
    });
  }
}
