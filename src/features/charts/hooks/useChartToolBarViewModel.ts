/*
 * Builds the tool bar's view model for one instrument, with the stores and the symbol as its
 * dependencies.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ChartToolBarViewModel } from '../view-models/ChartToolBarViewModel';

export const useChartToolBarViewModel = (symbolName: string): ChartToolBarViewModel => {
  const stores = useStores();
  return useViewModel(() => new ChartToolBarViewModel(stores, { symbol: symbolName }), [stores, symbolName]);
};
