/*
 * Hands a component its `ViewWatchlistViewModel`, made of the app's stores and the categories
 * provider.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { useWatchlistCategoriesProvider } from '../../components/useWatchlistCategoriesProvider';
import { ViewWatchlistViewModel } from '../../view-models/ViewWatchlistViewModel';

export const useViewWatchlistViewModel = (): ViewWatchlistViewModel => {
  const stores = useStores();
  const watchlistCategoriesProvider = useWatchlistCategoriesProvider();
  // The factory uses both values, so both stand in the list of dependencies too.
  return useViewModel(
    () => new ViewWatchlistViewModel(stores, { watchlistCategoriesProvider }),
    [stores, watchlistCategoriesProvider],
  );
};
