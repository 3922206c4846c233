/*
 * Hands out the news view model for one symbol, with the stores and the symbol as its
 * dependencies.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { NewsTabScreenViewModel } from '../../../view-models/NewsTabScreenViewModel';

export const useNewsTabScreenViewModel = (symbol: string): NewsTabScreenViewModel => {
  const stores = useStores();
  return useViewModel(() => new NewsTabScreenViewModel(stores, { symbol }), [stores, symbol]);
};
