/*
 * Checks the tag that the phones' variant gives: Chinese in the traditional script becomes "zh-TW"
 * whatever the region, while other tags pass unchanged.
 */
import { getLocales } from 'expo-localization';
import { expect, it, vi } from 'vitest';

vi.mock('expo-localization', () => ({ getLocales: vi.fn() }));

it.each([
  ['zh-Hant-GB', 'zh-TW'],
  ['zh-Hans-GB', 'zh-Hans-GB'],
  ['es-419', 'es-419'],
])('a phone whose language is %s has %s', async (languageTag, expected) => {
  const [languageCode] = languageTag.split('-');
  vi.mocked(getLocales).mockReturnValue([{ languageTag, languageCode }] as never);
  // The ending ".ts" names the phones' variant itself, which then reads the mocked getLocales.
  const { deviceLocales } = await vi.importActual<typeof import('./deviceLocales')>('./deviceLocales.ts');
  expect(deviceLocales.getFirst()).toMatchObject({ languageTag: expected, languageCode });
});
