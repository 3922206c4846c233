/*
 * Checks how raw fields of the account form become questions, and how the answers so far decide
 * which questions are asked, what a select offers and which error shows. The rules run on
 * converted fields rather than on questions built by hand, so a change in the conversion can break
 * their cases too.
 */
import { expect, it } from 'vitest';
import {
  type FormValues,
  type ScaAccountRequirementField,
  scaAccountRequirementFieldsToFormSchema,
} from './accountForm';
import { fillInQuestion, getFieldError, isVisible } from './accountFormRules';

/**
 * An explicit `type: undefined` replaces the default `select`, which leaves the type to be guessed
 * from the content. Despite the `!`, the result is undefined for a field that yields no question.
 */
const read = (field: Partial<ScaAccountRequirementField>) =>
  scaAccountRequirementFieldsToFormSchema([{ key: 'field', type: 'select', ...field }])[0]!;

/**
 * Joins ids and titles into one string so that their order is compared as well, which `toEqual` on
 * objects would ignore.
 */
const listOptions = (field: Partial<ScaAccountRequirementField>, values = {}) => {
  const question = fillInQuestion(read(field), values);
  return question.type === 'select' ? Object.entries(question.options).flat().join(' ') : undefined;
};

// Fields within a condition must all match, while one condition out of `fields` is enough.
// `'none'` and `{}` are dropped, and an array in `fields` takes precedence over `field` even when
// empty.
it.each([
  [{ field: { type: ['A', 'B'], platform: 4 } }, [true, true, false, false]],
  [{ fields: [{ type: 'A' }, 'none', {}, { platform: '1' }] }, [true, false, true, false]],
  [{ fields: [], field: { type: 'A' } }, [true, true, true, true]],
  [{ field: { type: [] } }, [true, true, true, true]],
  [{ field: { constructor: 'A' } }, [false, false, false, false]],
  [[], [true, true, true, true]],
])('a question that depends on %j', (dependency, expected) => {
  const question = read({ extra: { dependency } });
  // The expected lists follow this order. Answers are compared as text, so the number 4 matches
  // `'4'`.
  const answers: FormValues[] = [
    { type: 'A', platform: '4' },
    { type: 'B', platform: '4' },
    { type: 'B', platform: '1' },
    {},
  ];
  expect(answers.map((values) => isVisible(question, values))).toEqual(expected);
});

it.each([
  [
    { type: 'text', value: null, extra: { placeholder: 'name' } },
    { value: '', title: 'name' },
  ],
  [
    { type: 'password', value: 7, extra: null },
    { type: 'password', value: '7', title: 'field' },
  ],
  [
    {
      type: 'text',
      extra: { translation_domain: 'form', placeholder: 'name', override_placeholder: 'hint' },
    },
    { title: 'form.name', placeholder: 'form.hint' },
  ],
  [
    { type: 'checkbox', value: 'true', extra: { type: 'switch' } },
    { type: 'switch', value: false },
  ],
  [
    { type: undefined, value: true },
    { type: 'switch', value: true },
  ],
  [{ type: 'checkbox', value: true }, undefined],
  [{ type: 'hidden', data: { 1: 'MT5' } }, undefined],
])('the field %j becomes the question %j', (field, question) => {
  // `toMatchObject` compares just the listed properties.
  if (question) expect(read(field)).toMatchObject(question);
  else expect(read(field)).toBeUndefined();
});

it('options come in the order of their numbers, and keys get the domain of the form', () => {
  // Objects list whole-number keys first and by size, hence 30 before 500 before USD. Only a title
  // with a dot gets the domain, so `1:500` stays as it is.
  const data = { 500: '1:500', USD: 'currency.usd', 30: '1:30' };
  expect(listOptions({ data, extra: { translation_domain: 'form' } })).toBe(
    '30 1:30 500 1:500 USD form.currency.usd',
  );
  expect(listOptions({ data: [], extra: false })).toBe('');
});

it('other answers decide what is offered', () => {
  const field = {
    data: { USD: 'USD', EUR: 'EUR', GBP: 'GBP' },
    extra: {
      dependency: {
        data: { type: { A: { EUR: 'Euro', CHF: 'Franc' } }, platform: { 1: { CHF: 'Swiss franc' } } },
        multiData: [
          { condition: { type: 'B', platform: 4 }, data: { USD: '' } },
          { condition: { type: 'B' }, data: { GBP: '' } },
          { condition: [], data: { EUR: '' } },
        ],
      },
    },
  };
  // No rule holds for C, so the plain options remain.
  expect(listOptions(field, { type: 'C' })).toBe('USD USD EUR EUR GBP GBP');
  // Both tables apply. The later title for CHF replaces `Franc` but keeps its place.
  expect(listOptions(field, { type: 'A', platform: '1' })).toBe('EUR Euro CHF Swiss franc');
  // Two filters hold and their ids add up, which leaves out EUR. The rule with `[]` as its
  // condition is dropped; kept, it would hold for any answers.
  expect(listOptions(field, { type: 'B', platform: '4' })).toBe('USD USD GBP GBP');
  // Without a platform only the GBP filter holds, so the chosen EUR no longer counts.
  expect(fillInQuestion(read(field), { type: 'B', field: 'EUR' }).value).toBe('');
});

it('a table of options that is longer than any form is not used', () => {
  const listFrom = (count: number) => {
    const options = Object.fromEntries(Array.from({ length: count }, (_, id) => [id, 'x']));
    return listOptions(
      { data: { USD: 'USD' }, extra: { dependency: { data: { type: { A: options } } } } },
      { type: 'A' },
    );
  };
  // The limit itself is still accepted. One option more discards the whole table, and the plain
  // options return.
  expect([listFrom(100_000) === 'USD USD', listFrom(100_001)]).toEqual([false, 'USD USD']);
});

// Limits are inclusive, an empty optional text skips the minimum, and blanks alone count as empty.
// The select has no options, so `USD` is not a valid choice and counts as missing.
it.each([
  ['text', { required: true }, '  ', 'This field is required'],
  ['text', { required: true, minlength: 3, maxlength: 3 }, 'abc', undefined],
  ['text', { required: false, minlength: 3 }, '', undefined],
  ['text', { minlength: 3 }, 'ab', 'Must be at least 3 characters'],
  ['password', { maxlength: 3 }, 'abcd', 'Must be at most 3 characters'],
  ['switch', { required: true }, false, 'This field is required'],
  ['select', { required: true }, 'USD', 'This field is required'],
  ['select', [], '', undefined],
])('a %s with %j is checked: %j', (type, attr, value, expected) => {
  expect(getFieldError(fillInQuestion(read({ type, attr }), { field: value }))).toBe(expected);
});
