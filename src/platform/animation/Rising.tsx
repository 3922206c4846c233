import type { PropsWithChildren } from 'react';
import Animated, { Easing, FadeInDown } from 'react-native-reanimated';

const entering = FadeInDown.duration(300).easing(Easing.in(Easing.quad));

/** A box that fades in from a little below its place. */
export const Rising = (props: PropsWithChildren<{ testID?: string }>) => (
  <Animated.View {...props} entering={entering} />
);
