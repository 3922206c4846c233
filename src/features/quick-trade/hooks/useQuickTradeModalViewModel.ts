/*
 * Creates the model for a quick trade question from the order, the instrument's figures and three
 * detail models. The symbol is taken apart into its fields, so a new symbol object with equal
 * values leaves the dependencies unchanged. `isLoading` is not among them and reaches the model
 * through a ref.
 */
import { useRef } from 'react';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  type QuickTradeModalParams,
  QuickTradeModalViewModel,
} from '../view-models/QuickTradeModalViewModel';

type Options = Omit<QuickTradeModalParams, 'getIsLoading'> & { isLoading: boolean };

/** One model for each order that is asked about. `onConfirm` belongs to that order. */
export const useQuickTradeModalViewModel = ({
  tradeSide,
  lots,
  symbol: { name, digits, lotSize, quoteCurrency },
  marginDetailsViewModel,
  interestInfoViewModel,
  commissionInfoViewModel,
  onConfirm,
  isLoading,
}: Options): QuickTradeModalViewModel => {
  const stores = useStores();
  const latestIsLoading = useRef(isLoading);
  // Written at every render, so the getter below returns the newest value without a new model.
  latestIsLoading.current = isLoading;
  return useViewModel(
    () =>
      new QuickTradeModalViewModel(stores, {
        tradeSide,
        lots,
        symbol: { name, digits, lotSize, quoteCurrency },
        marginDetailsViewModel,
        interestInfoViewModel,
        commissionInfoViewModel,
        onConfirm,
        // A ref is not observable: a change is seen at the next call, but does not notify MobX by
        // itself.
        getIsLoading: () => latestIsLoading.current,
      }),
    [
      stores,
      tradeSide,
      lots,
      name,
      digits,
      lotSize,
      quoteCurrency,
      marginDetailsViewModel,
      interestInfoViewModel,
      commissionInfoViewModel,
      onConfirm,
    ],
  );
};
