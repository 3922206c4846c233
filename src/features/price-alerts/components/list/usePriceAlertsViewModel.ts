/*
 * Builds the view model for one instrument's alerts from the app's stores.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { PriceAlertsViewModel } from '../../view-models/PriceAlertsViewModel';

export const usePriceAlertsViewModel = (symbol: string, initialTab?: PriceAlertTab): PriceAlertsViewModel => {
  const stores = useStores();
  // The dependencies name all that the factory reads; a new input belongs in both places.
  return useViewModel(
    () => new PriceAlertsViewModel(stores, { symbol, initialTab }),
    [stores, symbol, initialTab],
  );
};
