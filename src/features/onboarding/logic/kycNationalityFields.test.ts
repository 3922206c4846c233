/*
 * Plays through the questions about nationality and documents: which fields appear for which
 * answers, how the number is named and required, and how a typed number is checked and sent. The
 * first tests share one form, whose fields depend on each other, so an answer can bring in a field
 * or take one away. The last builds a form with a single number, to compare what stays on screen
 * with what readNationalityAnswers gives.
 */
import { expect, it } from 'vitest';
import type { KycAdditionalDetailsField } from './kycFields';
import { listNationalityFields, readNationalityAnswers } from './kycNationalityFields';

const COUNTRIES = { AT: 'Austria', GB: 'United Kingdom', MT: 'Malta' };

/**
 * The value 'AT' is not picked up by listNationalityFields, which takes countries from the answers
 * alone. An empty list of dependencies, as with evChoice, means that the field is asked for in any
 * case. For passportNumber one of the two rules is enough, but every answer within it has to fit.
 */
const fields: KycAdditionalDetailsField[] = [
  { key: 'nationality', type: 'select', value: 'AT', data: COUNTRIES, attr: { required: '1' } },
  {
    key: 'nationalIdType',
    type: 'select',
    value: '',
    data: [],
    extra: {
      placeholder: 'type',
      dependency: { field: { nationality: ['MT'] } },
      data: { nationality: { MT: { card: 'card_mt', passport: 'passport_mt' } } },
    },
  },
  {
    key: 'nationalId',
    type: 'text',
    value: '',
    extra: {
      placeholder: { AT: 'number_at' },
      placeholder_dependency_field: 'nationality',
      dependency: { field: { nationality: ['AT', 'MT'] } },
    },
    attr: { required: true },
  },
  { key: 'evChoice', type: 'select', data: { licence: 'Licence' }, extra: { dependency: { fields: [] } } },
  { key: 'evDrivingLicence', type: 'text', extra: false, attr: [] },
  { key: 'nricNumber', type: 'hidden' },
  {
    key: 'passportNumber',
    type: 'text',
    extra: {
      dependency: { fields: [{ nationality: 'GB', evChoice: 'licence' }, { nationalIdType: 'card' }] },
    },
  },
];

/**
 * Left out, isNationalIdRequired is undefined, and the field's own attr decides.
 */
const list = (answers: Record<string, string>, isNationalIdRequired?: boolean) =>
  listNationalityFields({ fields, answers, residence: 'CY', isNationalIdRequired });

it.each([
  ['no nationality', {}, ['nationality', 'evChoice']],
  ['one with a number', { nationality: 'AT' }, ['nationality', 'nationalId', 'evChoice']],
  ['one with a choice of documents', { nationality: 'MT' }, ['nationality', 'nationalIdType', 'evChoice']],
  [
    'a chosen document',
    { nationality: 'MT', nationalIdType: 'card' },
    ['nationality', 'nationalIdType', 'nationalId', 'evChoice', 'passportNumber'],
  ],
  [
    'the choice of a nationality of before',
    { nationality: 'GB', nationalIdType: 'card' },
    ['nationality', 'evChoice'],
  ],
  [
    'two answers that call for a third together',
    { nationality: 'GB', evChoice: 'licence' },
    ['nationality', 'evChoice', 'evDrivingLicence', 'passportNumber'],
  ],
])('asks after %s', (_, answers, ids) => {
  // GB with an old 'card' takes two rounds: the first still asks for passportNumber because of
  // 'card'; the second goes by the fields shown, nationalIdType not among them, and drops it.
  expect(list(answers).map(({ id }) => id)).toEqual(ids);
});

it('names the number after the document, and requires it when the client area says so', () => {
  const find = (answers: Record<string, string>, isRequired?: boolean) =>
    list(answers, isRequired).find(({ id }) => id === 'nationalId');
  // The placeholder is a table here, read by the answer to the field that
  // placeholder_dependency_field names.
  expect(find({ nationality: 'AT' })).toMatchObject({ label: 'number_at', required: true });
  // False from the client area goes before the field's own required: true, so an empty number
  // passes.
  expect(find({ nationality: 'AT' }, false)!.validate('')).toBeNull();
  // With a type chosen, the label comes from the data of nationalIdType.
  expect(find({ nationality: 'MT', nationalIdType: 'passport' })!.label).toBe('passport_mt');
});

// Blanks go only if the number is valid without them: 'ΑΒ123456' would break its rule, so that
// blank stays. '12 34' fails both ways, as four digits and as five characters with a blank.
it.each([
  ['in the digits of its script', '٧٨٤-١٩٩٠-۱۲۳۴۵۶۷-1', /^784-?\d{4}-?\d{7}-?\d$/, '784-1990-1234567-1'],
  ['as it is printed', ' S 1234\u00a0567 D ', /^[STFGM]\d{7}[A-Z]$/, 'S1234567D'],
  ['with the blank that its rule wants', 'ΑΒ 123456', /^\p{L}{2} \d{6}$/u, 'ΑΒ 123456'],
  ['with a mistake', '12 34', /^\d{5}$/, undefined],
])('a number typed %s', (_, typed, pattern, sent) => {
  // A RegExp as text has its slashes and flags, which is the notation that constraints use.
  const constraints = [{ type: 'regex', options: { pattern: `${pattern}` } }];
  const blocks = listNationalityFields({
    fields: [{ key: 'passportNumber', type: 'text', constraints }],
    answers: { passportNumber: typed },
    residence: 'AE',
  });
  // The block keeps the text as typed, foreign digits and blanks included; validate converts for
  // itself.
  expect(blocks.map(({ value, validate }) => [value, validate(value)])).toEqual([
    [typed, sent ? null : 'validators.error_format'],
  ]);
  if (sent) expect(readNationalityAnswers(blocks)).toEqual({ passportNumber: sent });
});
