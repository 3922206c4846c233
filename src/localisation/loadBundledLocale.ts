import { getMessages } from './languageData';
import { findAppLocale } from './logic/localeCodes';
import type { Messages } from './logic/messageTypes';

/** The built-in messages of a language. A browser has none until it has fetched them. */
export const loadBundledLocale = (languageTag: string): Messages => {
  const language = findAppLocale(languageTag);
  if (!language) throw new Error(`[locales] Unsupported language: ${languageTag}`);
  return getMessages(language) ?? {};
};
