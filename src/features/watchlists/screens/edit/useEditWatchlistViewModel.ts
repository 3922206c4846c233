import { useViewModel } from '#/state/useViewModel';
import { useOwnStores } from '../../components/naming/useOwnStores';
import { EditWatchlistViewModel } from '../../view-models/EditWatchlistViewModel';

/** Another list begins afresh, as the copy does that takes the place of its original. */
export const useEditWatchlistViewModel = (watchlistId: number, routeKey: string): EditWatchlistViewModel => {
  const stores = useOwnStores(routeKey);
  return useViewModel(
    () => new EditWatchlistViewModel(stores, { watchlistId, routeKey }),
    [stores, watchlistId, routeKey],
  );
};
