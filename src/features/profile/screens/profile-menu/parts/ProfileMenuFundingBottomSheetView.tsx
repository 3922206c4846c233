/*
 * Shows a bottom sheet with the three ways to move funds: in, out and between accounts. It keeps
 * no state: isSheetVisible opens and closes it, and each row hands its press to the funding view
 * model.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { RedirectionRowView } from '#/ui-kit/components/rows/RedirectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import type { ProfileMenuFundingViewModel } from '../../../view-models/ProfileMenuFundingViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

const ids = profileMenuScreenTestIds.funding;

/**
 * The rows do not close the sheet themselves. It stays up until the view model turns
 * isSheetVisible false, so a handler that leads to another screen has to see to that too. There is
 * no check for a live account here either; ProfileMenuFundingSectionView makes it before mounting
 * the sheet.
 */
export const ProfileMenuFundingBottomSheetView = observer(({ vm }: { vm: ProfileMenuFundingViewModel }) => {
  const { actions, title } = useStores().localeStore.strings.profileMenuScreen.funding;
  const { surface } = useUIKitTheme().colors;
  return (
    <BottomSheetView
      testID={ids.title}
      visible={vm.isSheetVisible}
      onClose={vm.onSheetClose}
      isShielded
      headerTitle={title}
      modalBackgroundColor={surface.desaturated.primary}
      bottomInset={0}
    >
      <View style={styles.rows}>
        <RedirectionRowView
          testID={ids.actions.deposit}
          size="md"
          label={actions.addFunds}
          leftIcon="CreditCardDown"
          onPress={vm.onDepositPress}
        />
        <RedirectionRowView
          testID={ids.actions.withdraw}
          size="md"
          label={actions.withdraw}
          leftIcon="CreditCardUp"
          onPress={vm.onWithdrawPress}
        />
        <RedirectionRowView
          testID={ids.actions.transfer}
          size="md"
          label={actions.transfer}
          leftIcon="TransferSwitch"
          onPress={vm.onTransferPress}
        />
      </View>
    </BottomSheetView>
  );
});

/**
 * Outside the component, so the same object is used on each render; it needs nothing from the
 * theme.
 */
const styles = { rows: { gap: spacing[8] } };
