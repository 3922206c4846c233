/*
 * Builds the view model of the menu screen itself, with the root stores as dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuScreenViewModel } from '../../view-models/ProfileMenuScreenViewModel';

export const useProfileMenuScreenViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new ProfileMenuScreenViewModel(stores), [stores]);
};
