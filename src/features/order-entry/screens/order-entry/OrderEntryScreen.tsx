/*
 * Connects the route to the ticket: its parameters build the view model, and the hardware back
 * button leaves through the navigation store.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import { OrderEntryView } from './OrderEntryView';
import { useOrderEntryViewModel } from './useOrderEntryViewModel';

/** The ticket for one new order. */
export const OrderEntryScreen = () => {
  const { params } = useRoute<RouteProp<RouteParams, 'OrderEntryScreen'>>();
  const { appNavigationStore } = useStores();
  const goBack = useCallback(() => {
    appNavigationStore.navigateBack();
    // By React Native's convention true marks the press as handled, so that no default back action
    // follows.
    return true;
  }, [appNavigationStore]);
  useHardwareBackHandler(goBack);
  return <OrderEntryView viewModel={useOrderEntryViewModel(params)} params={params} />;
};
