import { useRef } from 'react';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  OrderOptionsModalViewModel,
  type QuickOrderSelection,
} from '../../view-models/OrderOptionsModalViewModel';
import type { OverviewChartViewModel } from '../../view-models/OverviewChartViewModel';

export type OrderOptionsProps = {
  chart: OverviewChartViewModel;
  onSelectOption?: (selection: QuickOrderSelection) => void;
};

export const useOrderOptionsModalViewModel = ({
  chart,
  onSelectOption,
}: OrderOptionsProps): OrderOptionsModalViewModel => {
  const stores = useStores();
  // A new handler must not make a new model, which would forget the choice that waits for the sheet to go.
  const latest = useRef(onSelectOption);
  latest.current = onSelectOption;
  return useViewModel(
    () =>
      new OrderOptionsModalViewModel(stores, {
        chart,
        onSelectOption: (selection) => latest.current?.(selection),
      }),
    [stores, chart],
  );
};
