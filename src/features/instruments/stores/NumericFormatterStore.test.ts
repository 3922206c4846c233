/*
 * Checks how numbers, money and sizes are written in several languages, and that
 * normalizeNumericInput reads such text back. Tables of inputs run against a store from the fake
 * factory, with the locale and punctuation set by inLanguage. The tests of language and private
 * mode put a formatter inside an autorun instead, so that they also prove that its output follows
 * the observable settings.
 */
import { autorun, observable, runInAction } from 'mobx';
import { describe, expect, it } from 'vitest';
import { appSupportedLocales } from '#/localisation/logic/localeCodes';
import { selectFeatureFlags } from '#/network/feature-flags/defaultFeatureFlagValues';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { FakeFeatureFlagProvider } from '../../../../test/doubles/FakeFeatureFlagProvider';
import { NumericFormatterStore } from './NumericFormatterStore';

/**
 * Punctuation has to be switched on here, because without it even German comes out with English
 * separators, as a test below shows. Arabic is the one locale treated as right-to-left.
 */
const inLanguage = (locale: string) =>
  createFakeNumericFormatterStore({ locale, isRTL: locale === 'ar', punctuationConfig: { enabled: true } });

describe('numbers', () => {
  // Rounding works on the decimal text: 1.005 as a binary number lies just under the half and
  // would give 1.00. The sign is chosen after rounding, so -0.001 becomes 0.00 with neither minus
  // nor plus. The limit is compared before rounding: 1000.01 is over 1000 although it would round
  // to it, while 1000 itself is not. Digit counts out of range, 1e9 and -1, leave the number as it
  // was written.
  it.each([
    ['en', { value: '1234567.5', digits: 2 }, '1,234,567.50'],
    ['de', { value: '1234567.5', digits: 2 }, '1.234.567,50'],
    ['es-IC', { value: '1.085', digits: 5 }, '1,08500'],
    ['en', { value: '1.005', digits: 2 }, '1.01'],
    ['en', { value: '-999.995', digits: 2 }, '-1,000.00'],
    ['en', { value: '-0.001', digits: 2, shouldShowPositiveSign: true }, '0.00'],
    ['de', { value: '0.5', digits: 2, shouldShowPositiveSign: true, shouldShowUnit: true }, '+0,50%'],
    ['ar', { value: '-0.5', shouldShowUnit: true }, '\u200E-0.5%\u200E'],
    ['en', { value: '1e-7' }, '0.0000001'],
    ['en', { value: '1000.01', digits: 0, limitMaxValue: 1000, shouldShowUnit: true }, '>1,000%'],
    ['en', { value: '1000', limitMaxValue: 1000 }, '1,000'],
    ['en', { value: '-1234567', isMasking: true }, '•••••'],
    ['en', { value: '1.25', digits: 1e9 }, '1.25'],
    ['en', { value: '1.25', digits: -1 }, '1.25'],
  ])('%s: %o', (locale, options, expected) => {
    // Taking the method off the store works because it is an arrow function held in a field, bound
    // to its instance.
    const { formatNumber } = inLanguage(locale);
    expect(formatNumber(options)).toBe(expected);
  });

  // Number() would turn the empty and the blank text into 0 and 0x10 into 16, and 1e999 overflows
  // to Infinity; none of them may show up as an amount. The default is returned bare, without the
  // percent sign.
  it.each(['', ' ', 'NaN', 'Infinity', '1e999', '0x10', '1,5'])('"%s" is missing', (value) => {
    const { formatNumber, formatCurrency } = inLanguage('en');
    expect(formatNumber({ value, defaultValue: '-', shouldShowUnit: true })).toBe('-');
    expect(formatCurrency({ value, currencyCode: 'USD' })).toBe('');
  });

  it('writes lot sizes as whole numbers', () => {
    // Halves go up: 1000.5 becomes 1001, written with the German point, and 2.5 becomes 3.
    expect([1000.5, 0.4, 2.5].map(inLanguage('de').formatLotSize)).toEqual(['1.001', '0', '3']);
  });

  // In the last case both separators are a comma, so a reader could not tell thousands from
  // decimals, and the configuration is ignored.
  it.each([
    ['off', { enabled: false }],
    ['not said to be on', {}],
    ['ambiguous', { enabled: true, localization: { de: { decimalSeparator: ',', thousandSeparator: ',' } } }],
  ])('writes German as English while the punctuation is %s', (_, punctuationConfig) => {
    const { formatNumber } = createFakeNumericFormatterStore({ locale: 'de', punctuationConfig });
    expect(formatNumber({ value: '1234.5' })).toBe('1,234.5');
  });

  it("follows the user's language, whatever a caller passes", () => {
    const localeStore = observable({ locale: 'en', isRTL: false });
    const featureFlagsStore = new FakeFeatureFlagProvider(selectFeatureFlags('feature_flags_beta_location'));
    const { formatNumber } = new NumericFormatterStore({
      localeStore,
      featureFlagsStore,
      portfolioSettingsStore: { isMasked: false },
    });
    // Held in a variable, the extra fields escape TypeScript's excess property check, as they
    // could in a real caller. The store has to spread its own locale and direction after them, or
    // Italian would win.
    const options = { value: '-1.5', locale: 'it', isRTL: true };
    const seen: string[] = [];
    // An autorun runs once at once and again after the change, hence exactly two entries.
    const stop = autorun(() => seen.push(formatNumber(options)));
    runInAction(() => Object.assign(localeStore, { locale: 'de' }));
    stop();
    expect(seen).toEqual(['-1.5', '-1,5']);
  });
});

// The sign stands before the symbol, and a currency shown by its code is set off by a no-break
// space. Without fixed decimals 5000 loses its zeros, but 0.5 still gets two digits. A mask hides
// the minus too and keeps the symbol, even at length 0. A lone "-" passes through unchanged.
it.each([
  ['en', { value: '-1234.5', currencyCode: 'USD' }, '-$1,234.50'],
  ['de', { value: '1234.5', currencyCode: 'EUR', shouldShowPositiveSign: true }, '+1.234,50\u00A0€'],
  ['en', { value: '5', currencyCode: 'CHF', numberOfDigits: 3 }, 'CHF\u00A05.000'],
  ['en', { value: '5' }, '5.00'],
  ['en', { value: '5000', currencyCode: 'GBP', shouldShowFixedDecimal: false }, '£5,000'],
  ['en', { value: '0.5', currencyCode: 'GBP', shouldShowFixedDecimal: false }, '£0.50'],
  ['en', { value: '-12', currencyCode: 'USD', isMasking: true }, '$•••••'],
  ['ar', { value: '0', currencyCode: 'USD', isMasking: true, maskingLength: 0 }, '$'],
  ['en', { value: '-', currencyCode: 'USD' }, '-'],
])('money in %s: %o', (locale, options, expected) => {
  const { formatCurrency } = inLanguage(locale);
  expect(formatCurrency(options)).toBe(expected);
});

describe('written numbers', () => {
  // The values 1085 and 1.085 catch a mix-up of grouping and decimal point, since one language's
  // text for the first can look like another's for the second.
  it.each(appSupportedLocales)('reads back what it wrote in %s', (locale) => {
    const store = inLanguage(locale);
    for (const value of ['0.001', '1085', '1.085', '-1234567.891']) {
      const money = store.formatCurrency({ value, currencyCode: 'CZK', numberOfDigits: 3 });
      const texts = [store.formatNumber({ value, shouldShowPositiveSign: true }), money];
      // Comparing as numbers lets the padded zeros of the money text differ from the original
      // value.
      expect(texts.map((text) => Number(store.normalizeNumericInput(text)))).toEqual([+value, +value]);
    }
  });

  // A separator counts as grouping only where it can be: 0,500 starts with a zero and 1,5 has too
  // few digits after it, so both are decimals even in English. If both kinds occur, the last one
  // is the decimal. The real number 1.085 stays as it is in German, whereas the same characters as
  // text may mean 1085.
  it.each([
    ['en', '0,500', '0.500'],
    ['en', '1,5', '1.5'],
    ['de', '1.08513', '1.08513'],
    ['de', '1,234.56', '1234.56'],
    ['de', 1.085, '1.085'],
    ['ar', '\u200F١٬٢٣٤٫٥', '1234.5'],
    ['th', '๑๒.๕', '12.5'],
    ['en', '1e-7', '0.0000001'],
    ['en', '1.2.3-x', ''],
    ['en', undefined, ''],
  ])('%s: %s is %s', (locale, input, expected) => {
    expect(inLanguage(locale).normalizeNumericInput(input)).toBe(expected);
  });

  // Digits are converted independently of the separators, even when two sets of them are mixed in
  // one text.
  it('reads other digits with the punctuation off too', () => {
    expect(createFakeNumericFormatterStore({ locale: 'ar' }).normalizeNumericInput('۱٢.5')).toBe('12.5');
  });
});

it('hides money and the sizes of trades as soon as private mode is on, but no price and no fee', () => {
  const portfolioSettingsStore = observable({ isMasked: false });
  const { formatCurrency, formatNumber, formatTradeSize } = createFakeNumericFormatterStore({
    portfolioSettingsStore,
  });
  const money = { value: '-1234.5', currencyCode: 'USD' };
  const seen: string[] = [];
  // Just the money and the trade size take their default from private mode. A plain number has no
  // such default, and an explicit false overrides the mode, so the last two parts stay readable in
  // both entries.
  const stop = autorun(() =>
    seen.push(
      [
        formatCurrency(money),
        formatTradeSize(0.5, 2),
        formatNumber({ value: '1.1' }),
        formatCurrency({ ...money, isMasking: false }),
      ].join(' '),
    ),
  );
  runInAction(() => Object.assign(portfolioSettingsStore, { isMasked: true }));
  stop();
  expect(seen).toEqual(['-$1,234.50 0.50 1.1 -$1,234.50', '$••••• ••••• 1.1 -$1,234.50']);
});
