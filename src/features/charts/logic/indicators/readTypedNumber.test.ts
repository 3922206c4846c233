/*
 * Pins down which typed or pasted texts count as a number under a locale's separators, and which
 * give nothing.
 */
import { expect, test } from 'vitest';
import { resolveSeparators } from '#/features/instruments/logic/separators';
import { readTypedNumber } from './readTypedNumber';

test.each([
  ['en', '2.5', 2.5],
  ['en', '80,5', 80.5],
  ['de', '2,5', 2.5],
  ['de', '2.5', 2.5],
  ['de', '1.000', 1000],
  ['de', '1.234,5', 1234.5],
  ['ar', '\u200E٢٫٥', 2.5],
  ['th', '๑๔', 14],
  ['en', ' 14\n', 14],
  ['en', '−5', -5],
  ['en', '-0', 0],
  ['en', '2.', 2],
  ['en', ',5', 0.5],
])('%s: %j is %s', (locale, text, expected) => {
  // `toBe` compares with `Object.is`, so the "-0" row would fail if the result kept its minus
  // sign.
  expect(readTypedNumber(text, resolveSeparators({ enabled: true }, locale))).toBe(expected);
});

test.each(['', '-', '.', '1x2', '1.x.2', '1.2.3', '1..5', '1-2', '1 2', '1,2,3', '1e1', '0x10'])(
  '%j is no number',
  (text) => expect(readTypedNumber(text, resolveSeparators({ enabled: true }, 'en'))).toBeUndefined(),
);
