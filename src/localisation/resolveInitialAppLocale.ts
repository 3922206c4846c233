/*
 * Asks `getPreferredLocale` with the current flags and the selected language, then narrows its
 * answer to a supported language.
 */
import { getPreferredLocale } from './getPreferredLocale';
import { localisationState } from './localisationState';
import { type AppLocale, isSupportedAppLocale } from './logic/localeCodes';
import { readLocalisationFlags } from './readLocalisationFlags';

/** The language in which the app starts. */
export const resolveInitialAppLocale = (): AppLocale => {
  const { locale } = getPreferredLocale(...readLocalisationFlags(), localisationState.selectedLang);
  // The tag must match exactly: 'de' passes, 'de-AT' gives 'en'.
  return isSupportedAppLocale(locale.languageTag) ? locale.languageTag : 'en';
};
