/*
 * Checks how the text of a number field is read while it is edited: group signs that a keystroke
 * has broken, and a comma whose meaning depends on the market price.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { NumberTextViewModel } from './NumberTextViewModel';

const open = (written = '') =>
  new NumberTextViewModel(
    {
      getDecimalPlaces: () => 0,
      localeStore: { strings: localeMap.en },
      numericFormatterStore: { separators: { decimalSeparator: '.', thousandSeparator: ',' } },
    },
    written,
  );

it.each([
  ['1,0005', 10_005],
  ['1,5000', 15_000],
  ['1,00', 100],
])('a key may come before the groups of 1,000 have gone: %s is %d', (text, value) => {
  const field = open('1000');
  expect(field.shown).toBe('1,000');
  field.focus();
  expect(field.shown).toBe('1000');
  field.change(text);
  expect(field.value).toBe(value);
});

it('a backspace that is held down is quicker than the text without the groups that it has broken', () => {
  const field = open('12000');
  field.focus();
  const read = (text: string) => {
    field.change(text);
    return [field.shown, field.value];
  };
  // The order matters: each text is read against what the previous one left in the field. The last
  // changes nothing, as the field already holds "12".
  expect(['12,00', '12,0', '12,', '12'].map(read)).toEqual([
    ['1200', 1200],
    ['120', 120],
    ['12', 12],
    ['12', 12],
  ]);
});

it('a typed price draws nothing anew with each price of the market', () => {
  const market = observable.box(154);
  const field = new NumberTextViewModel({
    getDecimalPlaces: () => 3,
    getMarketPrice: () => market.get(),
    localeStore: { strings: localeMap.en },
    numericFormatterStore: { separators: { decimalSeparator: '.', thousandSeparator: ',' } },
  });
  field.change('139,953');
  const values: (number | undefined)[] = [];
  onTestFinished(autorun(() => values.push(field.value)));
  // Near 154 the comma leads decimals, so this move leaves 139.953 and the autorun stays still. At
  // 139,000 it groups thousands, and the value becomes 139,953.
  runInAction(() => market.set(154.1));
  runInAction(() => market.set(139_000));
  expect(values).toEqual([139.953, 139_953]);
});
