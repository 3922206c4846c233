import type { ViewProps } from 'react-native';
import Animated from 'react-native-reanimated';

export type SweepingProps = ViewProps & {
  /** Where it begins and ends, to the right of its place. */
  from: number;
  to: number;
  durationMs: number;
  isEndless?: boolean;
};

/** A box that moves sideways from the moment it is shown: once, or again and again from the start. */
export const Sweeping = ({ from, to, durationMs, isEndless = false, style, ...props }: SweepingProps) => (
  <Animated.View
    {...props}
    style={[
      style,
      {
        transform: [{ translateX: to }],
        animationName: {
          from: { transform: [{ translateX: from }] },
          to: { transform: [{ translateX: to }] },
        },
        animationDuration: durationMs,
        animationIterationCount: isEndless ? 'infinite' : 1,
        animationTimingFunction: isEndless ? 'linear' : 'ease-out',
      },
    ]}
  />
);
