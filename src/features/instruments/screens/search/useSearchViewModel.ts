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
  return useViewModel(
    () => new SearchViewModel(stores, { screen, watchlistId, isWithinMainStackTab }),
    [stores, screen, watchlistId, isWithinMainStackTab],
  );
};
