/*
 * Draws the header row of the registration: a back arrow or a log-out at the start, and at the end
 * an optional theme switch, the language button and an optional close button. The two sheets that
 * these buttons open are rendered along with them. Each sheet shares one view model with its
 * button, so that the press on the button and the sheet's visibility meet in the same state.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ArrowIcon } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useLanguageModalViewModel } from '../hooks/useLanguageModalViewModel';
import { RegisterExitModalViewModel } from '../view-models/RegisterExitModalViewModel';
import { DarkModeSwitch } from './DarkModeSwitch';
import { LanguageModal } from './LanguageModal';
import { RegisterExitModal } from './RegisterExitModal';

/**
 * The test id is a prefix: the controls and the sheets of the header append their own part to it.
 */
type StartControlProps = {
  testID: string;
  onBackPress?: () => void;
  backButtonAccessibilityLabel?: string;
  /** Together with `onLogoutPress` it takes the place of the back arrow. */
  logoutLabel?: string;
  onLogoutPress?: () => void;
};

/**
 * The theme switch and the close button are left out unless asked for. The language button has no
 * such option.
 */
type RegisterHeaderViewProps = StartControlProps & {
  showThemeSwitch?: boolean;
  showCloseButton?: boolean;
  style?: StyleProp<ViewStyle>;
};

const HIT_SLOP = 12;

const StartControl = ({
  testID,
  onBackPress,
  backButtonAccessibilityLabel,
  logoutLabel,
  onLogoutPress,
}: StartControlProps) => {
  // Both are needed: a label without a handler would be a dead button, and a handler without a
  // label an empty one. In either case the arrow is drawn.
  if (logoutLabel && onLogoutPress) {
    return (
      <Pressable
        testID={`${testID}.logout`}
        accessibilityRole="button"
        hitSlop={HIT_SLOP}
        onPress={onLogoutPress}
      >
        {({ pressed }) => (
          <TextView preset="Label/SM" weight="semiBold" underline={pressed}>
            {logoutLabel}
          </TextView>
        )}
      </Pressable>
    );
  }
  // The arrow is drawn even when no `onBackPress` is given.
  return (
    <IconButtonView
      testID={`${testID}.leftIcon`}
      icon={ArrowIcon}
      strokeWidth={2}
      accessibilityLabel={backButtonAccessibilityLabel}
      hitSlop={HIT_SLOP}
      onPress={onBackPress}
    />
  );
};

/** Leads out of the registration, by way of a question. */
const CloseControl = observer(({ testID }: { testID: string }) => {
  const stores = useStores();
  // Created here and not in the header, so that a header without a close button has no exit view
  // model.
  const exit = useViewModel(() => new RegisterExitModalViewModel(stores), [stores]);
  return (
    <>
      <IconButtonView
        testID={`${testID}.closeIcon`}
        icon="Close"
        accessibilityLabel={stores.localeStore.strings.registerHeader.closeButtonAccessibilityLabel}
        hitSlop={8}
        onPress={exit.onOpen}
      />
      <RegisterExitModal vm={exit} testID={testID} />
    </>
  );
});

/** The row at the top of every step of the registration. */
export const RegisterHeaderView = observer(
  ({ showThemeSwitch = false, showCloseButton = false, style, ...start }: RegisterHeaderViewProps) => {
    const styles = useStyles();
    // The button below opens the sheet through this object and `LanguageModal` reads it. A second
    // view model for the sheet would not notice the press.
    const languages = useLanguageModalViewModel();
    // Read without being taken out of `start`, since `StartControl` needs it too.
    const { testID } = start;
    return (
      <>
        <View testID={testID} style={[styles.row, style]}>
          <StartControl {...start} />
          <View style={styles.end}>
            {showThemeSwitch && <DarkModeSwitch />}
            <IconButtonView
              testID={`${testID}.languageIcon`}
              icon="World"
              accessibilityLabel={languages.strings.title}
              hitSlop={8}
              onPress={languages.onOpen}
            />
            {showCloseButton && <CloseControl testID={testID} />}
          </View>
        </View>
        <LanguageModal vm={languages} testID={testID} />
      </>
    );
  },
);

/**
 * `space-between` pushes the start control and the `end` group to opposite edges. The language
 * sheet is rendered outside the row, so it is not one of the items spread here.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: spacing[12],
  },
  end: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
}));
