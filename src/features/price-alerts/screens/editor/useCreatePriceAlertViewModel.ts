/*
 * Gives the editor its view model, built from the stores and the route's values. The dependency
 * list names everything the factory uses, so a new input to the model belongs in both places.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { CreatePriceAlertViewModel } from '../../view-models/editor/CreatePriceAlertViewModel';

export const useCreatePriceAlertViewModel = (
  symbol: string,
  alertId: number | undefined,
  editSource: PriceAlertTab | undefined,
  routeKey: string,
): CreatePriceAlertViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new CreatePriceAlertViewModel(stores, { symbol, alertId, editSource, routeKey }),
    [stores, symbol, alertId, editSource, routeKey],
  );
};
