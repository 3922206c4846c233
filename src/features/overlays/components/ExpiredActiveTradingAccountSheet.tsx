/*
 * Draws the sheet about an expired account: a picture and text, the account's id, and the ways
 * out. It keeps no state. What it shows and what a press does come from the view model, which its
 * parent also asks whether the sheet is there at all, so a press closes it only by changing what
 * that view model says.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { BottomSheetModal } from '#/legacy-ui/components/modals/BottomSheetModal';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { ExpiredActiveAccountModalViewModel } from '../view-models/ExpiredActiveAccountModalViewModel';

/**
 * Start of the test ids below. The buttons carry none themselves, only the container around them.
 */
const TEST_ID = 'overlayWrapper.expiredAccountModal';
/**
 * Made once, outside the component. A new component type on each render would make React mount the
 * icon again.
 */
const ChatIcon = createLegacyIcon('Feedback');

/** The user cannot close it. It goes with its cause. */
export const ExpiredActiveTradingAccountSheet = observer(
  ({ vm }: { vm: ExpiredActiveAccountModalViewModel }) => {
    const styles = useStyles();
    const { dark } = useUIKitTheme();
    // Decides two things: whether the switch button is there, and the rank of the create button.
    // That one is Secondary below the switch button and Primary when it comes first.
    const { isSwitchAccountVisible } = vm;
    const texts = useStores().localeStore.strings.hooks.useExpiredAccount;
    const { ExpiredAccountErrorDark, ExpiredAccountErrorLight } = illustrationRegistry;
    const Picture = dark ? ExpiredAccountErrorDark : ExpiredAccountErrorLight;
    // The view model's handlers are passed on without their object, so they have to work without
    // being called on it.
    return (
      <BottomSheetModal
        testID={`${TEST_ID}.modal`}
        label={texts.title}
        isDismissible={false}
        contentStyle={styles.sheet}
      >
        <View style={styles.message}>
          <Picture testID={`${TEST_ID}.icon`} />
          <TextView testID={`${TEST_ID}.title`} preset="Heading/LG" align="center" accessibilityRole="header">
            {texts.title}
          </TextView>
          <TextView testID={`${TEST_ID}.subtitle`} color="secondary" align="center">
            {texts.subtitle}
          </TextView>
        </View>
        <View testID={`${TEST_ID}.info.container`} style={styles.account}>
          <View testID={`${TEST_ID}.account.label.wrapper`}>
            <TextView testID={`${TEST_ID}.account.label`} color="secondary">
              {texts.accountLabel}
            </TextView>
          </View>
          <View testID={`${TEST_ID}.account.value.wrapper`}>
            <TextView testID={`${TEST_ID}.account.value`}>{vm.displayAccountId}</TextView>
          </View>
        </View>
        <View testID={`${TEST_ID}.buttons.container`} style={styles.buttons}>
          {isSwitchAccountVisible && (
            <BaseButton
              buttonSize="Large"
              text={texts.switchAccountButton}
              onPress={vm.onSwitchAccountPress}
            />
          )}
          <BaseButton
            buttonSize="Large"
            buttonType={isSwitchAccountVisible ? 'Secondary' : 'Primary'}
            text={texts.createAccountButton}
            onPress={vm.onCreateAccountPress}
          />
          <BaseButton
            buttonSize="Large"
            buttonType="Link"
            LeftIcon={ChatIcon}
            text={texts.contactButton}
            onPress={vm.onContactSupport}
          />
        </View>
      </BottomSheetModal>
    );
  },
);

/**
 * The account row wraps: an id too long to stand beside its label moves below it, and columnGap
 * keeps the two apart while they share a line.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  sheet: { borderTopStartRadius: radius.lg, borderTopEndRadius: radius.lg },
  message: { alignItems: 'center', gap: spacing[8] },
  account: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: spacing[16],
    marginVertical: spacing[24],
    padding: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  buttons: { gap: spacing[8] },
}));
