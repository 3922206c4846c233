import { WatchlistCategoriesProvider } from '#/features/watchlists/view-models/WatchlistCategoriesProvider';
import type { Disposer } from '#/state/InitializerStore';
import { WatchlistWidgetViewModel } from '../view-models/WatchlistWidgetViewModel';

type Dependencies = ConstructorParameters<typeof WatchlistWidgetViewModel>[0] &
  ConstructorParameters<typeof WatchlistCategoriesProvider>[0] & {
    readonly marketDataStore: { subscribeAhead: (getNames: () => readonly string[]) => Disposer };
  };

/** The watchlist on Home is drawn after the account's figures. Its prices are on their way meanwhile. */
export const subscribeWatchlistAhead = (stores: Dependencies): Disposer => {
  const watchlistCategoriesProvider = new WatchlistCategoriesProvider(stores);
  const vm = new WatchlistWidgetViewModel(stores, { watchlistCategoriesProvider });
  return stores.marketDataStore.subscribeAhead(() => vm.symbolsBySelectedCategory?.symbols ?? []);
};
