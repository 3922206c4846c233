/*
 * Pins down the rules of the registration form with tables of cases: which countries and legal
 * entities are offered, what passes as a name, password or date of birth, and how a refused
 * registration is categorised. The schema cases build small forms by hand, and the date cases pass
 * in a fixed day, so the results don't depend on when the tests run.
 */
import { expect, it } from 'vitest';
import { HttpError } from '#/network/http/HttpError';
import { DateOfBirthValidator } from './DateOfBirthValidator';
import { mapRegisterSubmitError } from './mapRegisterSubmitError';
import { NameValidator } from './NameValidator';
import { PasswordValidator } from './PasswordValidator';
import { RegisterFormSchema, type ScaRegisterForm } from './RegisterFormSchema';
import { ScaRegistrationError } from './ScaRegistrationError';

/**
 * A form with a single field, whose data maps codes to names and whose preferredChoices lists
 * codes that go first.
 */
const country = (data: object, preferredChoices: unknown = null): ScaRegisterForm => [
  { key: 'country', value: '', data, preferredChoices },
];

// ZA leads because it is preferred, and XX is dropped because the data has no name for it. The
// rest go by name, with Åland before Austria as a reader expects, not by character code. A single
// null name empties the whole list.
it.each([
  [country({ DE: 'Germany', AX: 'Åland', AT: 'Austria', ZA: 'South Africa' }, ['ZA', 'XX']), 'ZA AX AT DE'],
  [country({ DE: 'Germany', AT: null }), ''],
  [[], ''],
])('the countries of %j are %j', (form, codes) => {
  // Splitting '' gives [''], so the filter is needed to expect an empty list.
  expect(RegisterFormSchema.getCountryOptions(form).map(({ iso2 }) => iso2)).toEqual(
    codes.split(' ').filter(Boolean),
  );
  // Both an empty value and an absent field mean that there is no default.
  expect(RegisterFormSchema.getServerDefaultCountry(form)).toBeUndefined();
});

it.each([
  ['CN', 'scb', ['individual']],
  ['ZA', 'scb', ['individual', 'company']],
  ['ZA', 'other', ['individual', 'joint']],
  ['FR', 'scb', []],
])('in %s under the licence %s the entities are %j', (code, licence, entities) => {
  // The order matters: CN under scb meets two conditions, and the earlier entry wins, leaving
  // 'individual' alone. ZA under scb meets only the last one. ZA under another licence meets none
  // and gets the field's own data. FR finds an entry whose data is a list instead of a map, which
  // gives no entities and no fallback. The null entry must be skipped without throwing.
  const multiData = [
    null,
    { condition: { country: 'FR' }, data: ['individual'] },
    { condition: { country: 'CN' }, data: { individual: 'Individual' } },
    { condition: { licence: 'scb' }, data: { individual: 'Individual', company: 'Company' } },
  ];
  const data = { individual: 'Individual', joint: 'Joint' };
  const form = [
    { key: 'licence', value: licence },
    { key: 'legalEntity', data, extra: { dependency: { multiData } } },
  ];
  expect(RegisterFormSchema.getLegalEntityOptions(form, code)).toEqual(entities);
});

// Thirty letters are the most that pass. A name needs at least one letter, so '-' alone fails.
it.each([
  ['Siân-Élise', true],
  [' O’Neil Jr. ', true],
  ['محمد', true],
  ["'t Hart", true],
  ['A/L Raju', true],
  ['Ravi s/o Kumar', true],
  ['Tan Ah Kow @ Lim (Lin)', true],
  ['-', false],
  ['<b>Ann</b>', false],
  ['', false],
  ['R2D2', false],
  ['a'.repeat(30), true],
  ['a'.repeat(31), false],
])('%j is a name: %s', (name, isValid) => {
  expect([NameValidator.isValidFirstName(name), NameValidator.isValidLastName(name)]).toEqual([
    isValid,
    isValid,
  ]);
});

it.each([
  ['王小明', true],
  ['李 智能', true],
  ['阿卜杜拉•买买提', true],
  ['Wang', false],
  ['王', false],
])('%j is a Chinese name: %s', (name, isValid) => {
  expect(NameValidator.isValidChineseName(name)).toBe(isValid);
});

// Each failing password breaks exactly one rule: 'Ab3$efg' has seven characters, and neither 'ö'
// nor a space counts as a symbol in 'Passwörd 12'.
it.each([
  ['Ab3$efgh', ''],
  ['Ab3$efg', 'minimalCharacterHasError'],
  ['ab3$éfgh', 'lowerAndUpperCaseHasError'],
  ['Passwörd 12', 'symbolCaseHasError'],
  ['Abc$efgh', 'numberCaseHasError'],
])('the password %s lacks %j', (password, missing) => {
  const states = Object.entries(PasswordValidator.getPasswordErrors(password));
  expect(
    states
      .filter(([, state]) => state !== 'valid')
      .map(([rule]) => rule)
      .join(),
  ).toBe(missing);
});

// Somebody born on 29 February 2008 is still 17 on 28 February 2026, while one born a day earlier
// turns 18 that day.
it.each([
  ['29-02-2008', '2008-02-29', 'underage'],
  ['28-02-2008', '2008-02-28', 'adult'],
  ['01-03-2026', '2026-03-01', 'unborn'],
  ['31-02-1990', undefined, 'no date'],
  ['1-2-1990', undefined, 'no date'],
  ['01-01-0199', undefined, 'no date'],
])('on 28 February 2026, somebody born on %s (%s) is %s', (typed, stored, expected) => {
  // Months count from zero, so 1 is February.
  const today = new Date(2026, 1, 28, 9);
  const { isUnderage, isValid, parse, toStorageDate, fromStorageDate } = DateOfBirthValidator;
  const ofAge = isUnderage(typed, today) ? 'underage' : 'adult';
  const born = isValid(typed, today) ? ofAge : 'unborn';
  expect(parse(typed) ? born : 'no date').toBe(expected);
  expect(toStorageDate(typed)).toBe(stored);
  // A typed date that can't be stored has no counterpart, so an impossible stored date is read
  // instead and must give ''.
  expect(fromStorageDate(stored ?? '31-02-1990')).toBe(stored ? typed : '');
});

const refusal = (status: number, body?: object) =>
  new ScaRegistrationError(new HttpError('Refused', { status, endpoint: '' }, body));

// The 503 comes with the network reported as unreachable, which shows that a status outweighs
// reachability.
it.each([
  [refusal(422), true, 'validation'],
  [refusal(400, { message: 'We serve nobody there.' }), true, 'validation'],
  [refusal(400), true, 'unknown'],
  [refusal(429), true, 'rateLimit'],
  [refusal(503), false, 'server'],
  [refusal(404), true, 'unknown'],
  [new TypeError('Failed to fetch'), false, 'network'],
  [new TypeError('Failed to fetch'), true, 'unknown'],
])('the failure %o (network: %s) counts as %s', (failure, isReachable, category) => {
  expect(mapRegisterSubmitError(failure, isReachable)).toBe(category);
});
