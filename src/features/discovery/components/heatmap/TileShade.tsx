import type { PropsWithChildren } from 'react';
import type { ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

export type TileShadeProps = PropsWithChildren<{ color: string; style: ViewStyle }>;

/** A box whose colour fades to each new one, without the app's help. */
export const TileShade = ({ color, style, children }: TileShadeProps) => (
  <Animated.View
    style={[
      style,
      { backgroundColor: color, transitionProperty: 'backgroundColor', transitionDuration: 120 },
    ]}
  >
    {children}
  </Animated.View>
);
