import { copyFileSync, mkdirSync, readFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { FONT_FACES } from '../assets/fontFaces.ts';

/**
 * Puts the fonts beside the page and gives the styles that declare them. Each face goes by the name that texts
 * use. A face stands for all weights, or the browser would draw a bold one bolder; only the body's single face
 * is thickened on demand.
 */
export const copyFonts = (packages: string, output: string): string => {
  const folder = join(output, 'fonts');
  mkdirSync(folder, { recursive: true });
  return FONT_FACES.map(({ name, browserStyles }) => {
    const styles = join(packages, browserStyles);
    return readFileSync(styles, 'utf8')
      .replace(/\/\*.*?\*\/\s*/g, '')
      .replace(/font-family: [^;]+/g, `font-family: "${name}"`)
      .replace(/font-weight: [^;]+/g, `font-weight: ${name.startsWith('Roboto') ? '400' : '100 900'}`)
      .replace(/font-display: swap/g, 'font-display: block')
      .replace(/src: url\(([^)]+\.woff2)\)[^;]*/g, (_, file: string) => {
        copyFileSync(join(dirname(styles), file), join(folder, basename(file)));
        return `src: url(/fonts/${basename(file)}) format("woff2")`;
      })
      .replace(/\s+/g, ' ');
  }).join('\n');
};
