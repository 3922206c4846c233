import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

const src = join(import.meta.dirname, '../..');

const OF_DEVICE = [
  'biometrics-store', // Phones only, and reset by a log-out.
  'chart-settings-store',
  'default', // A guest's own.
  'delivered-translations',
  'device',
  'flag-sdk', // By a hash of whom it asks for.
  'kelvo-config-store',
  'last-session', // Only that one was lost.
  'localisation-store',
  'log-ins', // By random names, without their tokens.
  'logger-store',
  'min-version',
  'mock-api-store',
  'notification-settings-store', // Left behind by earlier versions, and deleted.
  'segment-store', // Only while it names no user.
  'test-user-store',
  'theme-store',
  'tracking-store',
  'trading-settings-store', // Left behind, too.
  'trending-filters-store', // Left behind, too.
];

const KEYS_IN_DEVICE = [
  "'analytics-installation'",
  "'economic-calendar-visit'",
  "'is-native-dialog-exhausted'",
  "'onboarding-translations'",
  "'ota-update-viewed-modal'",
  "'private-mode'", // The last choice, by whomever.
  "'prompt-seen-count'",
  "'smart-app-rating-triggered-at'",
  'EDUCATION_KEY',
];

/** The next person at a browser finds all of these. What says something about a user belongs into `userStore`. */
it("only what is known to be no user's own outlives a session", () => {
  const code = globSync('**/*.{ts,tsx}', { cwd: src })
    .filter((file) => !file.includes('.test.') && !file.startsWith('platform/storage/'))
    .map((file) => readFileSync(join(src, file), 'utf8'))
    .join('\n');
  const findAll = (pattern: RegExp) =>
    [...new Set([...code.matchAll(pattern)].map(([, name]) => name!))].sort();

  expect(findAll(/\bopen(?:KeyValueStore|Lazily)\(\s*'?([^',)]+)(?!.*openSessionStore\))/g)).toEqual(
    OF_DEVICE,
  );
  const device = String.raw`(?:this\.device(?:Records|LevelMmkv)|openKeyValueStore\('device'\))`;
  expect(findAll(new RegExp(String.raw`instance: ${device},\s*key: ([^\s,}]+)`, 'g'))).toEqual(
    KEYS_IN_DEVICE,
  );
});
