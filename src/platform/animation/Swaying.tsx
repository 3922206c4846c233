import type { ViewProps } from 'react-native';
import Animated from 'react-native-reanimated';

export type SwayingProps = ViewProps & {
  /** As far as the box goes from where it rests. */
  to: { scale: number } | { rotate: `${number}deg` };
  isStill?: boolean;
};

const SWAY_MS = 1000;

/** A box that goes to and fro, without the app's help. */
export const Swaying = ({ to, isStill = false, style, ...props }: SwayingProps) => (
  <Animated.View
    {...props}
    style={[
      style,
      !isStill && {
        animationName: { to: { transform: [to] } },
        animationDuration: SWAY_MS,
        animationDirection: 'alternate',
        animationIterationCount: 'infinite',
        animationTimingFunction: 'ease-in-out',
      },
    ]}
  />
);
