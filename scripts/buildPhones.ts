import { readdirSync, utimesSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import { exportApp } from './exportApp.ts';
import { isNewerThan } from './isNewerThan.ts';
import { writePackagedPages } from './writePackagedPages.ts';

const root = fileURLToPath(new URL('..', import.meta.url));

/** Where the phones' apps lie. */
const PHONE_BUILD = join(root, 'dist/phones');

/** The folder in which the apps find their packaged pages. An iPhone's app is a folder with such a name. */
export const PHONE_PAGES = join(PHONE_BUILD, 'Pages.app');

/** Written last: where it is, the build is complete. */
const MARK = join(PHONE_BUILD, 'built');

const SOURCES = [
  'index.ts',
  'src',
  'assets',
  'environments',
  'scripts/buildPhones.ts',
  'scripts/exportApp.ts',
  'app.config.ts',
  'babel.config.cjs',
  'metro.config.cjs',
  'package-lock.json',
];

/** The script that a phone of this platform runs. */
export const findPhoneBundle = (platform: 'android' | 'ios'): string => {
  const folder = join(PHONE_BUILD, '_expo/static/js', platform);
  return join(folder, readdirSync(folder).find((file) => file.endsWith('.js'))!);
};

/**
 * Builds the apps for both phones, unless the last ones are still good. They are those of a developer's build: only
 * these say what React and the native libraries have to warn of.
 */
export const buildPhones = async (): Promise<void> => {
  if (isNewerThan(MARK, SOURCES)) return;
  const startedAt = new Date();
  await exportApp([
    ...['--platform', 'android', '--platform', 'ios', '--output-dir', relative(root, PHONE_BUILD)],
    ...['--dev', '--no-minify', '--no-bytecode'],
  ]);
  await writePackagedPages(PHONE_PAGES);
  writeFileSync(MARK, '');
  // What changed during the build may not be in it.
  utimesSync(MARK, startedAt, startedAt);
};
