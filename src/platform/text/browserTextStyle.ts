import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from './fontScale';
import { mirrorTextAlign } from './mirrorTextAlign';

type Scaling = { allowFontScaling?: boolean; maxFontSizeMultiplier?: number | null };
type Shortening = { numberOfLines?: number };

/** How much larger than designed a text is drawn. */
export const getTextScale = ({ allowFontScaling = true, maxFontSizeMultiplier }: Scaling): number => {
  const fontScale = allowFontScaling ? getFontScale() : 1;
  return maxFontSizeMultiplier && maxFontSizeMultiplier >= 1
    ? Math.min(fontScale, maxFontSizeMultiplier)
    : fontScale;
};

/**
 * What phones do with a text's style by themselves: sizes follow the user's text size, and the sides of the
 * alignment follow the layout's direction.
 */
export const toBrowserTextStyle = (
  style: StyleProp<TextStyle>,
  scale: number,
  { numberOfLines }: Shortening = {},
): StyleProp<TextStyle> => {
  if (scale === 1 && !isRTL) return style;
  const { fontSize, lineHeight, writingDirection, ...rest } = StyleSheet.flatten(style) ?? {};
  // Whichever way a shortened text is written, it stands on the side where the layout begins.
  const textAlign = rest.textAlign ?? (numberOfLines ? 'left' : undefined);
  return {
    ...rest,
    // A text that is too long would lose its beginning if it is written the other way. Its own letters decide.
    ...(!numberOfLines && { writingDirection }),
    ...(fontSize !== undefined && { fontSize: fontSize * scale }),
    ...(lineHeight !== undefined && { lineHeight: lineHeight * scale }),
    ...(textAlign !== undefined && { textAlign: mirrorTextAlign(textAlign) }),
  };
};
