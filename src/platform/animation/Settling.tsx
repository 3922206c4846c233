import type { PropsWithChildren } from 'react';
import type { ViewProps } from 'react-native';
import Animated, { FadeIn, FadeOut, LayoutAnimationConfig, LinearTransition } from 'react-native-reanimated';

export type SettlingProps = ViewProps & { duration: number };

/** A box among others that fades in and out, and glides to a new place. */
export const Settling = ({ duration, ...props }: SettlingProps) => (
  <Animated.View
    entering={FadeIn.duration(duration)}
    exiting={FadeOut.duration(duration)}
    layout={LinearTransition.duration(duration)}
    {...props}
  />
);

/** The boxes with which it begins are there at once. */
export const SettledFromStart = ({ children }: PropsWithChildren) => (
  <LayoutAnimationConfig skipEntering>{children}</LayoutAnimationConfig>
);
