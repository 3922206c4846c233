/**
 * Judges postcodes by two-letter country code. A table holds the patterns of some countries, one
 * list names those without postcodes, and a loose pattern takes the rest.
 */
const FOUR_DIGITS = /^\d{4}$/;
const FIVE_DIGITS = /^\d{5}$/;
const SIX_DIGITS = /^\d{6}$/;
/**
 * The space is optional: both "123 45" and "12345" pass.
 */
const THREE_AND_TWO = /^\d{3} ?\d{2}$/;

/** Countries that are not listed take any. */
const PATTERNS: Readonly<Record<string, RegExp>> = {
  AT: FOUR_DIGITS,
  AU: FOUR_DIGITS,
  BE: FOUR_DIGITS,
  BR: /^\d{5}-?\d{3}$/,
  CA: /^[A-Z]\d[A-Z] ?\d[A-Z]\d$/i,
  CH: FOUR_DIGITS,
  CN: SIX_DIGITS,
  CY: FOUR_DIGITS,
  CZ: THREE_AND_TWO,
  DE: FIVE_DIGITS,
  DK: FOUR_DIGITS,
  EG: FIVE_DIGITS,
  ES: FIVE_DIGITS,
  FR: FIVE_DIGITS,
  GB: /^[A-Z]{1,2}\d[A-Z\d]? ?\d[A-Z]{2}$/i,
  GR: THREE_AND_TWO,
  IN: /^[1-9]\d{2} ?\d{3}$/,
  IT: FIVE_DIGITS,
  MX: FIVE_DIGITS,
  MY: FIVE_DIGITS,
  NL: /^\d{4} ?[A-Z]{2}$/i,
  NO: FOUR_DIGITS,
  PL: /^\d{2}-?\d{3}$/,
  PT: /^\d{4}-?\d{3}$/,
  SE: THREE_AND_TWO,
  SG: SIX_DIGITS,
  TH: FIVE_DIGITS,
  US: /^\d{5}(-\d{4})?$/,
  ZA: FOUR_DIGITS,
};

const WITHOUT = [
  'AE',
  'AO',
  'BO',
  'BS',
  'BW',
  'BZ',
  'CM',
  'FJ',
  'GH',
  'HK',
  'MO',
  'MW',
  'QA',
  'RW',
  'UG',
  'YE',
  'ZW',
];

/** Many do without a postcode and a house number there, and have a name for the house. */
const WITH_NAMED_HOUSES = ['IE'];

export const hasNamedHouses = (country: string): boolean => WITH_NAMED_HOUSES.includes(country);

export const hasPostcodes = (country: string): boolean => !WITHOUT.includes(country);

/**
 * The text is neither trimmed nor changed. The empty one is settled first: it passes for AE and
 * IE, and fails for DE.
 */
export const isPostcode = (text: string, country: string): boolean => {
  if (text === '') return !hasPostcodes(country) || hasNamedHouses(country);
  // Where there are no postcodes, any text fails. IE has no pattern, so it gets the loose one: two
  // to twelve characters, the first a letter or digit.
  return hasPostcodes(country) && (PATTERNS[country] ?? /^[\p{L}\d][\p{L}\d -]{1,11}$/u).test(text);
};
