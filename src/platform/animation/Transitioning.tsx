import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

export type TransitioningProps = PropsWithChildren<{
  property: 'backgroundColor' | 'borderColor' | 'maxHeight' | 'transform' | 'width';
  durationMs?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** A box in which one property of the style glides to each new value, without the app's help. */
export const Transitioning = ({ property, durationMs = 300, style, ...props }: TransitioningProps) => (
  <Animated.View
    {...props}
    style={[style, { transitionProperty: property, transitionDuration: durationMs }]}
  />
);
