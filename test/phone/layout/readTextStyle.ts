import type { Props } from '../View.ts';
import { findFont } from './fonts/findFont.ts';
import type { Font } from './fonts/readFont.ts';
import { PIXEL_RATIO, type Screen } from './Screen.ts';

export type TextStyle = {
  readonly font: Font;
  readonly size: number;
  readonly letterSpacing: number;
  readonly lineHeight: number;
  /** What Android leaves free above a text's first line and below its last one. */
  readonly above: number;
  readonly below: number;
};

const toNumber = (value: unknown): number | undefined => (typeof value === 'number' ? value : undefined);

/** What the props of a text, with those that it inherits, say about its room. */
export const readTextStyle = (props: Props, { platform, fontScale }: Screen): TextStyle => {
  const limit = toNumber(props.maxFontSizeMultiplier) ?? 0;
  const scale = props.allowFontScaling === false ? 1 : limit >= 1 ? Math.min(limit, fontScale) : fontScale;
  const font = findFont(props.fontFamily);
  const letterSpacing = (toNumber(props.letterSpacing) ?? 0) * scale;
  const wantedSize = (toNumber(props.fontSize) ?? 14) * scale;
  const wantedLine = toNumber(props.lineHeight);
  if (platform === 'ios') {
    const lineHeight = wantedLine ? wantedLine * scale : (font.ascent + font.descent) * wantedSize;
    return { font, size: wantedSize, letterSpacing, lineHeight, above: 0, below: 0 };
  }
  // Android counts in whole pixels: `TextAttributeProps.kt`, `CustomLineHeightSpan.kt` and the system's `Paint`.
  const pixels = Math.ceil(wantedSize * PIXEL_RATIO - 0.001);
  const size = pixels / PIXEL_RATIO;
  if (wantedLine) {
    const lineHeight = Math.ceil(wantedLine * scale * PIXEL_RATIO - 0.001) / PIXEL_RATIO;
    return { font, size, letterSpacing, lineHeight, above: 0, below: 0 };
  }
  const [ascent, descent] = [Math.round(font.ascent * pixels), Math.round(font.descent * pixels)];
  const isPadded = props.includeFontPadding !== false;
  return {
    font,
    size,
    letterSpacing,
    lineHeight: (ascent + descent) / PIXEL_RATIO,
    above: isPadded ? (Math.ceil(font.top * pixels) - ascent) / PIXEL_RATIO : 0,
    below: isPadded ? (Math.ceil(font.bottom * pixels) - descent) / PIXEL_RATIO : 0,
  };
};
