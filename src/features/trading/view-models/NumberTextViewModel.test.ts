import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { NumberTextViewModel } from './NumberTextViewModel';

it.each([
  ['1,0005', 10_005],
  ['1,5000', 15_000],
  ['1,00', 100],
])('a key may come before the groups of 1,000 have gone: %s is %d', (text, value) => {
  const field = new NumberTextViewModel(
    {
      getDecimalPlaces: () => 0,
      localeStore: { strings: localeMap.en },
      numericFormatterStore: { separators: { decimalSeparator: '.', thousandSeparator: ',' } },
    },
    '1000',
  );
  expect(field.shown).toBe('1,000');
  field.focus();
  expect(field.shown).toBe('1000');
  field.change(text);
  expect(field.value).toBe(value);
});
