/*
 * Gives a component a categories provider built from the current stores, which are the one
 * dependency its creation is tied to.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { WatchlistCategoriesProvider } from '../view-models/WatchlistCategoriesProvider';

export const useWatchlistCategoriesProvider = (): WatchlistCategoriesProvider => {
  const stores = useStores();
  return useViewModel(() => new WatchlistCategoriesProvider(stores), [stores]);
};
