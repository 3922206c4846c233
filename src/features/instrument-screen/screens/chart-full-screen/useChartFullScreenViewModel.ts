/*
 * Makes the full screen chart's model from the stores and two models that the caller has already
 * made. The caller must pass the same instances from render to render, or the model and its state
 * would be replaced.
 */
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ChartFullScreenViewModel } from '../../view-models/ChartFullScreenViewModel';
import type { InstrumentScreenViewModel } from '../../view-models/InstrumentScreenViewModel';

export const useChartFullScreenViewModel = (
  instrument: InstrumentScreenViewModel,
  marginDetailsViewModel: MarginDetailsViewModel,
): ChartFullScreenViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new ChartFullScreenViewModel(stores, { instrument, marginDetailsViewModel }),
    [stores, instrument, marginDetailsViewModel],
  );
};
