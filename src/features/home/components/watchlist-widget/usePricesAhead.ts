import { useEffect } from 'react';
import { useStores } from '#/root/useStores';
import { useWatchlistWidgetViewModel } from './useWatchlistWidgetViewModel';

/** The widget is drawn after the account's figures. Its prices are on their way meanwhile. */
export const usePricesAhead = (isWidgetEnabled: boolean): void => {
  const { marketDataStore } = useStores();
  const vm = useWatchlistWidgetViewModel();
  useEffect(() => {
    if (!isWidgetEnabled) return;
    return marketDataStore.subscribeAhead(() => vm.symbolsBySelectedCategory?.symbols ?? []);
  }, [isWidgetEnabled, marketDataStore, vm]);
};
