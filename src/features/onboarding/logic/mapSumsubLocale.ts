/** The languages of which the identity provider has more than one kind. */
const REGIONAL = ['pt-BR', 'zh-TW'];

/** The app's language, as the identity provider calls it. */
export const mapSumsubLocale = (locale: string): string =>
  (REGIONAL.includes(locale) ? locale : locale.split('-')[0]!).toLowerCase();
