import { join } from 'node:path';
import { FONT_FACES } from '../../../../assets/fontFaces.ts';
import { type Font, readFont } from './readFont.ts';

const ROOT = join(import.meta.dirname, '../../../..');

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
