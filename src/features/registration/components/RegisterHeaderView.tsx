import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { ArrowIcon } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useLanguageModalViewModel } from '../hooks/useLanguageModalViewModel';
import { DarkModeSwitch } from './DarkModeSwitch';
import { LanguageModal } from './LanguageModal';

type StartControlProps = {
  testID: string;
  onBackPress?: () => void;
  backButtonAccessibilityLabel?: string;
  /** Together with `onLogoutPress` it takes the place of the back arrow. */
  logoutLabel?: string;
  onLogoutPress?: () => void;
  showBackButton?: boolean;
};

type RegisterHeaderViewProps = StartControlProps & {
  showThemeSwitch?: boolean;
  style?: StyleProp<ViewStyle>;
};

const HIT_SLOP = 12;

const StartControl = ({
  testID,
  onBackPress,
  backButtonAccessibilityLabel,
  logoutLabel,
  onLogoutPress,
  showBackButton = true,
}: StartControlProps) => {
  if (logoutLabel && onLogoutPress) {
    return (
      <Pressable
        testID={`${testID}.logout`}
        accessibilityRole="button"
        hitSlop={HIT_SLOP}
        onPress={onLogoutPress}
      >
        <TextView preset="Label/SM" weight="semiBold">
          {logoutLabel}
        </TextView>
      </Pressable>
    );
  }
  if (!showBackButton) return <View />;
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

/** The row at the top of every step of the registration. */
export const RegisterHeaderView = observer(
  ({ showThemeSwitch = false, style, ...start }: RegisterHeaderViewProps) => {
    const styles = useStyles();
    const languages = useLanguageModalViewModel();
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
          </View>
        </View>
        <LanguageModal vm={languages} testID={testID} />
      </>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: spacing[12],
  },
  end: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
}));
