import type { PropsWithChildren } from 'react';
import Animated, { Easing, FadeInDown } from 'react-native-reanimated';

export type RisingProps = PropsWithChildren<{ delayMs?: number; testID?: string }>;

/** A box that fades in from a little below its place. */
export const Rising = ({ delayMs = 0, ...props }: RisingProps) => (
  <Animated.View
    {...props}
    entering={FadeInDown.duration(300).delay(delayMs).easing(Easing.in(Easing.quad))}
  />
);
