/*
 * Drives a real stepper model through focus, input and blur, and checks when its field reports a
 * missing number.
 */
import { expect, it } from 'vitest';
import { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { localeMap } from '#/localisation/localeMap';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { getFieldMessage } from './getFieldMessage';

type Field = NumericStepperViewModel;

/**
 * There is no blur at the end, so the field still has focus and is not yet blamed for being empty.
 */
const empty = (field: Field) => {
  field.onInputFocus();
  field.onInputChange('');
};

it.each<[string, number | undefined, (field: Field) => void, string | undefined]>([
  ['that holds a number', 1.5, () => {}, undefined],
  ['that is being emptied', 1.5, empty, undefined],
  [
    'that was left empty',
    1.5,
    (field) => {
      // Now the value is gone, a default text exists and focus has left: all three conditions for
      // the message hold.
      empty(field);
      field.onInputBlur();
    },
    'Missing',
  ],
  ['that waits for its first number', undefined, () => {}, undefined],
])('a field %s says what it wants or nothing', (_, defaultValue, act, message) => {
  // Without a default, an undefined value is a field still waiting, not one that was emptied.
  const field = new NumericStepperViewModel({
    defaultValue,
    increaseBy: 1,
    decreaseBy: 1,
    localeStore: { strings: localeMap.en },
    numericFormatterStore: createFakeNumericFormatterStore(),
  });
  act(field);
  expect(getFieldMessage(field, 'Missing')).toBe(message);
});
