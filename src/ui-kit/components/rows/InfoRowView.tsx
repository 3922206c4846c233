/*
 * Lays out a row of an icon, a label with an optional second line, and an icon or element on the
 * right, and makes it a button, a radio or plain content by its props. The props first settle
 * which states show, then getStyle layers the styles for them, and the content is built once for
 * whichever wrapper the row gets. A gradient adds an outer view that takes over the caller's
 * style. RedirectionRowView and SingleSelectionRowView build on this row by setting some of its
 * props.
 */
import { type ComponentProps, memo, type ReactNode, useMemo } from 'react';
import {
  type AccessibilityRole,
  Dimensions,
  type StyleProp,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { getStateProps } from '#/platform/accessibility/getStateProps';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChipView } from '../chips/ChipView';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';
import { fitLongWords } from '../text/fitLongWords';
import { TextView } from '../text/TextView';
import { GradientBorderOverlayView } from './GradientBorderOverlayView';
import { getInfoRowViewSizeConfig, type RowSize } from './rowStyles';

export type InfoRowViewProps = {
  label: string;
  subLabel?: string;
  subLabelNumberOfLines?: number;
  labelNumberOfLines?: number;
  /** Stands beside the label, and below it where both have no room. */
  labelTag?: ReactNode;
  leftIcon?: IconName;
  leftIconElement?: ReactNode;
  rightIcon?: IconName;
  rightIconSelected?: boolean;
  /**
   * Falls back to the size that the row's other icons have.
   */
  rightIconSize?: number;
  rightIconStyle?: StyleProp<ViewStyle>;
  /** Stands in place of the right icon. */
  rightIconElement?: ReactNode;
  size?: RowSize;
  mode: 'default' | 'error' | 'transparent';
  /**
   * Passed on to accessibility in every mode, but with "error" the border keeps the error colour.
   */
  selected?: boolean;
  /** A word pinned in the upper corner. */
  chip?: string;
  /** Highlights the row while it is selected. */
  hasGradient?: boolean;
  /** A row without it takes no taps, and is not dimmed for that. */
  onPress?: () => void;
  disabled?: boolean;
  /**
   * What a press changes: the background, or the opacity of the whole row.
   */
  pressFeedback?: 'tonal' | 'opacity';
  /**
   * Goes to the outer view while the gradient shows, and to the row otherwise.
   */
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityRole?: AccessibilityRole;
  ref?: ComponentProps<typeof Pressable>['ref'];
};

/** The row that lists and forms are made of. */
export const InfoRowView = memo(
  ({
    label,
    subLabel,
    subLabelNumberOfLines,
    labelNumberOfLines,
    labelTag,
    leftIcon,
    leftIconElement,
    rightIcon,
    rightIconSelected,
    rightIconSize,
    rightIconStyle,
    rightIconElement,
    size = 'lg',
    mode,
    selected = false,
    chip,
    hasGradient = false,
    onPress,
    disabled = false,
    pressFeedback = 'tonal',
    style,
    labelStyle,
    testID,
    accessibilityLabel,
    accessibilityRole = onPress && 'button',
    ref,
  }: InfoRowViewProps) => {
    const styles = useStyles();
    const { surface } = styles.colors;
    const { iconSize, labelPreset, subLabelPreset } = getInfoRowViewSizeConfig(size);
    // An error outranks the selection, so a row that has both shows neither the brand border nor
    // the gradient.
    const showsSelected = selected && mode !== 'error';
    const showsGradient = hasGradient && showsSelected;
    // The Pressable below reports both cases as disabled, while the plain view passes on disabled
    // alone.
    const isInactive = disabled || !onPress;
    // Keeps one array for as long as the theme's surface colours stay the same, so the overlay
    // does not get a new one with each render.
    const gradient = useMemo(
      () =>
        [
          surface.fixed.brand.default,
          surface.fixed.accent.violet.bold,
          surface.fixed.inverse.accent.violet.default,
        ] as const,
      [surface],
    );

    // Later entries win, so the order matters: the mode may clear the row's background, the
    // selection replaces the mode's border, the caller's style comes after both, and the press
    // feedback goes last to be seen over all of them.
    const getStyle = (pressed: boolean) => [
      styles.row,
      disabled && styles.disabled,
      styles[size],
      styles[mode],
      showsGradient ? styles.underGradient : showsSelected && styles.selected,
      !showsGradient && style,
      pressed && !isInactive && styles[pressFeedback],
    ];
    // Spread after numberOfLines below, so a line count that it sets outranks labelNumberOfLines.
    // Its style is named again in the style list, which would otherwise replace it.
    const fit = fitLongWords(label);
    const labelText = (
      <TextView
        testID={testID && `${testID}.label`}
        preset={labelPreset}
        numberOfLines={labelNumberOfLines}
        {...fit}
        style={[labelTag ? styles.taggedLabel : undefined, fit?.style, labelStyle]}
      >
        {label}
      </TextView>
    );
    // The chip comes first yet lies over the corner, as it is positioned absolutely and takes no
    // room in the row. Of the right icons only ChevronRight is mirrored in right-to-left layouts;
    // others must be passed facing the right way, as RedirectionRowView does.
    const content = (
      <>
        {chip && (
          <ChipView
            label={chip}
            preset="active"
            size="Small"
            testID={testID && `${testID}.Chip`}
            hasGradient={showsGradient}
            labelStyle={styles.chipLabel}
            style={[styles.chip, !showsGradient && styles.plainChip, mode === 'error' && styles.chipOnError]}
          />
        )}
        {leftIcon && <IconView icon={leftIcon} size={iconSize} style={styles.icon} />}
        {leftIconElement && (
          <View style={[styles.element, { width: iconSize, height: iconSize }]}>{leftIconElement}</View>
        )}
        <View style={[styles.texts, chip ? styles.underChip : undefined]}>
          {labelTag ? (
            <View style={styles.labelLine}>
              {labelText}
              {labelTag}
            </View>
          ) : (
            labelText
          )}
          {subLabel && (
            <TextView preset={subLabelPreset} color="secondary" numberOfLines={subLabelNumberOfLines}>
              {subLabel}
            </TextView>
          )}
        </View>
        {rightIcon && !rightIconElement && (
          <IconView
            icon={rightIcon}
            size={rightIconSize ?? iconSize}
            selected={rightIconSelected}
            style={[styles.icon, isRTL && rightIcon === 'ChevronRight' && styles.mirrored, rightIconStyle]}
          />
        )}
        {rightIconElement && <View style={styles.element}>{rightIconElement}</View>}
        {showsGradient && <GradientBorderOverlayView colors={gradient} />}
      </>
    );

    // What stands on the right may be a switch. In browsers it would count as disabled, as the row around it.
    const row =
      rightIconElement && !onPress ? (
        <View ref={ref} testID={testID} {...getStateProps({ selected, disabled })} style={getStyle(false)}>
          {content}
        </View>
      ) : (
        <Pressable
          ref={ref}
          testID={testID}
          disabled={isInactive}
          onPress={onPress}
          // By this name monitoring knows a tap. What somebody answers is not for it.
          dd-action-name={accessibilityRole === 'button' ? label : undefined}
          accessibilityLabel={accessibilityLabel}
          accessibilityRole={accessibilityRole}
          accessibilityState={{
            selected,
            disabled: isInactive,
            checked: accessibilityRole === 'radio' ? selected : undefined,
          }}
          style={({ pressed }) => getStyle(pressed)}
        >
          {content}
        </Pressable>
      );
    // The overlay draws the border, so the row's own is transparent here. The outer view carries
    // the caller's style, such as margins, while ref and testID stay on the row inside.
    return showsGradient ? <View style={[styles.gradientHost, style]}>{row}</View> : row;
  },
);

/**
 * Holds for a font scale of 1 and grows with it: at 1.5 the chip is taken as 26 * 1.5 = 39 high,
 * and the texts move down by that less spacing[12], which the padding of "md" and "lg" already
 * gives.
 */
const CHIP_HEIGHT = 26;

/** With large text, and on the smallest phones, there is no room for a label beside the chip. */
const isNarrow = () => getFontScale() > 1 || Dimensions.get('window').width < 360;

/**
 * Sizes, modes and press feedbacks are looked up here by their prop values, so the names must
 * match. colors is no style, but is passed through for the gradient. The chip's offsets of -2 put
 * it over the row's border of 2, flush with the outer corner.
 */
const useStyles = makeStyles(({ theme: { colors, opacity, radius, spacing, stroke } }) => ({
  colors,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    borderRadius: radius.sm,
    borderWidth: 2,
    backgroundColor: colors.surface.tonal.default,
  },
  disabled: { opacity: opacity.state.disabled / 100 },
  md: { padding: spacing[12] },
  lg: { paddingVertical: spacing[12], paddingHorizontal: spacing[16] },
  xl: { padding: spacing[16] },
  default: { borderColor: 'transparent' },
  error: { borderColor: colors.icon.error },
  transparent: { borderColor: 'transparent', backgroundColor: 'transparent' },
  selected: { borderColor: colors.stroke.brand.default },
  underGradient: { borderColor: 'transparent', borderWidth: stroke.sm },
  gradientHost: { position: 'relative', borderRadius: radius.sm },
  tonal: { backgroundColor: colors.surface.tonal.bold },
  opacity: { opacity: 0.2 },
  mirrored: { transform: [{ scaleX: -1 }] },
  chip: {
    position: 'absolute',
    zIndex: 1,
    top: -2,
    end: -2,
    borderTopStartRadius: radius.none,
    borderTopEndRadius: radius.sm,
    borderBottomEndRadius: radius.none,
    borderBottomStartRadius: radius.sm,
  },
  plainChip: { backgroundColor: colors.icon.fixed.brand.default },
  chipOnError: { borderTopWidth: 2, borderEndWidth: 2, borderColor: colors.icon.error },
  chipLabel: { color: colors.text.fixed.inverse.primary },
  icon: { alignSelf: 'center' },
  element: { alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, justifyContent: 'center', gap: spacing[2] },
  underChip: { marginTop: isNarrow() ? CHIP_HEIGHT * getFontScale() - spacing[12] : 0 },
  labelLine: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing[8],
    rowGap: spacing[4],
  },
  taggedLabel: { flexShrink: 1 },
}));
