import { booleanEnv } from '#/network/config/booleanEnv';
import { deviceLocales } from '#/platform/language/deviceLocales';
import type { LanguageOption } from './logic/languages';
import {
  appSupportedLocales,
  BASE_LOCALE_CODES,
  isSupportedAppLocale,
  LOCALE_MAP_CODES,
} from './logic/localeCodes';

export type ResolvedLocale = { languageTag: string; isRTL: boolean };
export type PreferredLocaleResult = { langCodes: string[]; locale: ResolvedLocale };

export const DEFAULT_LOCALE: ResolvedLocale = { languageTag: 'en', isRTL: false };

const findDeviceLocale = (candidates: readonly string[]): ResolvedLocale => {
  const { languageTag, languageCode, isRTL } = deviceLocales.getFirst();
  const match = [languageTag, languageCode].find((code) => candidates.includes(code));
  return match ? { languageTag: match, isRTL } : DEFAULT_LOCALE;
};

/**
 * The language to show: the one that was chosen in the app, or the device's where there are texts in it. The first
 * three arguments are the flags for translation as such, for the older and for the newer choice of languages.
 */
export const getPreferredLocale = (
  localisationOn: boolean,
  newTranslationOn: boolean,
  appLocalisationOn: boolean,
  selectedLang?: Pick<LanguageOption, 'languageTag' | 'isRTL'>,
  localeSwitches: Readonly<Record<string, boolean>> = {},
): PreferredLocaleResult => {
  const olderCodes = newTranslationOn ? LOCALE_MAP_CODES : BASE_LOCALE_CODES;
  const newerCodes = appSupportedLocales.filter((code) => localeSwitches[code] !== false);
  const isTranslated = booleanEnv.localisationEnabled && localisationOn;
  const langCodes: string[] = isTranslated ? [...(appLocalisationOn ? newerCodes : olderCodes)] : ['en'];
  const isChosen = appLocalisationOn && selectedLang && isSupportedAppLocale(selectedLang.languageTag);
  const locale = isChosen
    ? { languageTag: selectedLang.languageTag, isRTL: selectedLang.isRTL }
    : findDeviceLocale(langCodes);
  return { langCodes, locale };
};
