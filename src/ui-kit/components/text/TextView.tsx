import { useState } from 'react';
import type { GestureResponderEvent, TextProps } from 'react-native';
import { Text } from '#/platform/Text';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import {
  type FontWeightName,
  getFontWeightStyle,
  getMinimumFontScale,
  getPressedTextDecorationLine,
  getTextColor,
  getTypefaceForPreset,
  type TextColorName,
  type TextPreset,
} from './textStyles';

export type TextViewProps = TextProps & {
  preset?: TextPreset;
  /** A colour by role. "primary" is the brand's colour, for links. */
  color?: TextColorName;
  weight?: FontWeightName;
  align?: 'left' | 'center' | 'right';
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
  const { colors, typeface } = useUIKitTheme();
  const [isPressed, setIsPressed] = useState(false);
  const { family, style: typefaceStyle } = getTypefaceForPreset(typeface, preset);
  const textDecorationLine = getPressedTextDecorationLine(underline, isPressed);
  const handlePressIn = (event: GestureResponderEvent) => {
    setIsPressed(true);
    onPressIn?.(event);
  };
  const handlePressOut = (event: GestureResponderEvent) => {
    setIsPressed(false);
    onPressOut?.(event);
  };
  return (
    <Text
      {...props}
      onPressIn={handlePressIn}
      onPressOut={handlePressOut}
      suppressHighlighting
      minimumFontScale={getMinimumFontScale(typefaceStyle.fontSize, minFontSize)}
      style={[
        typefaceStyle,
        getFontWeightStyle(family, weight),
        { color: getTextColor(colors.text, color), textAlign: align },
        style,
        textDecorationLine && { textDecorationLine },
      ]}
    />
  );
};
