import { join } from 'node:path';
import { FONT_FACES } from '../../../assets/fontFaces.ts';
import { type Font, readFont } from './readFont.ts';

const ROOT = join(import.meta.dirname, '../../..');

/** Stands for the phones' own fonts, which nobody may copy. */
const SYSTEM_FONT = 'Roboto-Regular';

const fonts = new Map<string, Font>();

/** The font of that name, or the phone's own. */
export const findFont = (family: unknown): Font => {
  const face =
    FONT_FACES.find(({ name }) => name === family) ?? FONT_FACES.find(({ name }) => name === SYSTEM_FONT)!;
  let font = fonts.get(face.name);
  if (!font) {
    font = readFont(join(ROOT, face.phoneFile));
    fonts.set(face.name, font);
  }
  return font;
};

/** About as wide as the phones' fonts draw the scripts that none of the app's fonts has. */
const FOREIGN_SIGNS: readonly (readonly [RegExp, number])[] = [
  [/[\p{M}\p{Cf}]/u, 0],
  [/[\p{Script=Han}\p{Emoji_Presentation}\u3000-\u30ff\uff00-\uff60]/u, 1],
  [/[\p{Script=Arabic}\p{Script=Thai}]/u, 0.5],
];

/** How far a sign moves the pen, in parts of the font size. */
export const getSignWidth = (font: Font, sign: string): number => {
  const codePoint = sign.codePointAt(0)!;
  return (
    font.getWidth(codePoint) ??
    findFont(SYSTEM_FONT).getWidth(codePoint) ??
    FOREIGN_SIGNS.find(([signs]) => signs.test(sign))?.[1] ??
    0.6
  );
};
