import regions from './regionNames.json';

const codes = regions.codes.split(' ');
const names = new Map(Object.entries(regions.names));

/**
 * The name of a country or region, as in "GB", in a language; absent when the code names none. The phones' engine
 * has no such names, so they come with the app, from the Unicode CLDR.
 */
export const getRegionName = (code: string, languageTag: string): string | undefined => {
  const list = names.get(languageTag) ?? names.get(languageTag.split('-', 1)[0]!) ?? regions.names.en;
  return list.split('|')[codes.indexOf(code)];
};
