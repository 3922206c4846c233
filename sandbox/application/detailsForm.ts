/*
 * Builds the list of fields that ask a resident of a given country about nationality, identity
 * numbers and address. What depends on the residence is settled while the list is built; what
 * depends on an answer, such as the nationality, travels along as a dependency inside the field.
 * The tables of residence numbers, documents and states are also read by judgeDetails, so a change
 * to them alters both the question and its check.
 */
import { nameCountries, PREFERRED_COUNTRIES } from './countries.ts';
import { IDENTIFIER_CHOICES, IDENTIFIERS } from './identifiers.ts';
import { hasNamedHouses, hasPostcodes } from './postcodes.ts';
import states from './states.json' with { type: 'json' };

/**
 * One object shared by all required fields, so it must not be changed in place. Fields that are
 * not required carry an empty list as attr instead.
 */
const REQUIRED = { required: true };

/**
 * A country without an entry gives an empty object, never undefined. Callers count its keys to
 * tell whether a state has to be chosen.
 */
export const listStates = (country: string): Readonly<Record<string, string>> =>
  (states as Record<string, Record<string, string>>)[country] ?? {};

/** Who is checked by a number of the country of residence. */
export const RESIDENCE_NUMBERS: Readonly<Record<string, { key: string; pattern: RegExp }>> = {
  AE: { key: 'corIdNumber', pattern: /^784-?\d{4}-?\d{7}-?\d$/ },
  MY: { key: 'nricNumber', pattern: /^\d{6}-?\d{2}-?\d{4}$/ },
  SG: { key: 'nricNumber', pattern: /^[STFGM]\d{7}[A-Z]$/i },
};

/** Whose documents the client area can look up by itself, and by which of them. */
export const CHECKED_DOCUMENTS: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  AU: { drivingLicence: 'evDrivingLicence', passport: 'evPassport' },
};

/**
 * Keeps the keys and replaces each value. The key is passed as second argument, which the list of
 * documents below uses to name each choice after itself.
 */
const mapValues = <Value, Result>(
  values: Readonly<Record<string, Value>>,
  change: (value: Value, key: string) => Result,
): Record<string, Result> =>
  Object.fromEntries(Object.entries(values).map(([key, value]) => [key, change(value, key)]));

/**
 * The pattern is sent as text with its slashes and flags, for example "/^[A-Z\d]{6,10}$/i", so
 * whoever reads it has to take these apart from the expression.
 */
const matchFormat = (pattern: RegExp) => ({
  type: 'regex',
  options: { pattern: `${pattern}`, message: 'validators.error_format' },
});

/**
 * The first two fields are in every form and depend on the nationality. The rest follows from the
 * residence: AE adds corIdNumber, AU adds evChoice with one field for each document, and ZA adds
 * nothing.
 */
const listIdentifierFields = (residence: string) => {
  // Labels by nationality serve as placeholders of nationalId, while the labels in choices become
  // the options of nationalIdType. So a Pole first picks "pesel" or "tax", and an Italian goes
  // straight to the number.
  const labels = mapValues(IDENTIFIERS, ({ label }) => label);
  const choices = mapValues(IDENTIFIER_CHOICES, (types) => mapValues(types, ({ label }) => label));
  const residenceNumber = RESIDENCE_NUMBERS[residence];
  const documents = CHECKED_DOCUMENTS[residence];
  return [
    {
      key: 'nationalIdType',
      type: 'select',
      value: '',
      data: [],
      extra: {
        placeholder: 'national-id.type',
        dependency: { field: { nationality: Object.keys(choices) } },
        data: { nationality: choices },
      },
      attr: REQUIRED,
    },
    {
      key: 'nationalId',
      type: 'text',
      value: '',
      extra: {
        placeholder: labels,
        placeholder_dependency_field: 'nationality',
        dependency: { field: { nationality: [...Object.keys(labels), ...Object.keys(choices)] } },
      },
      attr: REQUIRED,
      // The rest depends on the nationality, and is judged when it arrives.
      constraints: [{ type: 'length', options: { min: 5, max: 20, message: 'validators.error_length' } }],
    },
    ...(residenceNumber
      ? [
          {
            key: residenceNumber.key,
            type: 'text',
            value: '',
            extra: {
              placeholder:
                residenceNumber.key === 'nricNumber' ? 'national-id.nric-number' : 'national-id.number',
            },
            attr: REQUIRED,
            constraints: [matchFormat(residenceNumber.pattern)],
          },
        ]
      : []),
    ...(documents
      ? [
          {
            key: 'evChoice',
            type: 'select',
            value: '',
            data: mapValues(documents, (_, choice) => choice),
            extra: { placeholder: 'identity-document' },
            attr: REQUIRED,
          },
          ...Object.entries(documents).map(([choice, key]) => ({
            key,
            type: 'text',
            value: '',
            extra: { placeholder: choice, dependency: { field: { evChoice: choice } } },
            attr: REQUIRED,
            constraints: [matchFormat(/^[A-Z\d]{6,10}$/i)],
          })),
        ]
      : []),
  ];
};

/**
 * "hidden" still sends the field, with the type hidden and an empty value, so the list has the
 * same keys for every country.
 */
type Presence = 'required' | 'optional' | 'hidden';

/**
 * For ZA, addressAdditionalInfo is optional and buildingNumber and plotNo are hidden; for AE it is
 * the other way round. IN gets plotNo alone of the three.
 */
const listAddressFields = (residence: string) => {
  const text = (key: string, placeholder: string, presence: Presence) => ({
    key,
    type: presence === 'hidden' ? 'hidden' : 'text',
    value: '',
    extra: { placeholder },
    attr: presence === 'required' ? REQUIRED : [],
  });
  const choices = listStates(residence);
  const hasStates = Object.keys(choices).length > 0;
  // Where houses may have names, neither the street number nor the postcode is demanded by the
  // form. Countries without postcodes hide that field altogether.
  const ifNumbered = hasNamedHouses(residence) ? 'optional' : 'required';
  return [
    text('address', 'address', 'optional'),
    text('buildingNumber', 'building_number', residence === 'AE' ? 'optional' : 'hidden'),
    text('plotNo', 'plot_no', ['AE', 'IN'].includes(residence) ? 'optional' : 'hidden'),
    text('streetNumber', 'street_number', ifNumbered),
    text('streetName', 'street_name', 'required'),
    text('address2', 'unit_flat_apartment_number', 'optional'),
    text('addressAdditionalInfo', 'additional_info', residence === 'ZA' ? 'optional' : 'hidden'),
    text('city', 'city_town', 'required'),
    text('zipCode', 'zip_code', hasPostcodes(residence) ? ifNumbered : 'hidden'),
    {
      key: 'state',
      type: 'select',
      value: '',
      data: hasStates ? choices : [],
      extra: { placeholder: 'state' },
      attr: hasStates ? REQUIRED : [],
    },
  ];
};

/** What a resident of this country is asked about nationality and address. */
export const getDetailsForm = (residence: string, language: string | undefined) => {
  // The names are looked up once, in the language asked for, and shared by the three country
  // fields.
  const data = nameCountries(language);
  // Only the residence is filled in beforehand; nationality and place of birth start empty, so
  // that they have to be chosen.
  const country = (key: string, value = '') => ({
    key,
    type: 'select',
    value,
    data,
    preferredChoices: PREFERRED_COUNTRIES,
    extra: [],
    attr: REQUIRED,
  });
  return [
    country('country', residence),
    country('nationality'),
    country('placeOfBirth'),
    ...listIdentifierFields(residence),
    ...listAddressFields(residence),
  ];
};
