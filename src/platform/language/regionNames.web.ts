let names: Intl.DisplayNames | undefined;
let namesLanguage: string | undefined;

/** The name of a country or region, as in "GB", in a language; absent when the code names none. */
export const getRegionName = (code: string, languageTag: string): string | undefined => {
  if (!names || namesLanguage !== languageTag) {
    names = new Intl.DisplayNames([languageTag, 'en'], { type: 'region', fallback: 'none' });
    namesLanguage = languageTag;
  }
  return names.of(code);
};
