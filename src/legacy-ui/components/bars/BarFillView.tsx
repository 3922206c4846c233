import { useEffect } from 'react';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { testProps } from '#/platform/controls/testProps';
import { BAR_RADIUS, LEAST_BAR_HEIGHT } from './barStyles';

type BarFillViewProps = {
  /** In percent of the track. */
  progress: number;
  color?: ColorValue;
  minHeight?: number;
  /** How fast it sets off. */
  velocity: number;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** The filled length of a bar. It grows from nothing. */
export const BarFillView = ({
  progress,
  color,
  minHeight = LEAST_BAR_HEIGHT,
  velocity,
  style,
  testID,
}: BarFillViewProps) => {
  const shown = useSharedValue(0);
  useEffect(() => {
    // A share of nothing is not a number, and a spring would move towards it for ever.
    shown.value = withSpring(progress || 0, { velocity, overshootClamping: true });
  }, [shown, progress, velocity]);
  const width = useAnimatedStyle(() => ({ width: `${Math.max(0, shown.value)}%` }));
  return (
    <Animated.View
      {...testProps(testID)}
      style={[{ minHeight, borderRadius: BAR_RADIUS, backgroundColor: color }, style, width]}
    />
  );
};
