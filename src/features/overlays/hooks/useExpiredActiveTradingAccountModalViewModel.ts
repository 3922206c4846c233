/*
 * Gives a component the view model of the modal for an expired account, made from the root's
 * stores and tied to them as its dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ExpiredActiveAccountModalViewModel } from '../view-models/ExpiredActiveAccountModalViewModel';

export const useExpiredActiveTradingAccountModalViewModel = (): ExpiredActiveAccountModalViewModel => {
  const stores = useStores();
  return useViewModel(() => new ExpiredActiveAccountModalViewModel(stores), [stores]);
};
