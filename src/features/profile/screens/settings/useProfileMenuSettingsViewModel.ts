/*
 * Builds the view model of the newer settings from the app's stores, with the stores as its
 * dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuSettingsViewModel } from '../../view-models/ProfileMenuSettingsViewModel';

export const useProfileMenuSettingsViewModel = () => {
  const stores = useStores();
  return useViewModel(() => new ProfileMenuSettingsViewModel(stores), [stores]);
};
