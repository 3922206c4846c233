/*
 * Builds the header's view model from the root stores, which are also its only dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuHeaderViewModel } from '../../view-models/ProfileMenuHeaderViewModel';

export const useProfileMenuHeaderViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new ProfileMenuHeaderViewModel(stores), [stores]);
};
