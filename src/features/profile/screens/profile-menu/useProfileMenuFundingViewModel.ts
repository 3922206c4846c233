/*
 * Builds the funding view model from the root stores, with the stores as its only dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuFundingViewModel } from '../../view-models/ProfileMenuFundingViewModel';

export const useProfileMenuFundingViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new ProfileMenuFundingViewModel(stores), [stores]);
};
