import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, {
  FadeIn,
  FadeInUp,
  FadeOut,
  FadeOutUp,
  LayoutAnimationConfig,
} from 'react-native-reanimated';

export type AppearingProps = PropsWithChildren<{
  isShown: boolean;
  comesFromAbove?: boolean;
  leavesUpward?: boolean;
  /** In milliseconds. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** A box that fades in and out, and takes no room while it is gone. One shown from the start is there at once. */
export const Appearing = ({
  isShown,
  comesFromAbove,
  leavesUpward,
  duration = 300,
  ...props
}: AppearingProps) => (
  <LayoutAnimationConfig skipEntering>
    {isShown && (
      <Animated.View
        {...props}
        entering={(comesFromAbove ? FadeInUp : FadeIn).duration(duration)}
        exiting={(leavesUpward ? FadeOutUp : FadeOut).duration(duration)}
      />
    )}
  </LayoutAnimationConfig>
);
