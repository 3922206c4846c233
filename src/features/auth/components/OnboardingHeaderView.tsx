/*
 * A header row is drawn with an optional left button or spinner at its start, and an accessory, a
 * language button and a right button at its end. Below the row come the step bars, if asked for,
 * and the language dialog. The language button and the dialog share one view model: the button
 * opens it and the dialog renders from it. Props that the header does not name itself are gathered
 * in progress and passed on to the bars.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { LanguageModal } from '#/features/registration/components/LanguageModal';
import { useLanguageModalViewModel } from '#/features/registration/hooks/useLanguageModalViewModel';
import { useStores } from '#/root/useStores';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { type StepProgress, StepProgressView } from './StepProgressView';

type OnboardingHeaderViewProps = StepProgress & {
  testID: string;
  leftIcon?: IconName;
  /**
   * Without a handler the icon is still drawn, but its button is disabled. The same holds for the
   * right one.
   */
  leftIconPress?: () => void;
  /** A spinner stands in the place of the left button. */
  leftIconLoading?: boolean;
  rightIcon?: IconName;
  rightIconPress?: () => void;
  /** Stands before the buttons at the end. */
  accessory?: ReactNode;
  showLanguageButton?: boolean;
  /**
   * The bars also need countOfSteps, which defaults to 0 and then gives an empty row.
   */
  showProgressBar?: boolean;
  /**
   * Reaches the left, right and language buttons. The accessory has to take care of itself.
   */
  disabled?: boolean;
  /** For a header on a ground that does not follow the theme. */
  themeOverride?: UIKitTheme;
  /** For the row. The screen keeps the header away from its edges. */
  style?: StyleProp<ViewStyle>;
};

/**
 * Widens the touch area of the buttons at the end. Two neighbours reach 8 + 8 = 16 towards each
 * other, so a gap of less than 16 would make their areas overlap.
 */
const HIT_SLOP = { top: 12, bottom: 12, left: 8, right: 8 };

/** The row at the top of the screens that lead into the app. */
export const OnboardingHeaderView = observer(function OnboardingHeaderView({
  testID,
  leftIcon,
  leftIconPress,
  leftIconLoading = false,
  rightIcon,
  rightIconPress,
  accessory,
  showLanguageButton,
  showProgressBar,
  disabled = false,
  themeOverride,
  style,
  ...progress
}: OnboardingHeaderViewProps) {
  const styles = useStyles();
  const { common, onboardingHeader } = useStores().localeStore.strings;
  // Called even when no language button is shown, since a hook must run on every render.
  const languages = useLanguageModalViewModel();
  // The override colours the icons, the spinner and the bars. The row's spacing still comes from
  // the regular theme.
  const theme = themeOverride ?? styles.theme;
  const tint = theme.colors.icon.primary;
  // The shift towards the edge is for arrows alone; another left icon keeps its place.
  const isArrow = leftIcon === 'ArrowLeft' || leftIcon === 'ArrowRight';
  return (
    <View testID={testID}>
      <View style={[styles.row, style]}>
        <View style={[styles.start, isArrow && styles.arrow]}>
          {leftIcon && leftIconLoading && (
            <SpinnerView
              testID={`${testID}.leftIconLoader`}
              color={tint}
              accessibilityLabel={onboardingHeader.goingBack}
            />
          )}
          {leftIcon && !leftIconLoading && (
            <IconButtonView
              testID={`${testID}.leftIcon`}
              icon={leftIcon}
              tint={tint}
              strokeWidth={1.5}
              accessibilityLabel={common.accessibility.goBack}
              hitSlop={12}
              disabled={disabled || !leftIconPress}
              onPress={leftIconPress}
            />
          )}
        </View>
        <View style={styles.end}>
          {accessory}
          {showLanguageButton && (
            <IconButtonView
              testID={`${testID}.languageIcon`}
              icon="World"
              tint={tint}
              accessibilityLabel={onboardingHeader.changeLanguage}
              hitSlop={HIT_SLOP}
              disabled={disabled}
              onPress={languages.onOpen}
            />
          )}
          {rightIcon && (
            <IconButtonView
              testID={`${testID}.rightIcon`}
              icon={rightIcon}
              tint={tint}
              accessibilityLabel={onboardingHeader.close}
              hitSlop={HIT_SLOP}
              disabled={disabled || !rightIconPress}
              onPress={rightIconPress}
            />
          )}
        </View>
      </View>
      {showProgressBar && <StepProgressView {...progress} theme={theme} testID={`${testID}.progressBar`} />}
      {showLanguageButton && <LanguageModal vm={languages} testID={testID} />}
    </View>
  );
});

const useStyles = makeStyles(({ theme }) => {
  // The start box is rendered even when it is empty, and its minimum size keeps the end group at
  // the far side under space-between. The row's minimum height likewise keeps the content below
  // from moving when a header has no buttons. marginStart follows the writing direction, so the
  // arrow is also shifted outwards in right-to-left layouts.
  const { spacing } = theme;
  return {
    theme,
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: spacing[56],
    },
    start: { minWidth: spacing[24], minHeight: spacing[24] },
    // The arrow does not fill its square, and should line up with what stands below.
    arrow: { marginStart: -spacing[4] },
    end: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: spacing[16] },
  };
});
