const PHRASE_LOCALES: Readonly<Record<string, string>> = { es: 'es-419', 'es-ES': 'es' };

/** The name that the delivery service of translations has for a language. */
export const toPhraseLocale = (languageTag: string): string => PHRASE_LOCALES[languageTag] ?? languageTag;
