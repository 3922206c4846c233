import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { LOGO, SPLASH } from '../assets/logo.ts';
import { launchBrowser } from '../test/startApp.ts';

/** Draws the pictures that the phones want of the app, anew after each change of the logo. */

type Shape = { d: string; fill: string };

const FOLDER = join(import.meta.dirname, '../assets/app-icons');
/** The sign before the name. */
const MARK = { width: 46, height: 40, shapes: LOGO.shapes.slice(0, 2) };

const inWhite = (shapes: Shape[]): Shape[] => shapes.map(({ d }) => ({ d, fill: '#FFFFFF' }));

const drawPaths = (shapes: Shape[]): string =>
  shapes.map(({ d, fill }) => `<path d="${d}" fill="${fill}"/>`).join('');

/** In the middle of a square of 100, as wide as it is told. */
const drawInMiddle = (picture: { width: number; height: number; shapes: Shape[] }, width: number): string => {
  const scale = width / picture.width;
  const top = 50 - (picture.height * scale) / 2;
  return `<g transform="translate(${50 - width / 2} ${top}) scale(${scale})">${drawPaths(picture.shapes)}</g>`;
};

const splashScale = 100 / SPLASH.width;
const ground = `<rect width="100" height="100" fill="${SPLASH.ground}"/>
  <g transform="translate(0 ${100 - SPLASH.height * splashScale}) scale(${splashScale})">
    ${drawPaths(SPLASH.shapes)}
  </g>`;

const PICTURES = {
  // Without a transparent spot, or the store refuses it.
  icon: { size: 1024, drawing: ground + drawInMiddle(MARK, 62) },
  // Android cuts these into any form. What lies within the middle two thirds stays.
  'adaptive-icon': { size: 432, drawing: drawInMiddle(MARK, 44) },
  'monochrome-icon': { size: 432, drawing: drawInMiddle({ ...MARK, shapes: inWhite(MARK.shapes) }, 44) },
  notification: { size: 96, drawing: drawInMiddle({ ...MARK, shapes: inWhite(MARK.shapes) }, 92) },
  splash: { size: 801, drawing: drawInMiddle(LOGO, 100) },
};

/** Android's own format for such a drawing, of which it shows the middle two thirds too. */
const androidSplash = `<vector xmlns:android="http://schemas.android.com/apk/res/android"
  android:width="288dp" android:height="288dp" android:viewportWidth="100" android:viewportHeight="100">
  <group android:translateX="${50 - MARK.width / 2}" android:translateY="${50 - MARK.height / 2}">
${MARK.shapes.map(({ d, fill }) => `    <path android:fillColor="${fill}" android:pathData="${d}"/>`).join('\n')}
  </group>
</vector>
`;

const browser = await launchBrowser();
try {
  const page = await browser.newPage();
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(join(FOLDER, 'splash.xml'), androidSplash);
  for (const [name, { size, drawing }] of Object.entries(PICTURES)) {
    await page.setViewportSize({ width: size, height: size });
    await page.setContent(
      `<body style="margin:0"><svg viewBox="0 0 100 100" width="${size}" height="${size}">${drawing}</svg>`,
    );
    writeFileSync(join(FOLDER, `${name}.png`), await page.screenshot({ omitBackground: true }));
  }
} finally {
  await browser.close();
}
