import { useEffect } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { Path } from 'react-native-svg';

export type DrawingPathProps = {
  d: string;
  stroke: string;
  /** Of the one dash that covers the path. */
  length: number;
  /** So much of the dash is hidden when a round begins. */
  fromOffset: number;
  durationMs: number;
};

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** A path of a vector drawing that draws itself from start to end, again and again. */
export const DrawingPath = ({ length, fromOffset, durationMs, ...path }: DrawingPathProps) => {
  const offset = useSharedValue(fromOffset);
  useEffect(() => {
    offset.set(withRepeat(withTiming(0, { duration: durationMs, easing: Easing.linear }), -1));
    return () => cancelAnimation(offset);
  }, [durationMs, offset]);
  const animatedProps = useAnimatedProps(() => ({ strokeDashoffset: offset.get() }));
  return <AnimatedPath {...path} strokeDasharray={length} animatedProps={animatedProps} />;
};
