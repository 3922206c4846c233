/*
 * Replays typing, deleting and pasting through keepTyped, handing each result to the next change
 * because the marks for the app's groups travel with it. The cases check that the same final text
 * reads as the same number whatever the slips on the way, and that late keys drop the app's
 * separators without touching the user's.
 */
import { expect, it } from 'vitest';
import { asWritten, keepTyped, readTyped, type TypedText } from './keepTyped';
import { applyLocaleSeparators, resolveSeparators } from './separators';

const openField = (locale: string) => ({
  separators: resolveSeparators({ enabled: true }, locale),
  decimalPlaces: 2,
});

/** What the field holds after it got these texts. */
const change = (written: string, texts: readonly string[], locale: string): string => {
  const field = openField(locale);
  const start = asWritten(written, field.separators);
  return texts.reduce<TypedText>((before, text) => keepTyped(text, before, field), start).text;
};

// In German "1,500" could be 1.500 or 1500. The field takes two decimals and the third is a zero,
// so no digit settles it.
it.each([
  ['1,50', { en: '1.50', de: '1.50', ar: '1.50' }],
  ['1.50', { en: '1.50', de: '1.50', ar: '1.50' }],
  ['1,500', { en: '1500', de: 'ambiguous', ar: '1500' }],
  ['0,05', { en: '0.05', de: '0.05', ar: '0.05' }],
  ['70,000', { en: '70000', de: 'ambiguous', ar: '70000' }],
  ['318,25', { en: '318.25', de: '318.25', ar: '318.25' }],
  ['20,50', { en: '20.50', de: '20.50', ar: '20.50' }],
])('%s is the same number again after a slip', (text, numbers) => {
  // Each slip ends in the original text: a key too many is taken back, or the last one or two
  // characters are deleted and typed again.
  const slips = ['', '5⌫', '0⌫', ',⌫', `⌫${text.at(-1)}`, `⌫⌫${text.slice(-2)}`];
  for (const [locale, number] of Object.entries(numbers)) {
    const field = openField(locale);
    for (const slip of slips) {
      let typed: TypedText = { text: '' };
      for (const key of text + slip)
        typed = keepTyped(key === '⌫' ? typed.text.slice(0, -1) : typed.text + key, typed, field);
      const { fault, plain } = readTyped(typed, field);
      // The locale and the slip are compared too, so that a failure names its case.
      expect([locale, slip, typed.text, fault ?? plain]).toEqual([locale, slip, text, number]);
    }
  }
});

it.each(['en', 'de'])('a key that is quicker than the groups of the app moves no sign, in "%s"', (locale) => {
  const { separators } = openField(locale);
  for (const written of ['1000', '70000', '3900.50', '1234567.25']) {
    const grouped = applyLocaleSeparators(written, separators);
    for (const { index } of grouped.matchAll(/\d/g)) {
      const before = grouped.slice(0, index);
      const after = grouped.slice(index + 1);
      // At the first zero of "1,000" these are "1,5000" and "1,58000", which must leave 15000 and
      // 158000. The second key comes before the field has dropped its groups.
      const typed = [`${before}5${grouped[index]}${after}`, `${before}58${grouped[index]}${after}`];
      for (const texts of [typed, [before + after]])
        expect([grouped, texts, change(written, texts, locale)]).toEqual([
          grouped,
          texts,
          texts.at(-1)!.replaceAll(separators.thousandSeparator, ''),
        ]);
    }
  }
});

// A change is matched with the ungrouped text first. From 139953, "139,953" is therefore one typed
// comma and stays, although the app's own grouping looks the same.
it.each([
  // The user's own comma is none of the groups.
  ['1000', ['1,000,', '1,000,5'], '1000,5'],
  ['139953', ['139,953'], '139,953'],
  // Another number is pasted over all of it.
  ['1000', ['1,50'], '1,50'],
  // Once the groups have gone, a comma is the user's.
  ['12000', ['12,00', '120', '12,0'], '12,0'],
])('where %s was written, %j leaves %s', (written, texts, text) =>
  expect(change(written, texts, 'en')).toBe(text),
);
