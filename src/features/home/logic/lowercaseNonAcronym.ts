const ACRONYM = /\p{Lu}{2}/u;

/** A name as it stands within a sentence. German writes its nouns with a capital there too. */
export const lowercaseNonAcronym = (name: string, locale: string): string =>
  ACRONYM.test(name) || locale.startsWith('de') ? name : name.toLocaleLowerCase(locale);
