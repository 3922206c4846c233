/*
 * Draws a track with a fill whose width is a percentage from 0 to 100. A plain number is animated
 * by the bar's own shared value, while a shared value from outside drives the width directly. Both
 * meet in one animated style, which clamps what it reads.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { clampPercentage, getPresetStyles } from './progressBarStyles';

type ProgressBarViewProps = {
  /** In percent. An animated value moves the bar without drawing it anew. */
  progress?: number | SharedValue<number>;
  preset?: string;
  accessibilityLabel?: string;
  testID?: string;
  height?: number;
  /** For bars on a ground that does not follow the theme. */
  themeOverride?: UIKitTheme | null;
};

const CHANGE = { duration: 300, easing: Easing.out(Easing.ease) };

/** Fills the free space of its row. */
export const ProgressBarView = ({
  progress,
  preset = 'default',
  accessibilityLabel,
  testID,
  height = 4,
  themeOverride,
}: ProgressBarViewProps) => {
  const theme = useUIKitTheme();
  const { trackStyle, fillStyle } = getPresetStyles(themeOverride ?? theme, preset, height);
  const isNumber = typeof progress === 'number';
  const driven = isNumber ? undefined : progress;
  const target = isNumber ? clampPercentage(progress) : 0;
  // Begins at the target, so the first render shows a number such as 40 at 40% without growing
  // from 0.
  const own = useSharedValue(target);

  // Stays out of the way while an outside value drives the bar. Otherwise a new target moves the
  // fill on from where it stands, in 300 ms.
  useEffect(() => {
    if (driven) return;
    cancelAnimation(own);
    own.value = withTiming(target, CHANGE);
  }, [driven, own, target]);

  // Clamps here too, as an outside value may run past the scale: 130 gives 100%.
  const width = useAnimatedStyle(() => ({ width: `${clampPercentage((driven ?? own).value)}%` }));
  return (
    <View
      testID={testID}
      accessible
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, ...(isNumber && { now: Math.round(target) }) }}
      style={trackStyle}
    >
      <Animated.View style={[fillStyle, width]} />
    </View>
  );
};
