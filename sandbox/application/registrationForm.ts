/*
 * Describes the first fields of the registration form and the licence they belong to. One table of
 * legal entities by country serves both the form, which hands it to the client as a dependency,
 * and the check of what was sent, so the two agree.
 */
import { COUNTRIES, nameCountries, PREFERRED_COUNTRIES } from './countries.ts';

const LICENCE = 'scb';

/** Other regulators answer for them, whose clients apply on the client area's own pages. */
const WEB_COUNTRIES = ['BE', 'FR', 'JP', 'US'];

/**
 * The keys are the values that are sent and checked, the texts are labels.
 */
const ENTITIES = {
  individual: 'Individual',
  joint: 'Joint',
  company: 'Company',
  ib: 'Introducing broker',
};
const { individual, joint, company } = ENTITIES;

/** The first that fits a country counts. */
const ENTITIES_OF_COUNTRIES = [
  { condition: { country: 'CN' }, data: { individual } },
  { condition: { country: 'HK' }, data: { individual, company } },
  { condition: { country: 'DE' }, data: { individual, joint } },
  { condition: { country: 'JP' }, data: { individual, company } },
  { condition: { country: 'US' }, data: { individual, joint, company } },
];

/**
 * CN gives only "individual". A country without an entry, or none at all, gets all four keys, "ib"
 * among them.
 */
export const listEntities = (country: unknown): string[] =>
  Object.keys(ENTITIES_OF_COUNTRIES.find(({ condition }) => condition.country === country)?.data ?? ENTITIES);

export const getRegistrationForm = (language: string | undefined) => [
  {
    key: 'country',
    type: 'select',
    value: PREFERRED_COUNTRIES[0],
    data: nameCountries(language),
    preferredChoices: PREFERRED_COUNTRIES,
  },
  { key: 'licence', type: 'hidden', value: LICENCE },
  {
    key: 'legalEntity',
    type: 'select',
    value: 'individual',
    data: ENTITIES,
    extra: { dependency: { multiData: ENTITIES_OF_COUNTRIES } },
  },
];

/**
 * The licence is both the default and the key of its own entry.
 */
export const getLicences = () => ({
  defaultLicence: LICENCE,
  [LICENCE]: {
    enabled: true,
    defaultCountries: COUNTRIES.filter((country) => !WEB_COUNTRIES.includes(country)),
  },
});
