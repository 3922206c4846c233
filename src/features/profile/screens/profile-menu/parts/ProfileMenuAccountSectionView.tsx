/*
 * Builds the titled group of account rows, with labels from the locale store and with state and
 * press handlers from the account view model. Funding has its own view model, which is passed
 * straight on to the funding section. Rows that depend on the user are left out of the tree
 * altogether, not disabled, and since the component is an observer they come and go as the view
 * model changes.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import type { ProfileMenuAccountViewModel } from '../../../view-models/ProfileMenuAccountViewModel';
import type { ProfileMenuFundingViewModel } from '../../../view-models/ProfileMenuFundingViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';
import { ProfileMenuFundingSectionView } from './ProfileMenuFundingSectionView';

const ids = profileMenuScreenTestIds.account.actions;

type ProfileMenuAccountSectionViewProps = {
  vm: ProfileMenuAccountViewModel;
  fundingVm: ProfileMenuFundingViewModel;
};

/**
 * The funding section stands here without a condition because it returns null by itself for an
 * account that is not live. The Pro row has two separate switches: isZelvarinProVisible decides
 * whether there is a row, and isZelvarinProUpgradeVisible only whether it carries the upgrade
 * chip. So with the first false, the second has no effect.
 */
export const ProfileMenuAccountSectionView = observer(
  ({ vm, fundingVm }: ProfileMenuAccountSectionViewProps) => {
    const { title, actions } = useStores().localeStore.strings.profileMenuScreen.account;
    return (
      <MenuActionGroupView title={title}>
        <MenuActionRowView
          testID={ids.myProfile}
          label={actions.myProfile}
          leftIcon="Profile"
          isLoading={vm.isMyProfileLoading}
          onPress={vm.onMyProfilePress}
        />
        <MenuActionRowView
          testID={ids.manageAccounts}
          label={actions.manageAccounts}
          leftIcon="ManageAccounts"
          onPress={vm.onManageAccountsPress}
        />
        <ProfileMenuFundingSectionView vm={fundingVm} />
        {vm.isHistoryVisible && (
          <MenuActionRowView
            testID={ids.history}
            label={actions.history}
            leftIcon="History"
            onPress={vm.onHistoryPress}
          />
        )}
        {vm.isZelvarinProVisible && (
          <MenuActionRowView
            testID={ids.zelvarinPro}
            label={actions.zelvarinPro}
            leftIcon="ZelvarinWhite"
            chipLabel={vm.isZelvarinProUpgradeVisible ? actions.upgrade : undefined}
            isLoading={vm.isZelvarinProLoading}
            onPress={vm.onZelvarinProPress}
          />
        )}
        <MenuActionRowView
          testID={ids.settings}
          label={actions.settings}
          leftIcon="Settings"
          onPress={vm.onSettingsPress}
        />
      </MenuActionGroupView>
    );
  },
);
