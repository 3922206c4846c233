/*
 * Makes the view model of the margin sheet from the stores and the details of one order, and ties
 * its lifetime to those inputs.
 */
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { MarginRequiredModalViewModel } from '../../view-models/MarginRequiredModalViewModel';

/** Another order begins afresh, with the side that it is for. */
export const useMarginRequiredModalViewModel = (
  marginDetailsViewModel: MarginDetailsViewModel,
  lots?: number,
  tradeSide?: ProtoOrvoTradeSide,
  price?: number,
  isAtMarginPrice?: boolean,
): MarginRequiredModalViewModel => {
  const stores = useStores();
  // The list repeats each value that the factory reads. One left out could change while the old
  // model, built with the former value, stayed in use.
  return useViewModel(
    () =>
      new MarginRequiredModalViewModel(stores, {
        marginDetailsViewModel,
        lots,
        tradeSide,
        price,
        isAtMarginPrice,
      }),
    [stores, marginDetailsViewModel, lots, tradeSide, price, isAtMarginPrice],
  );
};
