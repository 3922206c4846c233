import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';

export type ResizingViewProps = PropsWithChildren<{
  /** With 0 it does not move. */
  duration: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** Grows and shrinks smoothly with its children. */
export const ResizingView = ({ duration, ...props }: ResizingViewProps) => (
  <Animated.View layout={duration ? LinearTransition.duration(duration) : undefined} {...props} />
);
