import { useEffect, useState } from 'react';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { useStores } from '#/root/useStores';

/**
 * The stores of the account for which a screen was opened. It leaves when another one comes into use, where the
 * same number may stand for another list.
 */
export const useOwnStores = (routeKey: string): ForegroundStore => {
  const stores = useStores();
  const [ownStores] = useState(stores);
  const isOfAnother = stores !== ownStores;
  useEffect(() => {
    if (isOfAnother) stores.navigationStore.closeRoute(routeKey);
  }, [isOfAnother, stores, routeKey]);
  return ownStores;
};
