/*
 * Connects a trades model to navigation, so that the model asks for a screen by callback and needs
 * no navigation object of its own. Positions and orders of a symbol share one screen and differ in
 * its `type` parameter.
 */
import { useEffect } from 'react';
import { useCommonScreensNavigation } from '#/navigation/useCommonScreensNavigation';
import { useStores } from '#/root/useStores';
import type { TradesViewModel } from '../view-models/TradesViewModel';

/** Lets a model open trades in the stack of the view that shows it, for as long as that view is there. */
export const useTradesNavigationHandler = (model: Pick<TradesViewModel, 'setNavigationHandler'>): void => {
  const { appNavigationStore, featureFlagsStore } = useStores();
  const navigation = useCommonScreensNavigation();
  useEffect(() => {
    model.setNavigationHandler({
      // The flag is read at the press and not at registration, so a changed flag counts from the
      // next press on.
      openOrderDetail: (order) => {
        if (featureFlagsStore.get('MANAGE_PENDING_ORDER_MVVM_2026_06').payload) {
          appNavigationStore.navigateToManagePendingOrderScreen(order.orderId, order.symbol);
        } else navigation.navigate('ModifyPendingOrderModal', { order, isModal: false });
      },
      openConsolidatedPositions: (symbol, location) =>
        navigation.navigate('SymbolTradesScreen', { symbol, location, type: 'Position' }),
      openConsolidatedOrders: (symbol, location) =>
        navigation.navigate('SymbolTradesScreen', { symbol, location, type: 'Order' }),
    });
    // React runs this before the effect registers again too, so a handler with an old navigation
    // object does not linger.
    return () => model.setNavigationHandler(undefined);
  }, [model, navigation, appNavigationStore, featureFlagsStore]);
};
