/*
 * Ties one view model to one order on one route.
 */
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ModifyOrderViewModel } from '../../../view-models/order/legacy/ModifyOrderViewModel';

export type ModifyOrderParams = Required<RouteParams['ModifyPendingOrderModal']> & { routeKey: string };

export const useModifyOrderViewModel = ({
  order: { orderId, symbol },
  routeKey,
}: ModifyOrderParams): ModifyOrderViewModel => {
  const stores = useStores();
  // The arguments of the constructor are repeated as the key: an order, symbol or route that
  // differs must not go on with the fields of the former one.
  return useViewModel(
    () => new ModifyOrderViewModel(stores, { orderId, symbol, routeKey }),
    [stores, orderId, symbol, routeKey],
  );
};
