import { useEffect, useRef } from 'react';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  type TradePreferencesParams,
  TradePreferencesViewModel,
} from '../view-models/TradePreferencesViewModel';

const ignore = () => {};

export const useTradePreferencesViewModel = ({
  onSuccess,
  location,
}: TradePreferencesParams): TradePreferencesViewModel => {
  const stores = useStores();
  // A save that outlives its sheet must not close the one that has been opened since.
  const closeSheet = useRef(onSuccess);
  useEffect(() => {
    closeSheet.current = onSuccess;
    return () => {
      closeSheet.current = ignore;
    };
  }, [onSuccess]);
  return useViewModel(
    () => new TradePreferencesViewModel(stores, { location, onSuccess: () => closeSheet.current() }),
    [stores, location],
  );
};
