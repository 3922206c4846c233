/*
 * Makes the overview chart's model from the stores, a symbol and a parent name, and keeps it until
 * one of them changes.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { type OverviewChartParams, OverviewChartViewModel } from '../view-models/OverviewChartViewModel';

export const useOverviewChartViewModel = ({
  symbolName,
  parentName,
}: OverviewChartParams): OverviewChartViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new OverviewChartViewModel(stores, { symbolName, parentName }),
    [stores, symbolName, parentName],
  );
};
