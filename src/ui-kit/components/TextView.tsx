/*
 * Draws text in a given typeface and colour; `style` is applied last, so it can override both.
 */
import { Text, type TextProps } from 'react-native';
import type { TypeStyle } from '../tokens/typography';

export type TextViewProps = TextProps & { typeface: TypeStyle; color: string };

export const TextView = ({ typeface, color, style, ...props }: TextViewProps) => (
  <Text {...props} style={[typeface, { color }, style]} />
);
