/*
 * Turns a language tag into the key of a date-fns locale and looks it up, with a warning and
 * Australian English where none is found.
 */
import type { Locale } from 'date-fns';
import { logger } from '#/logging/logger';
import { getDateLocale } from './languageData';

const toKey = (languageTag: string): string => {
  const key = languageTag.replaceAll('-', '');
  if (key === 'en') return 'enAU';
  if (key === 'zh') return 'zhCN';
  // 'es-ES' and 'es' share one locale, while 'pt-BR' becomes 'ptBR'.
  return key.startsWith('es') ? 'es' : key;
};

/** How dates are written in a language. */
export const resolveDateFnsLocale = (languageTag: string): Locale => {
  const locale = getDateLocale(toKey(languageTag));
  if (!locale) logger.warn(`[AppLocaleStore] There is no date locale for "${languageTag}"`);
  return locale ?? getDateLocale('enAU')!;
};
