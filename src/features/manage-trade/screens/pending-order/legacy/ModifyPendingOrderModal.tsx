import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { ModifyOrder } from './ModifyOrder';

/** The older screen of one limit or stop order. */
export const ModifyPendingOrderModal = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'ModifyPendingOrderModal'>>();
  const { activeTradingAccountStore, symbolListStore } = useStores();
  const { isModal = true, order } = params;
  // The sizes and distances that the broker takes may have changed since the start.
  useFocusEffect(
    useCallback(() => {
      if (activeTradingAccountStore.requestAccountId) symbolListStore.request.fetch().catch(() => {});
    }, [activeTradingAccountStore, symbolListStore]),
  );
  return <ModifyOrder order={order} routeKey={key} isModal={isModal} />;
};
