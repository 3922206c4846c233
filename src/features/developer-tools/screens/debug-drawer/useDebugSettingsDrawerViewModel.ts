/*
 * Gives a component a DebugSettingsDrawerViewModel built from the root stores, with the stores
 * object as the dependency that decides when to build anew.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { DebugSettingsDrawerViewModel } from '../../view-models/DebugSettingsDrawerViewModel';

export const useDebugSettingsDrawerViewModel = (): DebugSettingsDrawerViewModel => {
  const stores = useStores();
  return useViewModel(() => new DebugSettingsDrawerViewModel(stores), [stores]);
};
