import { existsSync, readdirSync, readFileSync, utimesSync, writeFileSync } from 'node:fs';
import { join, parse, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import appConfig from '../app.config.ts';
import { LOGO, SPLASH } from '../assets/logo.ts';
import { type BuildEnvironment, buildEnvironment } from '../environments/buildEnvironment.ts';
import { SCRIPT_LIST, type ScriptList } from './arrangeScripts.ts';
import { compressFile } from './compressFile.ts';
import { copyFonts } from './copyFonts.ts';
import { exportApp } from './exportApp.ts';
import { isNewerThan } from './isNewerThan.ts';
import { listEarlyRequests } from './listEarlyRequests.ts';
import { prepareFirstScript, prepareScript } from './prepareFirstScript.ts';
import { PACKAGED_PAGES, writePackagedPages } from './writePackagedPages.ts';

const root = fileURLToPath(new URL('..', import.meta.url));

/** Where the browser's build of the app lies. Builds that run side by side each name a place of their own. */
export const WEB_BUILD = join(root, 'dist', process.env.WEB_BUILD_NAME ?? 'web');

/** The page before its settings are in it. It is written last, so where it is, the build is complete. */
const PAGE_TEMPLATE = 'page.html';

const SOURCES = [
  'index.ts',
  'src',
  'assets',
  'environments',
  'scripts/page.html',
  'scripts/buildWeb.ts',
  'scripts/compressFile.ts',
  'scripts/copyFonts.ts',
  'scripts/hashText.ts',
  'scripts/prepareFirstScript.ts',
  'scripts/arrangeScripts.ts',
  'scripts/buildChartPage.ts',
  'scripts/buildLicencesPage.ts',
  'scripts/writePackagedPages.ts',
  'app.config.ts',
  'babel.config.cjs',
  'metro.config.cjs',
  'package-lock.json',
];

type Picture = { width: number; height: number; shapes: { d: string; fill: string }[] };

const toSvg = ({ width, height, shapes }: Picture, attributes: string): string =>
  `<svg viewBox="0 0 ${width} ${height}" ${attributes}>${shapes
    .map(({ d, fill }) => `<path d="${d}" fill="${fill}"/>`)
    .join('')}</svg>`;

/** What the page says by itself when the app does not start, in each language. */
const readHelpTexts = (): object => {
  const folder = join(root, 'src/localisation/messages');
  const texts = readdirSync(folder).map((file) => {
    const { errorBoundary, kit } = JSON.parse(readFileSync(join(folder, file), 'utf8'));
    return [parse(file).name, { sentence: errorBoundary.notLoaded, button: kit.tryAgain }];
  });
  return Object.fromEntries(texts);
};

/** The page that loads these scripts, still without settings. Its fonts and packaged pages are put into the folder. */
export const composePage = async (folder: string, scripts: ScriptList): Promise<string> => {
  const { files, version } = await writePackagedPages(folder);
  await Promise.all(files.map((file) => compressFile(file, 'quick')));
  return readFileSync(join(root, 'scripts/page.html'), 'utf8')
    .replace('"%SCRIPTS%"', JSON.stringify(scripts))
    .replace('"%HELP%"', () => JSON.stringify(readHelpTexts()))
    .replace('%CHART_PAGE%', `/${PACKAGED_PAGES}/chart.html?v=${version}`)
    .replace('<!-- preload -->', () =>
      scripts.stores.map((script) => `<link rel="preload" as="script" href="${script}" />`).join(''),
    )
    .replace(
      '<!-- splash -->',
      () => toSvg(SPLASH, 'preserveAspectRatio="xMidYMid slice"') + toSvg(LOGO, 'class="logo"'),
    )
    .replace('/* fonts */', () => copyFonts(join(root, 'node_modules'), folder))
    .replaceAll('%NAME%', appConfig.name);
};

const toInlineJson = (value: object): string => JSON.stringify(value).replaceAll('<', '\\u003c');

/** The page with the settings of one deployment in it. */
export const renderPage = (template: string, environment: BuildEnvironment): string => {
  const settings = {
    ...environment,
    APP_VERSION: appConfig.version,
    APP_BUILD_NUMBER: String(appConfig.android?.versionCode),
    APP_BUNDLE_ID: appConfig.android?.package,
  };
  return template
    .replace('"%ENVIRONMENT%"', () => toInlineJson(settings))
    .replace('"%EARLY_REQUESTS%"', () => toInlineJson(listEarlyRequests(settings)));
};

export const readPageTemplate = (build = WEB_BUILD): string =>
  readFileSync(join(build, PAGE_TEMPLATE), 'utf8');

/** What the page loads by itself. Where the scripts stand as the bundler writes them, its own page says it. */
const readScriptList = (): ScriptList => {
  const file = join(WEB_BUILD, SCRIPT_LIST);
  const list: ScriptList | undefined = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined;
  if (list && !list.failure) return list;
  console.warn(
    'The scripts are not arranged for a quick start:',
    list?.failure ?? 'the bundler has no serializer',
  );
  const page = readFileSync(join(WEB_BUILD, 'index.html'), 'utf8');
  const stores = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, script]) => script!);
  if (stores.length === 0) throw new Error('The build has no script');
  return { stores, screens: [], home: [] };
};

/** Prepares every script, and gives those that the page loads, as they lie there now. */
const prepareScripts = async ({ stores, screens, home }: ScriptList): Promise<ScriptList> => {
  const early = [...screens, ...home];
  const later = readdirSync(WEB_BUILD, { recursive: true, encoding: 'utf8' }).filter(
    (file) => file.endsWith('.js') && ![...stores, ...early].includes(`/${file}`),
  );
  const [parts] = await Promise.all([
    Promise.all(stores.map((script) => prepareFirstScript(WEB_BUILD, script))),
    ...early.map((script) => prepareScript(WEB_BUILD, script)),
    ...later.map((file) => compressFile(join(WEB_BUILD, file), 'quick')),
  ]);
  return { stores: parts.flat(), screens, home };
};

const buildPage = async (): Promise<void> => {
  const startedAt = new Date();
  await exportApp(['--platform', 'web', '--output-dir', relative(root, WEB_BUILD)]);
  const template = join(WEB_BUILD, PAGE_TEMPLATE);
  writeFileSync(template, await composePage(WEB_BUILD, await prepareScripts(readScriptList())));
  // What changed during the build may not be in it.
  utimesSync(template, startedAt, startedAt);
};

/** Builds the app for the browser, unless the last build is still good. The settings are always today's. */
export const buildWeb = async (): Promise<void> => {
  if (!isNewerThan(join(WEB_BUILD, PAGE_TEMPLATE), SOURCES)) await buildPage();
  const environment = buildEnvironment(process.env.APP_ENV ?? 'dev', { settings: process.env });
  writeFileSync(join(WEB_BUILD, 'index.html'), renderPage(readPageTemplate(), environment));
};
