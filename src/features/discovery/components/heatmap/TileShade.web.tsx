import { View, type ViewStyle } from 'react-native';
import type { TileShadeProps } from './TileShade';

const fading = { transitionProperty: 'background-color', transitionDuration: '120ms' } as ViewStyle;

/** A box whose colour fades to each new one, without the app's help. */
export const TileShade = ({ color, style, children }: TileShadeProps) => (
  <View style={[style, fading, { backgroundColor: color }]}>{children}</View>
);
