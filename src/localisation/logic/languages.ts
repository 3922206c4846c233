import { isRightToLeft } from '#/platform/language/isRightToLeft';
import type { AppLocale } from './localeCodes';

/** A language that can be chosen. One that comes from the device may have any tag. */
export type LanguageOption = { languageTag: string; isRTL: boolean; languageName: string };

/** The languages by their own names, in the order of every list. */
export const LANGUAGES = {
  english: 'English',
  spanish: 'Español',
  simplifiedChinese: '简体中文',
  traditionalChinese: '繁体中文',
  vietnamese: 'Tiếng Việt',
  arabic: 'العربية',
  thai: 'ไทย',
  italian: 'Italiano',
  deutsch: 'Deutsch',
  spanishLatam: 'Español (LATAM)',
  portuguese: 'Português',
  mongolian: 'Монгол',
} as const;

type Language = keyof typeof LANGUAGES;
export type LanguageName = (typeof LANGUAGES)[Language];

const TAGS: Readonly<Record<Language, AppLocale>> = {
  english: 'en',
  spanish: 'es-ES',
  simplifiedChinese: 'zh',
  traditionalChinese: 'zh-TW',
  vietnamese: 'vi',
  arabic: 'ar',
  thai: 'th',
  italian: 'it',
  deutsch: 'de',
  spanishLatam: 'es',
  portuguese: 'pt-BR',
  mongolian: 'mn',
};

const options = Object.entries(LANGUAGES).map(([key, languageName]): LanguageOption => {
  const languageTag = TAGS[key as Language];
  return { languageTag, isRTL: isRightToLeft(languageTag), languageName };
});

/** What is stored when a language is chosen, by the name that the user picks. */
export const languageListData = Object.fromEntries(
  options.map((option) => [option.languageName, option]),
) as Readonly<Record<LanguageName, LanguageOption>>;

/** The name of the language with exactly this tag. Any other tag reads as English. */
export const langCodeToLanguageName = (languageTag: string): LanguageName =>
  (options.find((option) => option.languageTag === languageTag)?.languageName as LanguageName | undefined) ??
  LANGUAGES.english;

/** The height of one row of a language list. */
export const LOCALISATION_LIST_ITEM_HEIGHT = 20;
