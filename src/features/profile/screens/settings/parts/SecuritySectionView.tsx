/*
 * Draws the security rows of the newer settings in two groups: biometrics and the password change
 * in the first, closing the account in the second, which has no title. Whether anything shows is
 * up to the view model, and the biometrics switch asks a nested view model, biometricsVM, for its
 * visibility, value and handler. The other rows pass their presses straight to the outer one.
 */
import { observer } from 'mobx-react-lite';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { MenuActionRowView } from '../../../components/MenuActionRowView';
import { MenuActionToggleRowView } from '../../../components/MenuActionToggleRowView';
import type { ProfileMenuSettingsViewModel } from '../../../view-models/ProfileMenuSettingsViewModel';
import { profileMenuSettingsScreenTestIds } from '../profileMenuSettingsScreenTestIds';

const ids = profileMenuSettingsScreenTestIds.security.actions;

export const SecuritySectionView = observer(({ vm }: { vm: ProfileMenuSettingsViewModel }) => {
  const styles = useStyles();
  const { rows, sections } = useStores().localeStore.strings.profileMenuSettingsScreen;
  // Takes both groups away at once, so the biometrics row needs two conditions to show: this flag
  // and its own isToggleVisible. The hooks above have already run by then, which keeps their order
  // the same in both cases.
  if (!vm.shouldShowAccountRows) return null;
  return (
    <>
      <MenuActionGroupView title={sections.security}>
        {vm.biometricsVM.isToggleVisible && (
          <MenuActionToggleRowView
            testID={ids.biometrics}
            size="xl"
            label={rows.biometrics}
            switchValue={vm.biometricsVM.toggleValue}
            onSwitchValueChange={vm.biometricsVM.onToggle}
          />
        )}
        <MenuActionRowView
          testID={ids.changePassword}
          label={rows.changePassword}
          isLoading={vm.isChangePasswordLoading}
          onPress={vm.onChangePasswordPress}
          style={styles.row}
        />
      </MenuActionGroupView>
      <MenuActionGroupView>
        <Pressable
          testID={ids.closeAccount}
          accessibilityRole="button"
          onPress={vm.onCloseAccountPress}
          style={({ pressed }) => [styles.closeAccount, pressed && styles.pressed]}
        >
          <TextView preset="Label/SM" color="error">
            {rows.closeAccount}
          </TextView>
        </Pressable>
      </MenuActionGroupView>
    </>
  );
});

/**
 * The close-account button is a bare Pressable, not a menu row, so its height, padding and pressed
 * look have to be set here. If the spacing steps equal their names, its side padding is 20 + 2 =
 * 22.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  // As high as the rows with a switch.
  row: { paddingVertical: spacing[16] },
  closeAccount: {
    justifyContent: 'center',
    minHeight: spacing[48],
    paddingVertical: spacing[8],
    // In line with the rows, which have a border.
    paddingHorizontal: spacing[20] + spacing[2],
  },
  pressed: { opacity: 0.2 },
}));
