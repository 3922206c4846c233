/*
 * Runs validators built from the client area's constraints over single values and compares the
 * message, or null where the value may stand. The first table covers blanks, lengths, choices and
 * misshapen rules. The other two are about patterns in PHP's notation: those that are tested here,
 * and those that are left alone.
 */
import { expect, it } from 'vitest';
import { buildFieldValidator } from './kycFieldValidators';

const REGEX = (pattern: string) => ({ type: 'regex', options: { pattern, message: 'format' } });
/**
 * The odd shapes are meant: the type is lower-cased, '6' is read as a number, and without a
 * maxMessage a text that is too long gets message.
 */
const LENGTH = { type: 'Length', options: { min: '6', max: 8, minMessage: 'short', message: 'length' } };

it.each([
  ['blanks, where nothing is required', [REGEX('/^a$/')], false, '  ', null],
  ['blanks, where something is', [], true, '  ', 'validators.required'],
  [
    'a rule that says so by itself',
    [{ type: 'NotBlank', options: { message: 'say it' } }],
    true,
    '',
    'say it',
  ],
  ['a text that is too short', [LENGTH], true, ' 12345 ', 'short'],
  ['one that is too long', [LENGTH], true, '123456789', 'length'],
  ['one that is neither', [LENGTH], true, ' 123456 ', null],
  ['the first of two broken rules', [LENGTH, REGEX('/^a/')], true, '1', 'short'],
  [
    'none of the choices',
    [{ type: 'choice', options: { choices: ['A'], message: 'other' } }],
    true,
    'C',
    'other',
  ],
  ['rules in no shape at all', [{ type: 'length', options: [] }, null, { type: 'choice' }], true, 'C', null],
])('%s', (_, constraints, required, value, message) => {
  // Values are trimmed first, so ' 12345 ' has 5 characters, below 6, and ' 123456 ' just enough.
  const validate = buildFieldValidator({ key: 'nationalId', type: 'text', constraints }, required);
  expect(validate(value)).toBe(message);
});

// The delimiters differ (slash, hash, braces, tilde), flags follow the last one, and \A and \z are
// PHP's anchors, which JavaScript lacks.
it.each([
  ['/^[a-z]{2}\\d+$/i', 'AB12', 'A12'],
  ['#^a/b$#', 'a/b', 'ab'],
  ['{^\\A\\p{L}+\\z}u', 'Ωμέγα', 'A1'],
  ['~^[\\w-.]+$~', 'a-b.c', 'a b'],
])('the pattern %s', (pattern, right, wrong) => {
  const validate = buildFieldValidator({ key: 'a', type: 'text', constraints: [REGEX(pattern)] }, true);
  expect([validate(right), validate(wrong)]).toEqual([null, 'format']);
});

it.each(['/^[[:alpha:]]+$/', '/(?<!a/', '/a b/x', 'abc', '', '/^(\\d+)*x$/'])(
  'leaves it to the client area to judge by %s',
  (pattern) => {
    const validate = buildFieldValidator({ key: 'a', type: 'text', constraints: [REGEX(pattern)] }, true);
    // Sixty digits are within LONGEST_TESTED, so the length spares none of these patterns. The
    // last one could backtrack nearly without end on digits with no x behind them.
    expect(validate('1'.repeat(60))).toBeNull();
  },
);
