import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { HistoryCards } from '../../view-models/HistoryCards';

/** How the older history writes numbers and times: as the newer one does. */
export const useHistoryFigures = () => {
  const stores = useStores();
  return useMemo(() => new HistoryCards(stores), [stores]);
};
