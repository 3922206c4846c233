const LANGUAGES = ['ar', 'ckb', 'dv', 'fa', 'he', 'iw', 'ps', 'sd', 'ug', 'ur', 'yi'];

/** Whether the language of a tag such as "ar" or "ar-EG" is written from right to left. */
export const isRightToLeft = (languageTag: string): boolean =>
  LANGUAGES.includes(languageTag.split('-', 1)[0]!.toLowerCase());
