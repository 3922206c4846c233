/*
 * Picks padding, typeface and pressed colour for the older buttons, treating a missing size as
 * medium.
 */
import { Dimensions } from 'react-native';
import type { TypeStyle } from '#/ui-kit/tokens/typography';
import type { LegacyTheme } from './LegacyTheme';

export type LegacyButtonSize = 'Large' | 'Medium' | 'Small';

const NARROW_WINDOW = 320;

/**
 * Holds the first answer for the life of the module; later calls do not look at the window again.
 */
let factor: number | undefined;

/** Shrinks a size, on very narrow windows by more. The window is read once. */
export const getScaleBasedOnDeviceWidth = (size: number): number => {
  factor ??= Dimensions.get('window').width >= NARROW_WINDOW ? 0.8 : 0.4;
  return size * factor;
};

export const getButtonPadding = (hasText: boolean, size?: LegacyButtonSize) => {
  // Without text the horizontal padding is halved before scaling: a large button goes from 32 to
  // 16, then to 12.8 at factor 0.8. Vertical padding is never scaled.
  const padding = (horizontal: number, vertical: number) => ({
    paddingHorizontal: getScaleBasedOnDeviceWidth(hasText ? horizontal : horizontal / 2),
    paddingVertical: vertical,
  });
  if (size === 'Large') return padding(32, 16);
  return size === 'Small' ? padding(8, 4) : padding(16, 8);
};

export const getButtonFontStyle = ({ typeface }: LegacyTheme, size?: LegacyButtonSize): TypeStyle => {
  if (size === 'Large') return typeface.label.l;
  return size === 'Small' ? typeface.label.s : typeface.label.m;
};

/**
 * Without a pressed state the default colour is used; `hover` serves as the pressed colour.
 */
export const getColorFromColorState = (
  colors: { default: string; hover: string },
  isPressed = false,
): string => (isPressed ? colors.hover : colors.default);
