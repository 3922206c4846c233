/*
 * Turns a source into the CategorySymbols object that a list screen works with. Sections of
 * Discover and public watchlists are wrapped in small adapters that read the shared models and
 * stores live, while market categories and most rankings get a view model of their own. The screen
 * can therefore treat the sources alike and must check just the optional members, which not every
 * source has.
 */
import type { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { CategorySymbolsSource } from '../../logic/CategorySymbolsSource';
import type { DiscoveryStore } from '../../stores/DiscoveryStore';
import type { SymbolsSectionViewModel } from '../SymbolsSectionViewModel';
import {
  type BrowseAllDependencies,
  BrowseAllSubgroupFiltersViewModel,
} from './BrowseAllSubgroupFiltersViewModel';
import type { CategorySymbols } from './CategorySymbols';
import {
  type WhatsMovingCategoryDependencies,
  WhatsMovingCategoryFiltersViewModel,
} from './WhatsMovingCategoryFiltersViewModel';

type PublicWatchlists = Pick<
  WatchlistStore,
  'arePublicWatchlistsKnown' | 'getPublicWatchlistsRequest' | 'publicWatchlists'
>;

export type CategorySymbolsDependencies = BrowseAllDependencies &
  WhatsMovingCategoryDependencies & {
    readonly discoveryStore: Pick<
      DiscoveryStore,
      | 'forYouViewModel'
      | 'onView'
      | 'popularCategoriesViewModel'
      | 'trendingViewModel'
      | 'volumeSpikeViewModel'
      | 'whatsMovingViewModel'
    >;
    readonly watchlistStore: PublicWatchlists;
  };

/** The whole list of a section of Discover. */
const describeSection = (
  section: SymbolsSectionViewModel,
  { onView }: Pick<DiscoveryStore, 'onView'>,
): CategorySymbols => ({
  // Getters, so each read reaches the section as it is now and MobX can track it. Spreading or
  // destructuring this object would freeze the values of that moment.
  get symbols() {
    return section.chartsPreviewViewModel.symbols;
  },
  get isLoading() {
    return section.isInitialLoading;
  },
  get isError() {
    return section.isError;
  },
  onRetry: section.onRefresh,
  onView,
  initializer: new InitializerStore(
    () => {
      // Discover loads what it shows, which may be another section once the account has changed.
      if (section.isInitialLoading) section.chartsPreviewViewModel.onReloadSymbolsAndCharts();
    },
    { name: 'CategorySymbols of a section' },
  ),
});

const describePublicWatchlist = (store: PublicWatchlists, watchlistId: string): CategorySymbols => {
  const request = store.getPublicWatchlistsRequest;
  // An error left from before does not count while a refresh runs, so a retry shows as loading
  // again and not as failed.
  const hasFailed = () => request.stickyError !== undefined && !request.isRefreshing;
  return {
    get symbols() {
      // An id that is not among the watchlists gives an empty list. Once the watchlists are known,
      // that is neither loading nor an error, and the screen shows it as empty.
      return store.publicWatchlists.find(({ id }) => id === watchlistId)?.symbols ?? [];
    },
    get isLoading() {
      return !store.arePublicWatchlistsKnown && !hasFailed();
    },
    get isError() {
      return !store.arePublicWatchlistsKnown && hasFailed();
    },
    // Loads the public watchlists as a whole, through the request that their store shares with
    // other readers.
    onRetry: () => {
      request.fetch(undefined, { isRefresh: true });
    },
  };
};

/**
 * A call for a category or ranking creates a new model, so the chosen chip belongs to one screen;
 * the section adapters share the models of Discover.
 */
export const createCategorySymbols = (
  stores: CategorySymbolsDependencies,
  { source, getScreenId }: { source: CategorySymbolsSource; getScreenId: () => string },
): CategorySymbols => {
  const { discoveryStore, watchlistStore } = stores;
  // There is no default: under strict null checks, a new kind of source without a case fails to
  // compile, as the function would then be able to return undefined.
  switch (source.kind) {
    case 'browseAll':
      return new BrowseAllSubgroupFiltersViewModel(stores, {
        categoryType: source.categoryType,
        getScreenId,
      });
    case 'forYou':
      return describeSection(discoveryStore.forYouViewModel, discoveryStore);
    case 'trending':
      return describeSection(discoveryStore.trendingViewModel, discoveryStore);
    case 'popular':
      return describeSection(discoveryStore.popularCategoriesViewModel, discoveryStore);
    case 'volumeSpike':
      return describeSection(discoveryStore.volumeSpikeViewModel, discoveryStore);
    case 'whatsMoving':
      // A surge of volume is the list of the volume section and has no ranking by market. Taking
      // it out here also narrows the filter to the type that the ranking model accepts.
      return source.filter === 'volumeSurge'
        ? describeSection(discoveryStore.volumeSpikeViewModel, discoveryStore)
        : new WhatsMovingCategoryFiltersViewModel(stores, { whatsMovingFilter: source.filter, getScreenId });
    case 'moreCategories':
    case 'weekendTrading':
      return describePublicWatchlist(watchlistStore, source.watchlistId);
  }
};
