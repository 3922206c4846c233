/*
 * Draws a box with optional texts beside it and an error line below. It keeps no checked state: a
 * tap runs a short pulse and calls `onToggle`, and the box changes only when the owner passes a
 * new `checked`. The box and its texts share one `Pressable`, so a tap on either counts, while the
 * error line lies outside it. The only state held here is the scale of the animation.
 */
import type { ComponentProps, ReactNode } from 'react';
import { type PressableProps, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { Pressable } from '#/platform/controls/Pressable';
import { keepWhole } from '#/platform/text/cutRunaway';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { TextView } from '../text/TextView';
import type { TextPreset } from '../text/textStyles';
import { ErrorMessageView } from './ErrorMessageView';

export type CheckboxViewProps = Omit<PressableProps, 'children' | 'disabled'> & {
  checked?: boolean;
  disabled?: boolean;
  /** The owner changes `checked` in it. */
  onToggle?: () => void;
  label?: string;
  subLabel?: string;
  errorMessage?: string;
  labelPreset?: TextPreset;
  subLabelPreset?: TextPreset;
  labelStyle?: StyleProp<TextStyle>;
  subLabelStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textsContainerStyle?: StyleProp<ViewStyle>;
  errorMessageStyle?: StyleProp<TextStyle>;
  checkboxStyle?: StyleProp<ViewStyle>;
  sizeCheckbox?: number;
  sizeIcon?: number;
  /** The colour of the check mark while disabled, for boxes that keep their fill. */
  disabledIconTint?: string;
  /** Drawn in the box while it is not checked. */
  EmptyCheckboxIcon?: ReactNode;
  /**
   * Reaches the `Pressable` along with the other remaining props, not the outer container.
   */
  ref?: ComponentProps<typeof Pressable>['ref'];
};

/**
 * The touch area is widened evenly until a box without texts reaches this side: a box of 16 gets
 * (44 - 16) / 2 = 14 on each side, one of 24 gets 10. A box larger than 44 gets 0, never a
 * negative value.
 */
const SMALLEST_TOUCH_AREA = 44;
const PRESSED_SCALE = 0.8;
const PULSE = { duration: 100 };

export const CheckboxView = ({
  checked = false,
  disabled = false,
  onToggle,
  label,
  subLabel,
  errorMessage,
  labelPreset = 'Label/SM',
  subLabelPreset = 'Label/XS',
  labelStyle,
  subLabelStyle,
  containerStyle,
  textsContainerStyle,
  errorMessageStyle,
  checkboxStyle,
  testID,
  sizeCheckbox = 16,
  sizeIcon = 11,
  disabledIconTint,
  EmptyCheckboxIcon,
  ...props
}: CheckboxViewProps) => {
  const styles = useStyles();
  // The parts get ids only when the checkbox has one; otherwise the result is as empty as `testID`
  // itself.
  const partId = (part: string) => testID && `${testID}.${part}`;

  // A shared value changes without a new render, so the pulse runs apart from changes of
  // `checked`.
  const scale = useSharedValue(1);
  const scaleStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.value }] }));
  // Used when a finger goes down and when it lifts. A press that is given up therefore returns to
  // full size too, although `toggle` doesn't run.
  const scaleTo = (value: number) => {
    scale.value = withTiming(value, PULSE);
  };
  // The sequence shrinks and restores the box in 100 ms each, so even a very quick tap gives a
  // visible pulse. It ends at 1, so the box can't stay small. The owner is told at once, not after
  // the animation.
  const toggle = () => {
    scale.value = withSequence(withTiming(PRESSED_SCALE, PULSE), withTiming(1, PULSE));
    onToggle?.();
  };

  // The remaining props are spread last on the `Pressable`, so a caller's `onPress` takes the
  // place of `toggle` and `onToggle` is then not called. In the box's styles the later ones win:
  // disabled replaces the checked fill, an error brings back a border even on a disabled box, and
  // `checkboxStyle` has the last word.
  return (
    <View testID={partId('container')} style={[styles.container, containerStyle]}>
      <Pressable
        accessibilityRole="checkbox"
        accessibilityState={{ checked, disabled }}
        disabled={disabled}
        hitSlop={Math.max(0, (SMALLEST_TOUCH_AREA - sizeCheckbox) / 2)}
        testID={testID}
        onPress={toggle}
        onPressIn={() => scaleTo(PRESSED_SCALE)}
        onPressOut={() => scaleTo(1)}
        style={styles.row}
        {...props}
      >
        <Animated.View style={[{ width: sizeCheckbox, height: sizeCheckbox }, scaleStyle]}>
          <View
            style={[
              styles.box,
              { width: sizeCheckbox, height: sizeCheckbox },
              checked ? styles.checked : styles.unchecked,
              disabled && styles.disabled,
              errorMessage ? styles.invalid : undefined,
              checkboxStyle,
            ]}
          >
            {checked ? (
              <IconView
                icon="Check"
                size={sizeIcon}
                tint={disabled ? (disabledIconTint ?? styles.disabledIconTint) : styles.iconTint}
              />
            ) : (
              EmptyCheckboxIcon
            )}
          </View>
        </Animated.View>
        {(label || subLabel) && (
          <View style={[styles.texts, textsContainerStyle]}>
            {label && (
              <TextView
                testID={partId('label')}
                preset={labelPreset}
                color={disabled ? 'disabled' : 'default'}
                style={labelStyle}
              >
                {keepWhole(label)}
              </TextView>
            )}
            {subLabel && (
              <TextView
                testID={partId('subLabel')}
                preset={subLabelPreset}
                color={disabled ? 'disabled' : 'secondary'}
                style={subLabelStyle}
              >
                {subLabel}
              </TextView>
            )}
          </View>
        )}
      </Pressable>
      {errorMessage && (
        <ErrorMessageView
          message={errorMessage}
          testID={partId('errorMessage')}
          errorTextStyle={errorMessageStyle}
        />
      )}
    </View>
  );
};

/**
 * Only `checked` centres what is in the box. An `EmptyCheckboxIcon` must be centred through
 * `checkboxStyle`, as the unchecked style sets just a border.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  iconTint: colors.icon.inverse.primary,
  disabledIconTint: colors.icon.disabled,
  container: { gap: spacing[8] },
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { borderRadius: radius.xs },
  unchecked: { borderWidth: stroke.xs, borderColor: colors.stroke.control },
  checked: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.inverse.primary,
  },
  disabled: { borderWidth: stroke.none, backgroundColor: colors.surface.disabled },
  invalid: { borderWidth: stroke.sm, borderColor: colors.stroke.error },
  texts: { flex: 1, minWidth: 0, gap: spacing[4], marginStart: spacing[16] },
}));
