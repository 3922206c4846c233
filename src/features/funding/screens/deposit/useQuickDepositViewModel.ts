/*
 * Builds the deposit view model from the root stores, which are also the dependency of its
 * lifetime.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { QuickDepositViewModel } from '../../view-models/QuickDepositViewModel';

export const useQuickDepositViewModel = (): QuickDepositViewModel => {
  const stores = useStores();
  return useViewModel(() => new QuickDepositViewModel(stores), [stores]);
};
