import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { rolldown } from 'rolldown';
import { FONT_FACES } from '../assets/fontFaces.ts';

const ENTRY = fileURLToPath(new URL('../src/chart-page/main.ts', import.meta.url));

/** The oldest web views that the phone apps run in. */
const TARGET = ['chrome93', 'safari15.4'];

const bundle = async (): Promise<string> => {
  const build = await rolldown({ input: ENTRY, platform: 'browser', transform: { target: TARGET } });
  try {
    const { output } = await build.generate({ format: 'iife', minify: true, comments: { legal: true } });
    // Either would end the element, or keep it from ending.
    return output[0].code.replace(/<(\/script|!--)/gi, '\\x3C$1');
  } finally {
    await build.close();
  }
};

/**
 * The app's font for labels, inside the page. Of the pieces into which its package cuts it, these two hold all that
 * the page says in languages that the font can write.
 */
const embedFont = (): string => {
  const { name, browserStyles } = FONT_FACES.find((face) => face.name === 'PlusJakartaSans-Medium')!;
  const styles = new URL(`../node_modules/${browserStyles}`, import.meta.url);
  return readFileSync(styles, 'utf8')
    .split('@font-face')
    .flatMap((face) => {
      const file = /url\((\S+-(?:latin|vietnamese)-\d+-normal\.woff2)\)/.exec(face)?.[1];
      if (!file) return [];
      const data = readFileSync(new URL(file, styles), 'base64');
      const range = /unicode-range: [^;]+/.exec(face)?.[0];
      return `@font-face { font-family: "${name}"; font-weight: 100 900; font-feature-settings: "tnum"; src: url(data:font/woff2;base64,${data}); ${range} }`;
    })
    .join('\n');
};

/** The chart page as one file. It runs its own script and nothing else, and it can fetch nothing. */
export const buildChartPage = async (): Promise<string> => {
  const script = await bundle();
  const hash = createHash('sha256').update(script).digest('base64');
  const policy = `default-src 'none'; script-src 'sha256-${hash}'; style-src 'unsafe-inline'; font-src data:; base-uri 'none'; form-action 'none'`;
  // A frame whose colour schemes are not those of the page around it gets an opaque white ground.
  return `<!doctype html><html lang="en" dir="ltr"><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="dark light">
<title>Chart</title>
<style>${embedFont()}
html, body { height: 100%; margin: 0; overflow: hidden; background: transparent }</style>
</head><body><script>${script}</script></body></html>`;
};
