/*
 * Checks the sizes offered on the wheel against a table of symbol limits. Each row compares the
 * start and end of the list, keeps it under 100 entries and looks up the option nearest to the
 * field's size, then enters each option into a real lots field to show that the field takes it
 * unchanged.
 */
import { expect, it } from 'vitest';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import { createLotsInputViewModel } from '#/features/trading/view-models/createLotsInputViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createFakeNumericFormatterStore } from '../../../../../../../../test/doubles/createFakeNumericFormatterStore';
import { closestVal, groupedSpinnerOptions } from './unitsOptions';

it.each([
  // smallest, largest, step, in the field; then the first ones offered, and the one in the middle
  [0.01, 1000, 0.01, 0.25, [0.01, 0.02, 0.03], 0.25],
  [0.01, 1000, 0.01, 0.37, [0.01, 0.02, 0.03], 0.37],
  [0.1, 0.7, 0.1, undefined, [0.1, 0.2, 0.3], 0.1],
  [0.1, 0.7, 0.1, 0.44, [0.1, 0.2, 0.3], 0.4],
  [5, 500, 5, 9000, [5, 10, 15], 500],
  [12, 345, 3, 0, [12, 15, 18], 12],
  [0.0000001, 0.01, 0.0000001, 0.002, [1e-7, 2e-7, 3e-7], 0.002],
  [1, 1, 1, 7, [1], 1],
])('from %d to %d in steps of %d with %d in the field', (min, max, step, units, first, middle) => {
  const limits = { minOrderSize: min, maxOrderSize: max, minOrderSizeIncrement: step };
  const options = groupedSpinnerOptions(limits, units);
  expect([options.slice(0, 3), options.at(-1)]).toEqual([first, max]);
  expect(options.length).toBeLessThan(100);
  // With steps of 0.1, a size of 0.44 is no multiple and is left out, so the nearest option is
  // 0.4.
  expect(closestVal(options, units)).toBe(middle);

  const field = createLotsInputViewModel({
    defaultValue: min,
    min,
    max,
    step,
    decimalPlaces: getDecimalPlacesFromIncrement(step),
    unit: 'lots',
    localeStore: new LocaleStore(),
    numericFormatterStore: createFakeNumericFormatterStore(),
  });
  // An option counts as refused if it raises an error or if the field ends up with another value,
  // for instance a rounded one.
  const refused = options.filter((option) => {
    field.onValueChange(option);
    return field.hasError || field.value !== option;
  });
  expect(refused).toEqual([]);
});
