import type { Platform } from '../../View.ts';
import { findFont } from './findFont.ts';
import type { Font } from './readFont.ts';

/** About as wide as the phones' fonts draw the scripts that none of the app's fonts has. */
const FOREIGN_SIGNS: readonly (readonly [RegExp, number])[] = [
  [/[\p{M}\p{Cf}]/u, 0],
  [/[\p{Script=Han}\p{Emoji_Presentation}\u3000-\u30ff\uff00-\uff60]/u, 1],
  [/[\p{Script=Arabic}\p{Script=Thai}]/u, 0.5],
];

const guessWidth = (sign: string): number => FOREIGN_SIGNS.find(([signs]) => signs.test(sign))?.[1] ?? 0.6;

/**
 * How far each sign of a text moves the pen, in parts of the font size. iOS lets blanks stand closer to some letters,
 * and Android looks at each word by itself.
 */
export const measureSigns = (
  text: string,
  font: Font,
  isTabular: boolean,
  platform: Platform,
): [sign: string, width: number][] => {
  let last: number | undefined;
  return Array.from(text, (sign) => {
    const codePoint = sign.codePointAt(0)!;
    const glyph = font.findGlyph(codePoint, isTabular);
    const isKerned = sign !== ' ' || platform === 'ios';
    const kerning = isKerned && last !== undefined && glyph !== undefined ? font.getKerning(last, glyph) : 0;
    last = isKerned ? glyph : undefined;
    if (glyph !== undefined) return [sign, font.getWidth(glyph) + kerning];
    const system = findFont(undefined);
    const other = system.findGlyph(codePoint, isTabular);
    return [sign, other === undefined ? guessWidth(sign) : system.getWidth(other)];
  });
};
