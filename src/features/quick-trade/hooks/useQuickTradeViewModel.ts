import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { type QuickTradeParams, QuickTradeViewModel } from '../view-models/QuickTradeViewModel';

type Params = Omit<QuickTradeParams, 'symbol'> & { symbol: QuickTradeParams['symbol'] | undefined };

/** Null until the instrument is known. */
export const useQuickTradeViewModel = ({
  symbol,
  marginDetailsViewModel,
  journey,
  mlInstanceId,
}: Params): QuickTradeViewModel | null => {
  const stores = useStores();
  // The list of instruments is fetched anew under the user's hands. Only other sizes make for another field.
  const { name, minOrderSize = 0, maxOrderSize = 0, minOrderSizeIncrement = 0 } = symbol ?? {};
  const { viewModel } = useViewModel(() => {
    const created =
      name === undefined
        ? null
        : new QuickTradeViewModel(stores, {
            symbol: { name, minOrderSize, maxOrderSize, minOrderSizeIncrement },
            marginDetailsViewModel,
            journey,
            mlInstanceId,
          });
    return { viewModel: created, initializer: created?.initializer };
  }, [
    stores,
    name,
    minOrderSize,
    maxOrderSize,
    minOrderSizeIncrement,
    marginDetailsViewModel,
    journey,
    mlInstanceId,
  ]);
  return viewModel;
};
