/*
 * Reports the screen view, creates the settings view model from the root stores and passes it to
 * the view. The tracking options also ask for a report triggered from the background.
 */
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuSettingsViewModel } from '../../view-models/ProfileMenuSettingsViewModel';
import { ProfileMenuSettingsView } from './ProfileMenuSettingsView';

/** The user's preferences, and what guards the account. */
export const ProfileMenuSettingsScreen = () => {
  useScreenViewTracking({
    screenId: 'Profile Menu - Settings Screen',
    opts: { triggerFromBackground: true },
  });
  const stores = useStores();
  return (
    <ProfileMenuSettingsView vm={useViewModel(() => new ProfileMenuSettingsViewModel(stores), [stores])} />
  );
};
