import { useEffect, useEffectEvent } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type FillingTime = {
  durationMs: number;
  /** It stands still, and goes on later from where it stood. */
  isPaused: boolean;
  onFull: () => void;
};

export type FillingProps = FillingTime & { style: ViewStyle };

/** A bar that fills its track once, evenly, from the moment it is shown. */
export const Filling = ({ durationMs, isPaused, onFull, style }: FillingProps) => {
  const share = useSharedValue(0);
  const reportFull = useEffectEvent(onFull);
  useEffect(() => {
    if (isPaused) return undefined;
    const finish = () => reportFull();
    const timing = {
      duration: durationMs * (1 - share.get()),
      easing: Easing.linear,
      // It is a clock. With less motion it would be over at once.
      reduceMotion: ReduceMotion.Never,
    };
    share.set(
      withTiming(1, timing, (isFinished) => {
        if (isFinished) scheduleOnRN(finish);
      }),
    );
    return () => cancelAnimation(share);
  }, [durationMs, isPaused, share]);
  const width = useAnimatedStyle(() => ({ width: `${share.get() * 100}%` }));
  return <Animated.View style={[style, width]} />;
};
