/*
 * Shows a titled group with the single row for referring a friend, or nothing when the view model
 * hides it. The press and the loading state both belong to the referral view model.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import type { ProfileMenuReferralViewModel } from '../../../view-models/ProfileMenuReferralViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

export const ProfileMenuReferralSectionView = observer(({ vm }: { vm: ProfileMenuReferralViewModel }) => {
  const { title, actions } = useStores().localeStore.strings.profileMenuScreen.referral;
  // Returns before the group is built, so no title is left standing over an empty section. It is
  // read on each render, and the section appears once isVisible turns true.
  if (!vm.isVisible) return null;
  return (
    <MenuActionGroupView title={title}>
      <MenuActionRowView
        testID={profileMenuScreenTestIds.referral.actions.referFriend}
        label={actions.referFriend}
        leftIcon="ReferFriend"
        isLoading={vm.isOpening}
        onPress={vm.onReferFriendPress}
      />
    </MenuActionGroupView>
  );
});
