/*
 * Builds one view model per set of parameters and remembers which of them had its order placed. An
 * effect navigates back when that is the current one and the screen has focus, so success under
 * another screen waits for the focus to return.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { OrderEntryParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { OrderEntryScreenViewModel } from '../../view-models/OrderEntryScreenViewModel';

/** The screen's ticket. The screen closes once its order is placed, or when the user comes back to it after that. */
export const useOrderEntryViewModel = ({
  symbol,
  side,
  type,
  price,
  journey,
  mlInstanceId,
}: OrderEntryParams): OrderEntryScreenViewModel => {
  const stores = useStores();
  const isFocused = useIsFocused();
  const [placed, setPlaced] = useState<OrderEntryScreenViewModel>();
  const viewModel = useViewModel(() => {
    const ticket: OrderEntryScreenViewModel = new OrderEntryScreenViewModel(stores, {
      symbol,
      side,
      type,
      price,
      journey,
      mlInstanceId,
      // The constant is read when the order succeeds. A call from within the constructor would
      // come before it is set.
      onSuccessOrderPlacement: () => setPlaced(ticket),
    });
    return ticket;
  }, [stores, symbol, side, type, price, journey, mlInstanceId]);
  const isDone = placed === viewModel;
  useEffect(() => {
    if (isDone && isFocused) stores.appNavigationStore.navigateBack();
  }, [isDone, isFocused, stores]);
  return viewModel;
};
