import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { ProfileMenuSettingsView } from './ProfileMenuSettingsView';
import { useProfileMenuSettingsViewModel } from './useProfileMenuSettingsViewModel';

/** The user's preferences, and what guards the account. */
export const ProfileMenuSettingsScreen = () => {
  useScreenViewTracking({
    screenId: 'Profile Menu - Settings Screen',
    opts: { triggerFromBackground: true },
  });
  return <ProfileMenuSettingsView vm={useProfileMenuSettingsViewModel()} />;
};
