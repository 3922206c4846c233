import { useEffect } from 'react';
import Animated, { Easing, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import { Path } from 'react-native-svg';

export type PartialPathProps = {
  d: string;
  stroke: string;
  strokeWidth: number;
  strokeLinecap: 'round';
  length: number;
  /** Of the path that is drawn, from its start. */
  share: number;
  durationMs: number;
};

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** A path of a vector drawing that begins whole, and glides to each new share of itself. */
export const PartialPath = ({ length, share, durationMs, ...path }: PartialPathProps) => {
  const drawn = useSharedValue(1);
  useEffect(() => {
    drawn.set(withTiming(share, { duration: durationMs, easing: Easing.out(Easing.cubic) }));
  }, [drawn, durationMs, share]);
  const animatedProps = useAnimatedProps(() => ({ strokeDasharray: [drawn.get() * length, length] }));
  return <AnimatedPath {...path} animatedProps={animatedProps} />;
};
