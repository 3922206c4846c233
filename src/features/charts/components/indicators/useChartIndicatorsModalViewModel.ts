/*
 * Creates the view model for either indicators sheet. Stores, closeModal and location are its
 * dependencies, so callers should pass a closeModal that stays the same between renders.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import {
  type ChartIndicatorsModalParams,
  ChartIndicatorsModalViewModel,
} from '../../view-models/ChartIndicatorsModalViewModel';

export const useChartIndicatorsModalViewModel = ({
  closeModal,
  location,
}: ChartIndicatorsModalParams): ChartIndicatorsModalViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new ChartIndicatorsModalViewModel(stores, { closeModal, location }),
    [stores, closeModal, location],
  );
};
