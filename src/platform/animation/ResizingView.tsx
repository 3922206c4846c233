import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';

export type ResizingViewProps = PropsWithChildren<{ duration: number; style?: StyleProp<ViewStyle> }>;

/** Grows and shrinks smoothly with its children. */
export const ResizingView = ({ duration, ...props }: ResizingViewProps) => (
  <Animated.View layout={LinearTransition.duration(duration)} {...props} />
);
