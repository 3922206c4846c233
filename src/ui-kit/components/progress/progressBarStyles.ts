import type { ViewStyle } from 'react-native';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

/** A share of nothing is not a number, and counts as 0. */
export const clampPercentage = (value: number): number => {
  'worklet';
  return Math.min(100, Math.max(0, value || 0));
};

type PresetStyles = { trackStyle: ViewStyle; fillStyle: ViewStyle };

/** "default" is the only preset so far. */
export const getPresetStyles = (
  { colors, opacity, radius }: UIKitTheme,
  preset: string,
  height = 4,
): PresetStyles => {
  if (preset !== 'default') return { trackStyle: {}, fillStyle: {} };
  return {
    trackStyle: {
      flex: 1,
      height,
      overflow: 'hidden',
      borderRadius: radius.pill,
      backgroundColor: opacity.state.bold.hover,
    },
    fillStyle: { height: '100%', borderRadius: radius.pill, backgroundColor: colors.icon.secondary },
  };
};
