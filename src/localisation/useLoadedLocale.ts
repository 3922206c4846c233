import { useEffect, useRef } from 'react';
import { DEFAULT_LOCALE, type ResolvedLocale } from './getPreferredLocale';
import { getMessages, loadLanguage } from './languageData';
import { findAppLocale } from './logic/localeCodes';

/** The chosen language once its texts are there. Until a browser has fetched them, the one before it stays. */
export const useLoadedLocale = (chosen: ResolvedLocale): ResolvedLocale => {
  const shown = useRef(DEFAULT_LOCALE);
  const language = findAppLocale(chosen.languageTag) ?? 'en';
  if (getMessages(language)) shown.current = chosen;
  useEffect(() => {
    loadLanguage(language);
  }, [language]);
  return shown.current;
};
