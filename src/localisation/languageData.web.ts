import type { Locale } from 'date-fns';
import { observable, runInAction } from 'mobx';
import { loadPersistently, reportLoss } from '#/platform/loading/loadPersistently';
import { language as en } from './languages/en';
import type { AppLocale } from './logic/localeCodes';
import type { Messages } from './logic/messageTypes';

type Language = { messages: Messages; dateLocale: Locale };

/** The first page brings English along. The others come when they are chosen. */
const IMPORTS: Readonly<Record<Exclude<AppLocale, 'en'>, () => Promise<{ language: Language }>>> = {
  ar: () => import('./languages/ar'),
  de: () => import('./languages/de'),
  es: () => import('./languages/es'),
  'es-ES': () => import('./languages/es-ES'),
  it: () => import('./languages/it'),
  mn: () => import('./languages/mn'),
  'pt-BR': () => import('./languages/pt-BR'),
  th: () => import('./languages/th'),
  vi: () => import('./languages/vi'),
  zh: () => import('./languages/zh'),
  'zh-TW': () => import('./languages/zh-TW'),
};

const languages = observable.map<AppLocale, Language>([['en', en]], { deep: false });
const loads = new Map<AppLocale, Promise<void>>();

/** The texts of a language; nothing while they have yet to be fetched. Observable. */
export const getMessages = (language: AppLocale): Messages | undefined => languages.get(language)?.messages;

/** The key is the code without its dash, as in "ptBR". */
export const getDateLocale = (key: string): Locale | undefined =>
  [...languages.values()].find(({ dateLocale }) => dateLocale.code.replace('-', '') === key)?.dateLocale;

const load = async (name: Exclude<AppLocale, 'en'>): Promise<void> => {
  const { language } = await loadPersistently(IMPORTS[name], reportLoss);
  runInAction(() => languages.set(name, language));
};

/** Fetches a language once. Without a network it comes as soon as there is one. */
export const loadLanguage = async (language: AppLocale): Promise<void> => {
  if (language === 'en') return;
  if (!loads.has(language)) loads.set(language, load(language));
  await loads.get(language);
};
