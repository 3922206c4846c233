import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { buildEnvironment } from '../environments/buildEnvironment.ts';
import { renderPage } from './buildWeb.ts';

const root = join(import.meta.dirname, '..');
const read = (file: string) => readFileSync(join(root, file), 'utf8');

/** Keys that their services make for apps, which anybody can take apart. */
const PUBLIC_KEYS = [
  'APPSFLYER_DEV_KEY',
  'DATADOG_CLIENT_TOKEN',
  'LAUNCH_DARKLY_MOBILE_KEY',
  'SEGMENT_WRITE_KEY',
];

/** What only the machine needs that builds the app. */
const OF_BUILD = ['IDENTITY_CHECK_MAVEN_REPOSITORY', 'IDENTITY_CHECK_POD_SOURCES'];

const isSecret = (name: string): boolean =>
  OF_BUILD.includes(name) ||
  (/KEY|PASS|SECRET|TOKEN|USER|CREDENTIAL/.test(name) && !PUBLIC_KEYS.includes(name));

/** Everything that a build can be told, and what else a builder's machine may know. */
const settings = Object.fromEntries(
  [
    ...new Set(
      [
        ...read('environments/buildEnvironment.ts').matchAll(/\b[A-Z][A-Z\d]*_[A-Z\d_]+\b/g),
        ...read('README.md').matchAll(/\b[A-Z][A-Z\d]*_[A-Z\d_]+\b/g),
      ].map(String),
    ),
    'EXPO_TOKEN',
    'NPM_PASSWORD',
  ]
    .filter((name) => !/^(GOOGLE_SERVICES|OTA_UPDATES)/.test(name))
    .map((name) => [name, `value-of-${name}-`]),
);
Object.assign(settings, {
  APP_ENV: 'prod',
  APP_BUILD_NUMBER: '47',
  GOOGLE_IOS_CLIENT_ID: '7-phones.apps.googleusercontent.com',
});

/** As the phones' builds write it into the apps. */
const readPhoneConfig = (): string =>
  execFileSync(
    process.execPath,
    ['--print', "JSON.stringify(require('expo/config').getConfig('.', { isPublicConfig: true }).exp)"],
    { cwd: root, env: { ...process.env, ...settings }, encoding: 'utf8' },
  );

it.each([
  ["browser's page", () => renderPage(read('scripts/page.html'), buildEnvironment('prod', { settings }))],
  ["phones' apps", readPhoneConfig],
])('nothing secret is in a production build: the %s', (_, build) => {
  const text = build();
  const names = Object.keys(settings).filter((name) => text.includes(`value-of-${name}-`));
  expect(names).toEqual(expect.arrayContaining(PUBLIC_KEYS));
  expect(names.filter(isSecret)).toEqual([]);
});
