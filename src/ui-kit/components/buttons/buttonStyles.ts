/*
 * Holds the measures and colours of buttons as plain lookups, with no drawing. A button asks for
 * its measures by size, turns its flags into a visual state, and then asks for the colours of its
 * variant in that state. The colours are worked out from the theme passed in, so a caller may use
 * another theme than the one around it.
 */
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import type { FontWeightName, TextPreset } from '../text/textStyles';

export type ButtonVariant = 'default' | 'neutral' | 'tonal' | 'outline' | 'positive' | 'negative';
export type ButtonSize = 'xl' | 'lg' | 'md' | 'sm' | 's' | 'xs';
/**
 * `getVisualState` doesn't return "pressed"; a caller asks for the pressed colours by that name.
 */
export type ButtonVisualState = 'default' | 'pressed' | 'disabled' | 'loading';

type ButtonSizeStyle = {
  paddingVertical: number;
  paddingHorizontal: number;
  gap: number;
  textPreset: TextPreset;
  weight: FontWeightName;
  iconSize: number;
  spinnerSize: number;
};

/**
 * The spinner takes the icon's size, so "md" gives 20 for both.
 */
const measures = (
  paddingVertical: number,
  paddingHorizontal: number,
  gap: number,
  textPreset: TextPreset,
  iconSize: number,
): ButtonSizeStyle => ({
  paddingVertical,
  paddingHorizontal,
  gap,
  textPreset,
  weight: 'semiBold',
  iconSize,
  spinnerSize: iconSize,
});

/**
 * The arguments are vertical padding, horizontal padding, gap, text preset and icon size. "md" and
 * "sm" give their vertical padding as plain numbers rather than spacing tokens.
 */
const SIZES: Record<ButtonSize, ButtonSizeStyle> = {
  xl: measures(spacing[20], spacing[32], spacing[8], 'Label/LG', 24),
  lg: measures(spacing[16], spacing[24], spacing[8], 'Label/MD', 20),
  md: measures(14, spacing[24], spacing[8], 'Label/SM', 20),
  sm: measures(10, spacing[16], spacing[8], 'Label/SM', 16),
  s: measures(spacing[8], spacing[12], spacing[4], 'Label/XS', 16),
  xs: measures(spacing[4], spacing[8], spacing[4], 'Label/XXS', 12),
};

export const getButtonSizeStyle = (size: ButtonSize = 'md'): ButtonSizeStyle => SIZES[size];

/**
 * Loading is tested first, so a button that is both loading and disabled counts as loading.
 */
export const getVisualState = (isLoading: boolean, isDisabled: boolean): ButtonVisualState => {
  if (isLoading) return 'loading';
  return isDisabled ? 'disabled' : 'default';
};

type VariantColors = {
  background: string;
  pressedBackground: string;
  text: string;
  /**
   * Only "outline" sets the two borders; for the others they stay undefined, which tells the
   * button to draw none.
   */
  border?: string;
  pressedBorder?: string;
  pressedOverlay: string;
};

/**
 * Builds the records of all six variants for the given theme on each call. "neutral" has the same
 * background pressed or not, so its press shows through the overlay alone. "default" and "outline"
 * also depend on `dark`, for the overlay and the pressed border.
 */
const getVariants = ({ dark, colors, opacity }: UIKitTheme): Record<ButtonVariant, VariantColors> => {
  const { surface, text, stroke } = colors;
  return {
    default: {
      background: surface.fixed.brand.default,
      pressedBackground: surface.brand.default,
      text: text.fixed.inverse.primary,
      pressedOverlay: dark ? opacity.state.inverse.bold.pressed : opacity.state.bold.pressed,
    },
    neutral: {
      background: surface.inverse.primary,
      pressedBackground: surface.inverse.primary,
      text: text.inverse.primary,
      pressedOverlay: opacity.state.inverse.pressed,
    },
    tonal: {
      background: surface.tonal.default,
      pressedBackground: surface.tonal.bold,
      text: text.primary,
      pressedOverlay: opacity.state.pressed,
    },
    outline: {
      background: surface.transparent,
      pressedBackground: surface.tonal.default,
      text: text.primary,
      border: stroke.primary,
      pressedBorder: dark ? stroke.inverse.primary : stroke.primary,
      pressedOverlay: opacity.state.pressed,
    },
    positive: {
      background: surface.fixed.positive.default,
      pressedBackground: surface.fixed.positive.bold,
      text: text.fixed.inverse.primary,
      pressedOverlay: opacity.state.bold.pressed,
    },
    negative: {
      background: surface.fixed.negative.default,
      pressedBackground: surface.fixed.negative.bold,
      text: text.fixed.inverse.primary,
      pressedOverlay: opacity.state.bold.pressed,
    },
  };
};

export type ButtonColors = {
  backgroundColor: string;
  borderColor?: string;
  textColor: string;
  pressedOverlayColor: string;
  disabledOverlayColor?: string;
};

export const getButtonVariantColors = (
  theme: UIKitTheme,
  variant: ButtonVariant,
  state: ButtonVisualState,
): ButtonColors => {
  const colors = getVariants(theme)[variant];
  const { surface, text } = theme.colors;
  // Both inert states drop the variant's background and border in favour of a shared surface with
  // an overlay. Only the text differs: loading keeps the variant's colour, disabled takes the
  // theme's disabled one. The missing `borderColor` is why a button must look at the "default"
  // state to know its border width.
  if (state === 'loading' || state === 'disabled') {
    return {
      backgroundColor: surface.primary,
      textColor: state === 'disabled' ? text.disabled : colors.text,
      pressedOverlayColor: surface.transparent,
      disabledOverlayColor: surface.disabled,
    };
  }
  const isPressed = state === 'pressed';
  return {
    backgroundColor: isPressed ? colors.pressedBackground : colors.background,
    borderColor: isPressed ? colors.pressedBorder : colors.border,
    textColor: colors.text,
    pressedOverlayColor: colors.pressedOverlay,
  };
};
