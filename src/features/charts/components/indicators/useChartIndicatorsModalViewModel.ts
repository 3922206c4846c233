import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  type ChartIndicatorsModalParams,
  ChartIndicatorsModalViewModel,
} from '../../view-models/ChartIndicatorsModalViewModel';

export const useChartIndicatorsModalViewModel = ({
  closeModal,
  location,
  hasToastHost,
}: ChartIndicatorsModalParams): ChartIndicatorsModalViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new ChartIndicatorsModalViewModel(stores, { closeModal, location, hasToastHost }),
    [stores, closeModal, location, hasToastHost],
  );
};
