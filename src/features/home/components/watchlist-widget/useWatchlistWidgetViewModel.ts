/*
 * Makes the watchlist widget's view model from the root stores and the categories provider. Both
 * are named as dependencies, because the factory closes over them and would otherwise keep old
 * ones.
 */
import { useWatchlistCategoriesProvider } from '#/features/watchlists/components/useWatchlistCategoriesProvider';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { WatchlistWidgetViewModel } from '../../view-models/WatchlistWidgetViewModel';

export const useWatchlistWidgetViewModel = (): WatchlistWidgetViewModel => {
  const stores = useStores();
  const watchlistCategoriesProvider = useWatchlistCategoriesProvider();
  return useViewModel(
    () => new WatchlistWidgetViewModel(stores, { watchlistCategoriesProvider }),
    [stores, watchlistCategoriesProvider],
  );
};
