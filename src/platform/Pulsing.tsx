import type { ViewProps } from 'react-native';
import Animated, { makeMutable, useAnimatedStyle, withRepeat, withTiming } from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';

const HALF_CYCLE_MS = 1200;

/** One pulse for the whole app, so that everything that pulses does so in step and costs one animation. */
const pulse = makeMutable(0);

scheduleOnUI(() => {
  'worklet';
  pulse.value = withRepeat(withTiming(1, { duration: HALF_CYCLE_MS }), -1, true);
});

/** A box that pulses for as long as it is shown. */
export const Pulsing = ({ style, ...props }: ViewProps) => {
  const appearance = useAnimatedStyle(() => ({ opacity: 0.4 + 0.6 * pulse.value }));
  return <Animated.View {...props} style={[style, appearance]} />;
};
