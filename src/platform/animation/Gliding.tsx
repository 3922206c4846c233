import type { ComponentRef, RefObject } from 'react';
import type { View, ViewProps } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';

export type GlidingProps = ViewProps & {
  /** With 0 nothing moves. */
  duration: number;
  ref?: RefObject<ComponentRef<typeof View> | null>;
};

/** One of the boxes of a column. When one comes or goes, those below it glide to their new places. */
export const Gliding = ({ duration, ...props }: GlidingProps) => (
  <Animated.View {...props} layout={duration ? LinearTransition.duration(duration) : undefined} />
);
