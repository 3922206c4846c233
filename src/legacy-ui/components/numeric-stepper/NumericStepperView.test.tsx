/*
 * Draws the stepper in a DOM and checks what its owner hears of presses and typing, and what a
 * disabled stepper still lets through. The tests get their spies from renderStepper, act on
 * elements found by role, then look at the calls and at the field.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { NumericStepperView } from './NumericStepperView';

/**
 * Gives the insets directly, so no provider has to measure a screen first.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

// Queries search the whole document, so a stepper left from an earlier test would make getByRole
// find two fields and fail.
afterEach(cleanup);

/**
 * The value stays "0.50" whatever the handlers are told, which shows that the stepper changes
 * nothing by itself.
 */
const renderStepper = (props: { editable?: boolean; incrementDisabled?: boolean } = {}) => {
  const handlers = { increment: vi.fn(), decrement: vi.fn(), onChangeText: vi.fn() };
  render(<NumericStepperView label="Lots" value="0.50" {...handlers} {...props} />, { wrapper });
  return handlers;
};

it('reports each press once and leaves the number to its owner', () => {
  const { increment, decrement } = renderStepper();
  fireEvent.click(screen.getByRole('button', { name: 'Lots: Increase' }));
  expect(increment).toHaveBeenCalledOnce();
  expect(decrement).not.toHaveBeenCalled();
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('0.50');
});

it('reports what was typed without the marks that steer its direction', () => {
  const { onChangeText } = renderStepper();
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '\u200E\u2066-1.5\u2069' } });
  // Comparing the whole list of calls checks the text and also that it was reported just once.
  expect(onChangeText.mock.calls).toEqual([['-1.5']]);
});

// The last number is how many presses of the decrease button arrive: 1 while only the other is
// disabled, 0 when the field is not editable.
it.each([
  ['one button', { editable: true, incrementDisabled: true }, 1],
  ['everything', { editable: false }, 0],
])('disables %s', (_, props, decrements) => {
  const { increment, decrement } = renderStepper(props);
  for (const button of screen.getAllByRole('button')) fireEvent.click(button);
  expect(increment).not.toHaveBeenCalled();
  expect(decrement).toHaveBeenCalledTimes(decrements);
  expect(screen.getByRole<HTMLInputElement>('textbox').readOnly).toBe(!props.editable);
});

it('takes no focus while it takes no keys, or it would miss the first digits of a number', () => {
  renderStepper({ editable: false });
  const field = screen.getByRole('textbox');
  // A press moves the focus unless somebody prevents it.
  expect([fireEvent.mouseDown(field), field.tabIndex]).toEqual([false, -1]);
  // The first field has to go before the second is drawn, as getByRole accepts a single match.
  cleanup();
  renderStepper();
  expect(screen.getByRole('textbox').tabIndex).toBe(0);
});
