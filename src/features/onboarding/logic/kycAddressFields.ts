/** The ids of the fields that are typed by hand. */
const MANUAL_RESIDENTIAL_ADDRESS_FIELD_IDS = [
  'buildingNumber',
  'plotNo',
  'streetName',
  'streetNumber',
  'address2',
  'addressAdditionalInfo',
  'city',
  'postcode',
] as const;

/** An address as the user has typed it, by the ids of the fields. */
export type KycResidentialAddress = Partial<
  Record<(typeof MANUAL_RESIDENTIAL_ADDRESS_FIELD_IDS)[number], string>
> & {
  /** The line that the user chose from the search, or the one that the parts make. */
  address?: string;
  /** The id of the chosen state. */
  state?: string;
};

export const ADDRESS_SEARCH_FIELD_ID = 'addressSearch';

/** What an address has at least, where the client area does not say what it needs. Not all have a number or postcode. */
export const LEAST_ADDRESS_FIELD_IDS: readonly string[] = ['streetName', 'city'];

/** Where the client area's name of a field differs from the app's. */
const UI_IDS: Readonly<Record<string, string>> = { address: ADDRESS_SEARCH_FIELD_ID, zipCode: 'postcode' };

const STREET = ['buildingNumber', 'plotNo', 'streetNumber', 'streetName'];
const STREET_NAME_FIRST = ['buildingNumber', 'plotNo', 'streetName', 'streetNumber'];
const DETAILS = ['address', 'address2', 'addressAdditionalInfo'];

/** The client area's names of the parts of an address, in the order that the country is used to. */
export const getAddressKeys = (countryIso2: string, licence: string): readonly string[] => {
  const country = countryIso2.trim().toUpperCase();
  if (['DE', 'AT'].includes(country) || licence.trim().toLowerCase() === 'dfsa') {
    return [...STREET_NAME_FIRST, ...DETAILS, 'city', 'zipCode', 'state'];
  }
  if (country === 'CN') return ['state', 'zipCode', 'city', ...STREET, ...DETAILS];
  return [...STREET, ...DETAILS, 'city', 'zipCode', 'state'];
};

export const apiKeyToUiId = (apiKey: string): string => UI_IDS[apiKey] ?? apiKey;

/** Whether it is the address step that asks for it. */
export const isKnownResidentialAddressFieldId = (fieldId: string): boolean =>
  [ADDRESS_SEARCH_FIELD_ID, 'state', ...MANUAL_RESIDENTIAL_ADDRESS_FIELD_IDS].includes(fieldId);
