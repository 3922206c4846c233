import regions from '../../src/platform/language/regionNames.json' with { type: 'json' };

/** Nobody lives there, or nobody who could have a post address. */
const EMPTY = ['AQ', 'BV', 'CP', 'GS', 'HM', 'TF', 'UM'];

/** Where most of the broker's clients live. */
export const PREFERRED_COUNTRIES = ['ZA', 'GB', 'AE', 'DE'];

const codes = regions.codes.split(' ');
const names: Readonly<Record<string, string>> = regions.names;

export const COUNTRIES: readonly string[] = codes.filter((code) => !EMPTY.includes(code));

export const isCountry = (code: unknown): code is string => COUNTRIES.includes(code as string);

/** The names of all countries by their codes, in the language of a header such as "de-AT, en;q=0.5". */
export const nameCountries = (acceptedLanguage = 'en'): Record<string, string> => {
  const [tag = ''] = acceptedLanguage.split(/[,;]/);
  const list = (names[tag] ?? names[tag.split('-')[0]!] ?? regions.names.en).split('|');
  return Object.fromEntries(COUNTRIES.map((code) => [code, list[codes.indexOf(code)]!]));
};
