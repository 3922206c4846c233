/*
 * Gives a component the bar's view model for one symbol, built on the stores of the app and tied
 * to both.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { OrderEntryAppBarViewModel } from './OrderEntryAppBarViewModel';

export const useOrderEntryAppBarViewModel = ({ symbol }: { symbol: string }): OrderEntryAppBarViewModel => {
  const stores = useStores();
  return useViewModel(() => new OrderEntryAppBarViewModel(stores, { symbol }), [stores, symbol]);
};
