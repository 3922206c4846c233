/*
 * Makes the view model of one position from the stores, its id and the route's key, and names all
 * three as dependencies.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { AppManagePositionViewModel } from '../../view-models/position/AppManagePositionViewModel';

export const useManagePositionViewModel = (
  positionId: string,
  routeKey: string,
): AppManagePositionViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new AppManagePositionViewModel(stores, { positionId, routeKey }),
    [stores, positionId, routeKey],
  );
};
