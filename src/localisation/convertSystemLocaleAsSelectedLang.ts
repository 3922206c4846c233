import { deviceLocales } from '#/platform/language/deviceLocales';
import { type LanguageOption, langCodeToLanguageName } from './logic/languages';

/** The language of the device, as if it had been chosen in the app. */
export const convertSystemLocaleAsSelectedLang = (): LanguageOption => {
  const { languageCode, isRTL } = deviceLocales.getFirst();
  return { languageTag: languageCode, isRTL, languageName: langCodeToLanguageName(languageCode) };
};
