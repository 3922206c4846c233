import { useState } from 'react';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { type SearchParameters, SearchViewModel } from '../../view-models/SearchViewModel';

/** Another account or other parameters begin the search afresh. */
export const useSearchViewModel = ({
  screen,
  watchlistId,
  isWithinMainStackTab,
}: SearchParameters): SearchViewModel => {
  const stores = useStores();
  const [firstStores] = useState(stores);
  // With another account, the same number may stand for another list. The user is then asked for one.
  const ownWatchlistId = stores === firstStores ? watchlistId : undefined;
  return useViewModel(
    () => new SearchViewModel(stores, { screen, watchlistId: ownWatchlistId, isWithinMainStackTab }),
    [stores, screen, ownWatchlistId, isWithinMainStackTab],
  );
};
