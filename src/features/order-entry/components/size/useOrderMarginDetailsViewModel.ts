/*
 * Makes the view model behind the margin details of an order and hands it to useViewModel with
 * what it depends on. The link text and the location are listed singly, because the caller writes
 * a new addFundsContext at every draw, and that object would never equal the last.
 */
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { OrderMarginDetailsViewModel } from '#/features/trading/view-models/OrderMarginDetailsViewModel';
import { useViewModel } from '#/state/useViewModel';

type Order = {
  lotsViewModel: Pick<NumericStepperViewModel, 'value' | 'hasError'>;
  marginDetailsViewModel: MarginDetailsViewModel;
  addFundsContext: { linkText: string; location: string };
};

export const useOrderMarginDetailsViewModel = ({
  lotsViewModel,
  marginDetailsViewModel,
  addFundsContext: { linkText, location },
}: Order): OrderMarginDetailsViewModel =>
  useViewModel(
    () =>
      new OrderMarginDetailsViewModel({
        lotsViewModel,
        marginDetailsViewModel,
        addFundsContext: { linkText, location },
      }),
    [lotsViewModel, marginDetailsViewModel, linkText, location],
  );
