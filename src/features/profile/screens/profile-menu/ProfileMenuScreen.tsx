import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { ProfileMenuView } from './ProfileMenuView';
import { useProfileMenuDemoTopUpViewModel } from './useProfileMenuDemoTopUpViewModel';
import { useProfileMenuFundingViewModel } from './useProfileMenuFundingViewModel';
import { useProfileMenuScreenViewModel } from './useProfileMenuScreenViewModel';

/** The user's own corner of the app. */
export const ProfileMenuScreen = () => {
  useScreenViewTracking({ screenId: "User's menu", opts: { triggerFromBackground: true } });
  return (
    <ProfileMenuView
      vm={useProfileMenuScreenViewModel()}
      fundingVm={useProfileMenuFundingViewModel()}
      demoTopUpVm={useProfileMenuDemoTopUpViewModel()}
    />
  );
};
