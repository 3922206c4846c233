/*
 * Holds the measures and colours that the bars share, so that the track and the fill inside it
 * have the same rounding.
 */
import type { ColorValue, ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';

export const BAR_RADIUS = 10;
export const LEAST_BAR_HEIGHT = 8;

export type ProgressBarType = 'primary' | 'success' | 'warning' | 'error' | 'hidden';

export const getColorBasedOnType = (
  { colors }: LegacyTheme,
  type: ProgressBarType,
): ColorValue | undefined => {
  const { brand, text } = colors.product;
  switch (type) {
    case 'primary':
      return brand.primary;
    case 'success':
      return brand.success;
    case 'warning':
      return brand.warning;
    case 'error':
      return brand.destructive;
    case 'hidden':
      return text.primary;
    // A value from outside the type gets no colour, and so a fill that cannot be seen.
    default:
      return undefined;
  }
};

/**
 * The clipping keeps the fill within the rounded ends, also when its width goes beyond 100%.
 */
export const getTrackStyle = ({ colors }: LegacyTheme, backgroundColor?: ColorValue): ViewStyle => ({
  borderRadius: BAR_RADIUS,
  overflow: 'hidden',
  backgroundColor: backgroundColor ?? colors.product.background.secondary,
});
