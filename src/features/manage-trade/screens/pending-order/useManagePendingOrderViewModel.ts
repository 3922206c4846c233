/*
 * Makes the view model of one pending order from the stores, the order's id, its symbol and the
 * route's key, each also a dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { AppManagePendingOrderViewModel } from '../../view-models/order/AppManagePendingOrderViewModel';

export const useManagePendingOrderViewModel = (
  orderId: number,
  symbol: string,
  routeKey: string,
): AppManagePendingOrderViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new AppManagePendingOrderViewModel(stores, { orderId, symbol, routeKey }),
    [stores, orderId, symbol, routeKey],
  );
};
