import { FONT_FACES } from '../../assets/fontFaces.ts';
import { findFont } from '../phone/layout/fonts/findFont.ts';
import { measureSigns } from '../phone/layout/fonts/measureSigns.ts';
import { createPlainFont } from './createPlainFont.ts';

const ARABIC = [0x600, 0x6ff] as const;

const measure = (sign: string): number =>
  measureSigns(sign, findFont(FONT_FACES[0]!.name), false, 'ios')[0]![1];

/**
 * None of the app's fonts has Arabic letters. The tests' phone takes them to be about as wide as phones draw them, and with
 * these styles a browser does the same.
 */
export const writePlainFonts = (): string => {
  const font = createPlainFont(...ARABIC, measure).toString('base64');
  const range = ARABIC.map((sign) => sign.toString(16)).join('-');
  return FONT_FACES.map(({ name }) => {
    // As the page declares the others of this name, or it would choose between them.
    const weight = name.startsWith('Roboto') ? '400' : '100 900';
    const source = `url(data:font/ttf;base64,${font})`;
    return `@font-face { font-family: "${name}"; font-weight: ${weight}; src: ${source}; unicode-range: U+${range} }`;
  }).join('\n');
};
