import { afterEach, expect, it, vi } from 'vitest';
import { booleanEnv } from '#/network/config/booleanEnv';
import { deviceLocales } from '#/platform/language/deviceLocales';
import { getPreferredLocale } from './getPreferredLocale';
import { langCodeToLanguageName, languageListData } from './logic/languages';

afterEach(() => {
  vi.restoreAllMocks();
  booleanEnv.localisationEnabled = true;
});

const setDevice = (languageTag: string) =>
  vi.spyOn(deviceLocales, 'getFirst').mockReturnValue({
    languageTag,
    languageCode: languageTag.split('-')[0]!,
    isRTL: languageTag.startsWith('ar'),
  });

type Flags = readonly [boolean, boolean, boolean];
const NEWER: Flags = [true, true, true];
const OLDER: Flags = [true, true, false];
const OLDEST: Flags = [true, false, false];
const OFF: Flags = [false, true, true];

it.each([
  ['en-AU', NEWER, undefined, 'en'],
  ['es-US', NEWER, undefined, 'es'],
  ['es-US', OLDER, undefined, 'es-US'],
  ['fr-FR', NEWER, undefined, 'en'],
  ['pt-PT', NEWER, undefined, 'en'],
  ['zh-HK', OLDEST, undefined, 'zh'],
  ['ar-EG', NEWER, undefined, 'ar'],
  ['ar-EG', OLDEST, undefined, 'en'],
  ['ar-EG', NEWER, 'English', 'en'],
  ['ar-EG', OLDER, 'English', 'ar'],
  ['de-DE', OFF, undefined, 'en'],
  ['en-GB', OFF, 'Deutsch', 'de'],
] as const)(
  'a device in %s with the flags %j and the choice %s shows %s',
  (device, flags, choice, expected) => {
    setDevice(device);
    const { locale } = getPreferredLocale(...flags, choice && languageListData[choice]);
    expect(locale).toEqual({ languageTag: expected, isRTL: expected === 'ar' });
  },
);

it('follows a choice also in a build without other languages, and no choice that it has no texts for', () => {
  booleanEnv.localisationEnabled = false;
  expect(getPreferredLocale(...NEWER, languageListData.Deutsch)).toEqual({
    langCodes: ['en'],
    locale: { languageTag: 'de', isRTL: false },
  });
  expect(getPreferredLocale(...NEWER, { languageTag: 'fr', isRTL: false }).locale.languageTag).toBe('en');
});

it.each([
  ['es', 'Español (LATAM)'],
  ['es-ES', 'Español'],
  ['zh-HK', 'English'],
])('%s is called %s', (tag, name) => expect(langCodeToLanguageName(tag)).toBe(name));
