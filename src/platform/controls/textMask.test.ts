/*
 * Checks text, digits and caret of `applyMask` together: the bar is cut out of each input to give
 * the caret, and put back into the result.
 */
import { expect, it } from 'vitest';
import { applyMask } from './textMask';

const SORT_CODE = '00-00-00';

// The bar is the caret.
it.each([
  ['groups digits', '204515|', '20-45-15|', '204515'],
  ['leaves out what is no digit', '2a0 4|', '20-4|', '204'],
  ['takes the digits of other scripts', '٢٠٤|', '٢٠-٤|', '٢٠٤'],
  ['refuses a digit more than fits, not those behind the caret', '209|-45-15', '20|-45-15', '204515'],
  ['leaves a number with its dial code as it is', '+44 2|0-4512345', '+442|04512345', '+44204512345'],
  ['shows nothing for nothing', '|', '|', ''],
])('%s', (_name, typed, shown, digits) => {
  const caret = typed.indexOf('|');
  // In "209|-45-15" the caret is 3. Three digits before it and four behind make seven for six
  // places, so the 9 goes.
  const masked = applyMask(SORT_CODE, typed.replace('|', ''), caret);
  expect(`${masked.text.slice(0, masked.caret)}|${masked.text.slice(masked.caret)}`).toBe(shown);
  expect(masked.extracted).toBe(digits);
});
