/*
 * Draws a text in a look of the theme and lets its underline answer to a press. `getLook` supplies
 * the style and also the font size from which the shrink factor is worked out.
 */
import type { TextProps } from 'react-native';
import { Text } from '#/platform/text/Text';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { getLook, type TextAlignment } from './getLook';
import { type FontWeightName, getMinimumFontScale, type TextColorName, type TextPreset } from './textStyles';
import { usePressedLook } from './usePressedLook';

export type TextViewProps = TextProps & {
  preset?: TextPreset;
  /** A colour by role. "primary" is the brand's colour, for links. */
  color?: TextColorName;
  weight?: FontWeightName;
  align?: TextAlignment;
  underline?: boolean;
  /** The smallest size in points to which the text may shrink. */
  minFontSize?: number;
};

export const TextView = ({
  preset,
  color,
  weight,
  align = 'left',
  underline = false,
  minFontSize,
  style,
  onPressIn,
  onPressOut,
  ...props
}: TextViewProps) => {
  const look = getLook(useUIKitTheme(), preset, weight, color, align);
  // The caller's handlers are wrapped, not replaced, so `press` can be spread after `props`
  // without losing them. The underline comes last in the style and wins over `style`, but where
  // there is none, a line set in `style` stays.
  const { textDecorationLine, ...press } = usePressedLook(underline, { onPressIn, onPressOut });
  return (
    <Text
      {...props}
      {...press}
      minimumFontScale={getMinimumFontScale(look.fontSize, minFontSize)}
      style={[look.style, style, textDecorationLine && { textDecorationLine }]}
    />
  );
};
