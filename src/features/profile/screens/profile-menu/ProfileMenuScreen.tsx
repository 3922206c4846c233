/*
 * Connects the profile menu to its data: it reports the screen view, takes the root stores, builds
 * three view models from them and hands these to ProfileMenuView, which does the layout.
 */
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ProfileMenuDemoTopUpViewModel } from '../../view-models/ProfileMenuDemoTopUpViewModel';
import { ProfileMenuFundingViewModel } from '../../view-models/ProfileMenuFundingViewModel';
import { ProfileMenuScreenViewModel } from '../../view-models/ProfileMenuScreenViewModel';
import { ProfileMenuView } from './ProfileMenuView';

/** The user's own corner of the app. */
export const ProfileMenuScreen = () => {
  useScreenViewTracking({ screenId: "User's menu", opts: { triggerFromBackground: true } });
  const stores = useStores();
  // These are hook calls inside JSX, so they have to stay unconditional. Putting one behind a
  // condition would change React's hook order between renders.
  return (
    <ProfileMenuView
      vm={useViewModel(() => new ProfileMenuScreenViewModel(stores), [stores])}
      fundingVm={useViewModel(() => new ProfileMenuFundingViewModel(stores), [stores])}
      demoTopUpVm={useViewModel(() => new ProfileMenuDemoTopUpViewModel(stores), [stores])}
    />
  );
};
