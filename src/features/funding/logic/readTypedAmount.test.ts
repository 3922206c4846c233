/*
 * Types and pastes amounts in each supported language and checks that digits behind a decimal
 * separator never join the whole amount. Typing is replayed key by key, because the reader gets
 * the full text of the field and the previous amount, not the key itself.
 */
import { expect, it } from 'vitest';
import { applyLocaleSeparators } from '#/features/instruments/logic/separators';
import { appSupportedLocales } from '#/localisation/logic/localeCodes';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { readTypedAmount } from './readTypedAmount';

const inLanguage = (locale: string) =>
  createFakeNumericFormatterStore({ locale, isRTL: locale === 'ar', punctuationConfig: { enabled: true } });

/** As the field does it: each key changes the text that it shows. */
const type = (keys: string, locale: string) => {
  const formatter = inLanguage(locale);
  // What is carried from key to key is the plain amount; the localised text is made anew from it
  // each time.
  return [...keys].reduce((amount, key) => {
    const shown = applyLocaleSeparators(amount, formatter.separators);
    // The sign < stands for the delete key and takes off the last character shown.
    return readTypedAmount(key === '<' ? shown.slice(0, -1) : shown + key, amount, formatter);
  }, '');
};

it.each(appSupportedLocales)('in %s no decimals ever join the whole amount', (locale) => {
  // In 10.5 the amount stops at "10." and the 5 is dropped. In 10.<5 the point is deleted first,
  // so the 5 rightly makes 105.
  const typed = ['10.5', '10,5', '1234.56', '1234,5', '10.<5', '0.5', '007', '1234567<', '12x', '-5'];
  expect(typed.map((keys) => type(keys, locale))).toEqual([
    '10.',
    '10.',
    '1234.',
    '1234.',
    '105',
    '0.',
    '7',
    '123456',
    '12',
    '5',
  ]);
  const pasted = ['10.5', '10,5', '1,234.50', '1.234,50', '$250', '٢٥٠'];
  // Number reads "10." as 10, so a point left at the end makes no difference here.
  const amounts = pasted.map((text) => Number(readTypedAmount(text, '', inLanguage(locale))));
  expect(amounts).toEqual([10, 10, 1234, 1234, 250, 250]);
});

it('takes no more digits than the field has room for', () => {
  // The tenth digit makes the reader return the previous amount, so nine nines stay.
  expect(type('9'.repeat(20), 'en')).toBe('9'.repeat(9));
});
