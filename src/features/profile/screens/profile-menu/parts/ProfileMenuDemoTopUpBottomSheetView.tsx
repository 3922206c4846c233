/*
 * Shows a bottom sheet with a list of amounts, one of which can be chosen and then confirmed. The
 * options come from the top-up view model, while the open state, the chosen amount and the
 * progress live in its nested demoDepositVm. A tap on a row only records the amount; the request
 * starts from the primary button through onConfirm.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import type { ProfileMenuDemoTopUpViewModel } from '../../../view-models/ProfileMenuDemoTopUpViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

const ids = profileMenuScreenTestIds.demoTopUp;

/** Asks how much play money the account gets. */
export const ProfileMenuDemoTopUpBottomSheetView = observer(
  ({ vm }: { vm: ProfileMenuDemoTopUpViewModel }) => {
    const { common, profileMenuScreen } = useStores().localeStore.strings;
    const { surface } = useUIKitTheme().colors;
    // The amount serves as React key, as the end of the row's test id and as the value compared
    // with selectedAmount, so the options must hold no duplicates. An option of 1000 gets a test
    // id ending in ".1000". If selectedAmount equals none of them, no row is marked. While
    // isLoading is true the rows are disabled, so the choice cannot change under a running
    // request.
    const { demoDepositVm } = vm;
    return (
      <BottomSheetView
        testID={ids.title}
        visible={demoDepositVm.isOpen}
        onClose={demoDepositVm.onClose}
        isShielded
        headerTitle={profileMenuScreen.demoTopUpCta}
        modalBackgroundColor={surface.desaturated.primary}
        bottomInset={0}
        primaryButton={{
          text: common.buttons.confirm,
          isFullWidth: true,
          size: 'lg',
          disabled: demoDepositVm.isConfirmDisabled,
          loading: demoDepositVm.isLoading,
          onPress: demoDepositVm.onConfirm,
        }}
      >
        <View
          accessibilityRole="radiogroup"
          accessibilityLabel={profileMenuScreen.demoTopUpCta}
          style={styles.amounts}
        >
          {vm.amountOptions.map(({ amount, label }) => (
            <SingleSelectionRowView
              key={amount}
              testID={`${ids.actions.amount}.${amount}`}
              size="md"
              mode="default"
              label={label}
              labelNumberOfLines={1}
              selected={amount === demoDepositVm.selectedAmount}
              disabled={demoDepositVm.isLoading}
              onPress={() => demoDepositVm.onSelectAmount(amount)}
            />
          ))}
        </View>
      </BottomSheetView>
    );
  },
);

/**
 * A plain object is enough here, because the spacing token is imported directly and does not
 * depend on the theme.
 */
const styles = { amounts: { gap: spacing[8] } };
