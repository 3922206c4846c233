/*
 * Checks the input through what a user meets: the text shown, the border colour, the role and the
 * taps that get through. Each test draws one field with the test ID `price` and finds its parts by
 * the suffixes added to that ID. Most then change properties on the same mounted field, so what it
 * remembers, such as its focus, carries over.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { CloseIconSVG } from '../icons/legacyIcons';
import { BaseInput, type BaseInputProps } from './BaseInput';

afterEach(cleanup);

const draw = (props: Partial<BaseInputProps>) => {
  const field = <BaseInput testID="price" value="" {...props} />;
  const { rerender } = render(field);
  return {
    input: screen.getByTestId<HTMLInputElement>('price'),
    // Starts again from the first properties each time, so changes do not add up: `change({})`
    // takes back an earlier `errorText`.
    change: (changes: Partial<BaseInputProps>) =>
      rerender(<BaseInput testID="price" value="" {...props} {...changes} />),
  };
};

const getBorderColor = () => getComputedStyle(screen.getByTestId('price.inputContainer')).borderTopColor;

it('shows and reports no more characters than it takes', () => {
  const onChangeText = vi.fn();
  // The counter shows the length of the value as given, 20, though the field shows only 14
  // characters.
  const { input } = draw({ value: 'x'.repeat(20), maxLength: 14, showCounterText: true, onChangeText });
  expect(input.value).toBe('x'.repeat(14));
  expect(screen.getByTestId('price.counterText').textContent).toBe('20 / 14');
  // One character too many is refused as a whole, not cut to 14, and the old text stays.
  fireEvent.change(input, { target: { value: 'y'.repeat(15) } });
  expect(onChangeText).not.toHaveBeenCalled();
  expect(input.value).toBe('x'.repeat(14));
  fireEvent.change(input, { target: { value: 'y'.repeat(14) } });
  expect(onChangeText).toHaveBeenCalledExactlyOnceWith('y'.repeat(14));
});

it('shows the focus in its border, and an error over it', () => {
  const { input, change } = draw({});
  const atRest = getBorderColor();
  // Focus is set on the element directly, so `act` is needed to have the new border drawn before
  // it is read.
  act(() => input.focus());
  const focused = getBorderColor();
  change({ errorText: 'Too low' });
  const wrong = getBorderColor();
  expect(new Set([atRest, focused, wrong]).size).toBe(3);
  // The error colour has to outlast the focus.
  act(() => input.blur());
  expect(getBorderColor()).toBe(wrong);
  change({});
  expect(getBorderColor()).toBe(atRest);
});

it('can show an error in the border alone', () => {
  draw({ errorText: 'Too low', showErrorText: false });
  expect(screen.queryByText('Too low')).toBeNull();
});

it('can be a button, which reports each tap once', () => {
  const onInputPress = vi.fn();
  const { change } = draw({ fieldTitle: 'Period', value: '14', onInputPress });
  const button = screen.getByRole('button', { name: 'Period, 14' });
  expect(screen.queryByRole('textbox')).toBeNull();
  fireEvent.click(button);
  expect(onInputPress).toHaveBeenCalledOnce();
  // The count stays at one after the second click, which shows that the disabled button dropped
  // it.
  change({ isDisabled: true });
  fireEvent.click(button);
  expect(onInputPress).toHaveBeenCalledOnce();
});

it('shows an icon at its end only with something to do', () => {
  const onRightIconPress = vi.fn();
  // `showRightIcon` and an icon are not enough without a handler.
  const { change } = draw({ showRightIcon: true, RightIcon: CloseIconSVG });
  expect(screen.queryByTestId('price.rightIcon')).toBeNull();
  change({ onRightIconPress });
  fireEvent.click(screen.getByTestId('price.rightIcon'));
  expect(onRightIconPress).toHaveBeenCalledOnce();
});
