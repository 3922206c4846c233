/*
 * Draws a rounded chip with an optional icon or element, a label and a second icon, which can be
 * pressed, disabled or filled with a gradient. The size picks the label's text style, the preset
 * picks border, background and colours, and the caller's styles are laid over both. The same
 * content goes into a Pressable when `onPress` is given and into a plain View otherwise. With a
 * gradient, that chip turns transparent and is set inside a LinearGradient, which then takes the
 * caller's `style`.
 */
import type { ReactNode } from 'react';
import { type AccessibilityRole, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { isRTL } from '#/platform/language/layoutDirection';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';
import { TextView } from '../text/TextView';
import {
  type ChipPreset,
  type ChipSize,
  getChipViewLabelConfig,
  getChipViewPresetConfig,
} from './chipStyles';

export type ChipViewProps = {
  label?: string;
  /** Drawn instead of the label. */
  labelContent?: ReactNode;
  leftIcon?: IconName;
  leftElement?: ReactNode;
  /** Mirrored in right-to-left layouts. */
  rightIcon?: IconName;
  size?: ChipSize;
  preset: ChipPreset;
  onPress?: () => void;
  /** True without `onPress`. A tag that only shows something passes false to keep its colours. */
  disabled?: boolean;
  /** Fills the chip with the brand's gradient. */
  hasGradient?: boolean;
  accessibilityRole?: AccessibilityRole;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
};

const ICON_SIZE = 16;
/**
 * Extends the area that takes a press by 8 above and below, since the chip itself is low. The
 * sides are left alone, so chips in a row do not reach into each other.
 */
const TOUCH_MARGIN = { top: 8, bottom: 8 };

export const ChipView = ({
  label = '',
  labelContent,
  leftIcon,
  leftElement,
  rightIcon,
  size,
  preset,
  onPress,
  disabled = !onPress,
  hasGradient = false,
  accessibilityRole,
  accessibilityLabel,
  style,
  labelStyle,
  testID,
}: ChipViewProps) => {
  const styles = useStyles();
  const { labelPreset, textWeight } = getChipViewLabelConfig(size);
  // What remains in `box` after the two colours are taken out is plain view style, so it can go
  // straight into the style list. A new field in the preset that is no view style must be taken
  // out here too.
  const { iconColor, labelColor, ...box } = getChipViewPresetConfig(styles.theme, preset);
  const tint = disabled ? styles.theme.colors.icon.disabled : iconColor;

  // Later entries win: the preset's border replaces that of `chip`, and the disabled background
  // replaces the preset's. With a gradient the chip is transparent even when disabled, as it would
  // otherwise cover the gradient. `style` is then left out here, or a margin in it would count
  // twice.
  const chipStyle = [
    styles.chip,
    box,
    hasGradient ? styles.transparent : disabled && styles.disabled,
    !hasGradient && style,
  ];
  const shared = { testID, accessibilityRole, accessibilityLabel, accessibilityState: { disabled } };
  // The label is drawn when `labelContent` is null or undefined. `labelContent` and `leftElement`
  // appear as given, without the disabled colours.
  const content = (
    <>
      {leftIcon && <IconView icon={leftIcon} size={ICON_SIZE} tint={tint} />}
      {leftElement}
      {labelContent ?? (
        <TextView
          testID={testID && `${testID}.label`}
          preset={labelPreset}
          weight={textWeight}
          numberOfLines={1}
          style={[
            styles.label,
            { color: disabled ? styles.theme.colors.text.disabled : labelColor },
            labelStyle,
          ]}
        >
          {label}
        </TextView>
      )}
      {rightIcon && (
        <IconView icon={rightIcon} size={ICON_SIZE} tint={tint} style={isRTL && styles.mirrored} />
      )}
    </>
  );

  // The presence of `onPress` decides here, not `disabled`: a disabled chip that has an action is
  // still a Pressable.
  const chip = onPress ? (
    <Pressable
      {...shared}
      disabled={disabled}
      hitSlop={TOUCH_MARGIN}
      onPress={onPress}
      style={({ pressed }) => [chipStyle, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  ) : (
    <View {...shared} accessible style={chipStyle}>
      {content}
    </View>
  );
  if (!hasGradient) return chip;
  return (
    <LinearGradient {...styles.gradient} style={[styles.gradientBox, style]}>
      {chip}
    </LinearGradient>
  );
};

/**
 * `gradientBox` repeats the chip's alignment, width limit and radius because it becomes the outer
 * box, and it clips the gradient to the rounded shape. The entries of `colors` and `locations`
 * belong together in pairs, so both lists must keep the same length.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, stroke } = theme;
  return {
    theme,
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      maxWidth: '100%',
      gap: spacing[2],
      paddingHorizontal: spacing[8],
      paddingVertical: spacing[4],
      borderRadius: radius.pill,
      borderWidth: stroke.xs,
      borderColor: colors.stroke.secondary,
      overflow: 'hidden',
    },
    transparent: { backgroundColor: 'transparent' },
    disabled: { backgroundColor: colors.surface.disabled },
    pressed: { opacity: 0.7 },
    label: { flexShrink: 1 },
    mirrored: { transform: [{ scaleX: -1 }] },
    gradientBox: { alignSelf: 'flex-start', maxWidth: '100%', borderRadius: radius.pill, overflow: 'hidden' },
    gradient: {
      colors: [
        colors.surface.fixed.brand.default,
        colors.surface.fixed.accent.violet.default,
        colors.surface.fixed.inverse.accent.violet.default,
      ],
      locations: [0.1029, 0.8013, 1],
      start: { x: 0.03, y: 0.09 },
      end: { x: 0.97, y: 0.97 },
    },
  };
});
