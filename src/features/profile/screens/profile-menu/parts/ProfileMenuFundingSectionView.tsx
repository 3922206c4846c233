/*
 * Pairs a menu row with the bottom sheet it opens, both driven by one funding view model. The row
 * calls onFundingPress, and the sheet watches the state of that same view model.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import type { ProfileMenuFundingViewModel } from '../../../view-models/ProfileMenuFundingViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';
import { ProfileMenuFundingBottomSheetView } from './ProfileMenuFundingBottomSheetView';

/** The row that opens the ways to move real money. */
export const ProfileMenuFundingSectionView = observer(({ vm }: { vm: ProfileMenuFundingViewModel }) => {
  const { title } = useStores().localeStore.strings.profileMenuScreen.funding;
  // Takes the sheet away together with the row, so neither remains if the account in use stops
  // being live.
  if (!vm.isLiveAccount) return null;
  return (
    <>
      <MenuActionRowView
        testID={profileMenuScreenTestIds.account.actions.funding}
        label={title}
        leftIcon="Funding"
        onPress={vm.onFundingPress}
      />
      <ProfileMenuFundingBottomSheetView vm={vm} />
    </>
  );
});
