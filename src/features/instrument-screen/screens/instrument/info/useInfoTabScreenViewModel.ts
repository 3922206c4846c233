/*
 * Builds the Info tab's view model for a symbol, and asks for a new one when the stores or the
 * symbol change.
 */
import { InfoTabScreenViewModel } from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';

export const useInfoTabScreenViewModel = (symbol: string): InfoTabScreenViewModel => {
  const stores = useStores();
  return useViewModel(() => new InfoTabScreenViewModel(stores, { symbol }), [stores, symbol]);
};
