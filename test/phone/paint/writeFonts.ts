import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { FONT_FACES } from '../../../assets/fontFaces.ts';

const ROOT = join(import.meta.dirname, '../../..');

let styles: string | undefined;

/** The app's fonts, in the page itself, so that it can be opened anywhere. */
export const writeFonts = (): string => {
  styles ??= FONT_FACES.map(({ name, phoneFile }) => {
    const data = readFileSync(join(ROOT, phoneFile), 'base64');
    return `@font-face{font-family:'${name}';src:url(data:font/ttf;base64,${data})}`;
  }).join('\n');
  return styles;
};
