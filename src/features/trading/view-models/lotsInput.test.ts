/*
 * Checks the size field from text to number, to the fault it reports, to the steps of its buttons.
 * The tests build their view models with `create`, which also records events, so no state passes
 * from one test to the next. Text goes in either key by key through `type` or in one piece through
 * `onInputChange`, and the results are read from `value`, `displayValue` and `errorMessage`.
 * Leaving the field is a step of its own, because the text is only tidied then.
 */
import { describe, expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createLotsInputViewModel, type LotsInputOptions } from './createLotsInputViewModel';

/**
 * The locale is taken out because it belongs to the formatter; all other options are spread last
 * and so replace the defaults.
 */
const create = ({ locale = 'en', ...options }: Partial<LotsInputOptions> & { locale?: string } = {}) => {
  const events: [string, number | undefined][] = [];
  const input = createLotsInputViewModel({
    defaultValue: 0.01,
    min: 0.01,
    max: 50,
    step: 0.01,
    decimalPlaces: 2,
    unit: 'lots',
    localeStore: new LocaleStore(),
    numericFormatterStore: createFakeNumericFormatterStore({ locale, punctuationConfig: { enabled: true } }),
    onEvent: ({ action, payload }) => events.push([action, payload.value]),
    ...options,
  });
  return { input, events };
};

/** As a keyboard does: each key changes the text that is in the field. */
const type = (input: ReturnType<typeof create>['input'], keys: string) => {
  input.onInputChange('');
  // Each key is added to what the field shows, not to a copy kept here, so a character that the
  // field drops or rewrites affects the keys after it.
  for (const key of keys) input.onInputChange(input.displayValue + key);
};

describe('a typed size', () => {
  it.each([
    ['en', '1.25', 1.25, '1.25'],
    // The phone's keyboard has a comma, the app's language a point.
    ['en', '0,5', 0.5, '0,5'],
    ['de', '0,5', 0.5, '0,5'],
    ['de', '0.5', 0.5, '0.5'],
    ['ar', '١٫٢٥', 1.25, '1.25'],
    ['en', '۳', 3, '3'],
    ['en', '1.2.5', undefined, '1.2.5'],
    ['en', '1a', undefined, '1a'],
    ['en', '-2', undefined, '-2'],
    ['en', '.', undefined, '.'],
  ])('in "%s", the keys %s are %s', (locale, keys, value, text) => {
    const { input } = create({ locale });
    type(input, keys);
    expect([input.value, input.displayValue]).toEqual([value, text]);
  });

  it.each([
    ['en', '1,234.5', 1234.5],
    ['de', '1.234,5', 1234.5],
    ['en', ' 2,50 ', 2.5],
    // What is no number in a text is never cut away from it.
    ['en', '2,50 lots', undefined],
    ['en', '$12', undefined],
    ['en', 'abc', undefined],
  ])('in "%s", pasting "%s" gives %s', (locale, text, value) => {
    const { input } = create({ locale });
    input.onInputChange(text);
    expect(input.value).toBe(value);
  });

  // Typing `1.x` gives four changes: the clearing (no value), `1`, `1.` (still 1) and `1.x` (no
  // value again). Two direct changes follow, and the blur reports 1.5.
  it('is reported with each key that changes it, and with the value that the user reads', () => {
    const { input, events } = create();
    input.onInputFocus();
    type(input, '1.x');
    input.onInputChange('1.');
    input.onInputChange('1.5');
    input.onInputBlur();
    expect(events).toEqual([
      ['focus', 0.01],
      ['change', undefined],
      ['change', 1],
      ['change', 1],
      ['change', undefined],
      ['change', 1],
      ['change', 1.5],
      ['blur', 1.5],
    ]);
    // The zero is added on leaving the field; while typing it would get in the way of the next
    // key.
    expect(input.displayValue).toBe('1.50');
  });
});

// The rows also fix which fault wins when a text has several. 0.125 with a minimum of 1 is both
// too fine and too small, and the decimals are named; 51 with too little margin is told the
// maximum. Three steps of 0.1 must be counted exactly, since 0.3 / 0.1 is 2.9999999999999996 in
// floating point.
it.each<[string, string, Partial<LotsInputOptions>, string | undefined]>([
  ['', 'none', {}, undefined],
  ['.', 'none', {}, undefined],
  ['0', 'below the smallest', {}, 'Minimum order size is 0.01'],
  ['0.125', 'decimals before all else', { min: 1 }, 'Too many decimal places in the order size. Maximum: 2'],
  ['1.55', 'decimals', { decimalPlaces: 1 }, 'Too many decimal places in the order size. Maximum: 1'],
  ['51', 'above the largest', { isLowMargin: () => true }, 'Maximum order size is 50'],
  ['50', 'margin', { isLowMargin: () => true }, 'Not enough margin'],
  ['1.5', 'multiple', { step: 1, decimalPlaces: 0 }, 'Order size must be a multiple of 1'],
  ['0.3', 'none: exactly three steps', { step: 0.1 }, undefined],
  ['0.3', 'multiple of a stake', { step: 0.2, unit: 'stake' }, 'Stake must be a multiple of 0.2'],
  ['0', 'smallest stake', { unit: 'stake' }, 'Minimum stake is 0.01'],
])('"%s" has the fault: %s', (text, _, options, message) => {
  const { input } = create(options);
  input.onInputChange(text);
  expect(input.errorMessage).toBe(message);
  expect(input.hasError).toBe(message !== undefined);
  // Nothing is rounded to a size that would do.
  input.onInputBlur();
  expect(input.errorMessage).toBe(message);
});

it('judges the new size by the margin that it needs, not by that of the size before', () => {
  // The callback reads the `input` that this statement declares, so it may run only after `create`
  // has returned; an earlier call would throw.
  const { input } = create({ isLowMargin: () => input.value! > 2 });
  input.onInputChange('3');
  expect(input.errorMessage).toBe('Not enough margin');
  input.onInputChange('2');
  expect(input.errorMessage).toBeUndefined();
});

describe('a step', () => {
  it('adds exactly one increment', () => {
    const { input, events } = create({ defaultValue: 0.1, min: 0.1, step: 0.1, decimalPlaces: 1 });
    for (let press = 0; press < 7; press += 1) input.onPressIncrement();
    expect([input.value, input.displayValue, input.hasError]).toEqual([0.8, '0.8', false]);
    input.onPressDecrement();
    // The second and third press, where plain addition would give 0.30000000000000004 instead of
    // 0.3.
    expect(events.slice(1, 3)).toEqual([
      ['increment', 0.3],
      ['increment', 0.4],
    ]);
    expect(events.at(-1)).toEqual(['decrement', 0.7]);
  });

  // Between two steps a press goes to the neighbouring one: 0.125 leads to 0.13 or 0.12. An empty
  // field starts at the minimum either way, and 70 comes down to the maximum of 50 but does not go
  // higher.
  it.each([
    ['', 0.01, 0.01],
    ['0', 0.01, 0],
    ['49.995', 50, 49.99],
    ['0.125', 0.13, 0.12],
    ['70', 70, 50],
    // Nobody knows from where.
    ['1.2.5', undefined, undefined],
  ])('from "%s" leads up to %s and down to %s', (text, up, down) => {
    const press = (button: 'onPressIncrement' | 'onPressDecrement') => {
      const { input } = create();
      input.onInputChange(text);
      input[button]();
      return input.value;
    };
    expect([press('onPressIncrement'), press('onPressDecrement')]).toEqual([up, down]);
  });

  // From 7 the next multiple of 5 is 10; adding the step would give 12, which has a fault.
  it('from a size between two whole ones leads to one that can be traded', () => {
    const { input } = create({ min: 5, step: 5, decimalPlaces: 0, defaultValue: 5 });
    input.onInputChange('7');
    input.onPressIncrement();
    expect([input.value, input.hasError]).toEqual([10, false]);
  });

  it('is not offered beyond the limits', () => {
    const { input, events } = create({ min: 1, max: 1, defaultValue: 1 });
    expect([input.incrementDisabled, input.decrementDisabled]).toEqual([true, true]);
    input.onPressIncrement();
    input.onPressDecrement();
    expect([input.value, events]).toEqual([1, []]);
  });
});

it('shows a given size to its last decimal', () => {
  // Rounded, it would close more of a position than there is, or leave a rest.
  const { input } = create({ defaultValue: 0.37, max: 0.37, step: 0.1, decimalPlaces: 1 });
  expect([input.value, input.displayValue]).toEqual([0.37, '0.37']);
  // The sum is 0.30000000000000004, and the field has to drop that noise without cutting real
  // decimals such as those of 0.37.
  input.onValueChange(0.1 + 0.2);
  expect(input.value).toBe(0.3);
});
