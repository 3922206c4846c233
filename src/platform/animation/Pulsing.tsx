import { useEffect } from 'react';
import type { ViewProps } from 'react-native';
import Animated, {
  cancelAnimation,
  makeMutable,
  useAnimatedStyle,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';

const HALF_CYCLE_MS = 1200;

/** One pulse for the whole app, so that everything that pulses does so in step and costs one animation. */
const pulse = makeMutable(0);

let shownCount = 0;

const start = (): void => {
  scheduleOnUI(() => {
    'worklet';
    pulse.value = 0;
    pulse.value = withRepeat(withTiming(1, { duration: HALF_CYCLE_MS }), -1, true);
  });
};

/** The pulse beats only while somebody sees it, for an animation keeps the phone awake. */
const keepPulse = () => {
  if (shownCount === 0) start();
  shownCount += 1;
  return () => {
    shownCount -= 1;
    if (shownCount === 0) cancelAnimation(pulse);
  };
};

/** A box that pulses for as long as it is shown. */
export const Pulsing = ({ style, ...props }: ViewProps) => {
  useEffect(keepPulse, []);
  const appearance = useAnimatedStyle(() => ({ opacity: 0.4 + 0.6 * pulse.value }));
  return <Animated.View {...props} style={[style, appearance]} />;
};
