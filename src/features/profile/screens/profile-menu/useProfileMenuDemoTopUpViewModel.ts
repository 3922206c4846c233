/*
 * Builds the demo top-up view model from the root stores, with those stores as the dependency
 * given to useViewModel.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuDemoTopUpViewModel } from '../../view-models/ProfileMenuDemoTopUpViewModel';

export const useProfileMenuDemoTopUpViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new ProfileMenuDemoTopUpViewModel(stores), [stores]);
};
