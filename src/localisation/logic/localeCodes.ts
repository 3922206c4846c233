/** The languages of the app. The first one stands in wherever another lacks something. */
export const appSupportedLocales = [
  'en',
  'es',
  'es-ES',
  'pt-BR',
  'zh-TW',
  'zh',
  'ar',
  'de',
  'it',
  'th',
  'vi',
  'mn',
] as const;

export type AppLocale = (typeof appSupportedLocales)[number];

export const isSupportedAppLocale = (languageTag: string): languageTag is AppLocale =>
  (appSupportedLocales as readonly string[]).includes(languageTag);

/** Kinds of Spanish that share the texts of Spain. */
const SPANISH_OF_SPAIN = ['es-ES', 'es-PH', 'es-CE', 'es-IC', 'es-US'] as const;

/** What a device's language is compared with, in this order, while the newer choice of languages is off. */
export const BASE_LOCALE_CODES = ['en', 'es', ...SPANISH_OF_SPAIN, 'pt-BR', 'zh-TW', 'zh'] as const;

/** Every code that has texts. */
export const LOCALE_MAP_CODES = [
  'ar',
  'de',
  'en',
  'es',
  ...SPANISH_OF_SPAIN,
  'it',
  'pt-BR',
  'th',
  'vi',
  'zh-TW',
  'zh',
  'mn',
] as const;

/** The language whose texts a code has. */
export const findAppLocale = (code: string): AppLocale | undefined => {
  if ((SPANISH_OF_SPAIN as readonly string[]).includes(code)) return 'es-ES';
  return isSupportedAppLocale(code) ? code : undefined;
};
