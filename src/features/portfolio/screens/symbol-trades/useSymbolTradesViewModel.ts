/*
 * Ties a SymbolTradesViewModel to the component that calls the hook.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { type SymbolTradesParams, SymbolTradesViewModel } from '../../view-models/SymbolTradesViewModel';

export const useSymbolTradesViewModel = ({
  symbol,
  type,
  location,
  routeKey,
}: SymbolTradesParams): SymbolTradesViewModel => {
  const stores = useStores();
  // The parameters are listed singly because the object around them is new at each call.
  return useViewModel(
    () => new SymbolTradesViewModel(stores, { symbol, type, location, routeKey }),
    [stores, symbol, type, location, routeKey],
  );
};
