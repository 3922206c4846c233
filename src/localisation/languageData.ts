import type { Locale } from 'date-fns';
import { fr } from 'date-fns/locale/fr';
import { pl } from 'date-fns/locale/pl';
import { tr } from 'date-fns/locale/tr';
import { language as ar } from './languages/ar';
import { language as de } from './languages/de';
import { language as en } from './languages/en';
import { language as es } from './languages/es';
import { language as esES } from './languages/es-ES';
import { language as it } from './languages/it';
import { language as mn } from './languages/mn';
import { language as ptBR } from './languages/pt-BR';
import { language as th } from './languages/th';
import { language as vi } from './languages/vi';
import { language as zh } from './languages/zh';
import { language as zhTW } from './languages/zh-TW';
import type { AppLocale } from './logic/localeCodes';
import type { Messages } from './logic/messageTypes';

type Language = { messages: Messages; dateLocale: Locale };

// Functions, because phones evaluate a module where its named import is first used.

const LANGUAGES: Readonly<Record<AppLocale, () => Language>> = {
  ar: () => ar,
  de: () => de,
  en: () => en,
  es: () => es,
  'es-ES': () => esES,
  it: () => it,
  mn: () => mn,
  'pt-BR': () => ptBR,
  th: () => th,
  vi: () => vi,
  zh: () => zh,
  'zh-TW': () => zhTW,
};

const DATE_LOCALES: Readonly<Record<string, () => Locale>> = {
  enAU: () => en.dateLocale,
  ar: () => ar.dateLocale,
  de: () => de.dateLocale,
  es: () => es.dateLocale,
  fr: () => fr,
  it: () => it.dateLocale,
  pl: () => pl,
  ptBR: () => ptBR.dateLocale,
  th: () => th.dateLocale,
  tr: () => tr,
  vi: () => vi.dateLocale,
  zhTW: () => zhTW.dateLocale,
  zhCN: () => zh.dateLocale,
  mn: () => mn.dateLocale,
};

/** The texts of a language; nothing while a browser has yet to fetch them. */
export const getMessages = (language: AppLocale): Messages | undefined => LANGUAGES[language]().messages;

export const getDateLocale = (key: string): Locale | undefined => DATE_LOCALES[key]?.();

/** Phones have every language from the start. */
export const loadLanguage = async (_language: AppLocale): Promise<void> => {};
