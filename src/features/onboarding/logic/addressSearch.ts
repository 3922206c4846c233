import { apiKeyToUiId, type KycResidentialAddress } from './kycAddressFields';
import type { KycAnswerOption } from './kycFields';

/** Where addresses can be searched, and how the search names the country. */
const SEARCHED_COUNTRIES: Readonly<Record<string, string>> = {
  AR: 'ARG',
  AU: 'AUS',
  BD: 'BGD',
  BE: 'BEL',
  BR: 'BRA',
  CL: 'CHL',
  DE: 'DEU',
  DK: 'DNK',
  ES: 'ESP',
  FR: 'FRA',
  GB: 'GBR',
  GT: 'GTM',
  ID: 'IDN',
  IN: 'IND',
  IT: 'ITA',
  MA: 'MAR',
  MX: 'MEX',
  MY: 'MYS',
  NL: 'NLD',
  NO: 'NOR',
  PH: 'PHL',
  RU: 'RUS',
  SE: 'SWE',
  SG: 'SGP',
  UK: 'GBR',
  VE: 'VEN',
};

export const getSearchedCountry = (iso2: string): string | undefined =>
  SEARCHED_COUNTRIES[iso2.trim().toUpperCase()];

/** The parts of an address, by the ids of the form's fields. */
export type FoundAddress = Readonly<Record<string, string>>;

/** Fails when there is nothing to fill in. */
export const readFoundAddress = (reply: unknown): FoundAddress => {
  const parts = Object.entries(reply ?? {}).filter(
    (entry): entry is [string, string] => typeof entry[1] === 'string' && entry[1].trim() !== '',
  );
  if (parts.length === 0) throw new Error('The address has no parts');
  return Object.fromEntries(parts.map(([key, text]) => [apiKeyToUiId(key), text.trim()]));
};

const simplify = (text: string): string => text.trim().replace(/\s+/g, ' ').toLowerCase();

/** The search may name a state by its id or by its title. */
export const findState = (text: string, states: readonly KycAnswerOption[]): KycAnswerOption | undefined =>
  states.find(({ id }) => simplify(id) === simplify(text)) ??
  states.find(({ title }) => simplify(title) === simplify(text));

/** The parts of an address in one line. */
export const joinAddressLine = ({
  buildingNumber,
  streetNumber,
  streetName,
}: KycResidentialAddress): string =>
  [buildingNumber, streetNumber, streetName]
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(' ');
