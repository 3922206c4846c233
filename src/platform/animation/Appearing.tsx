import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { FadeIn, FadeOut, FadeOutUp, LayoutAnimationConfig } from 'react-native-reanimated';

export type AppearingProps = PropsWithChildren<{
  isShown: boolean;
  leavesUpward?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** A box that fades in and out, and takes no room while it is gone. One shown from the start is there at once. */
export const Appearing = ({ isShown, leavesUpward, ...props }: AppearingProps) => (
  <LayoutAnimationConfig skipEntering>
    {isShown && <Animated.View {...props} entering={FadeIn} exiting={leavesUpward ? FadeOutUp : FadeOut} />}
  </LayoutAnimationConfig>
);
