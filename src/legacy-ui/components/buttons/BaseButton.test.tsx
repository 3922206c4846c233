/*
 * Checks how the button treats taps while it loads or is disabled, and which of several background
 * colours wins.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { BaseButton, type BaseButtonProps } from './BaseButton';

afterEach(cleanup);

/**
 * The case's props come last, so they can replace the label. The element returned is the pressable
 * part, not the wrapper around it.
 */
const draw = (props: BaseButtonProps) => {
  render(<BaseButton testID="order" text="Buy" {...props} />);
  return screen.getByTestId('order');
};

it('goes on taking taps while it loads', () => {
  const onPress = vi.fn();
  fireEvent.click(draw({ loading: true, onPress }));
  expect(onPress).toHaveBeenCalledOnce();
  expect(screen.queryByText('Buy')).toBeNull();
  // The label is gone from the screen, but the button keeps its name for a screen reader.
  expect(screen.getByRole('button', { name: 'Buy' })).toBeTruthy();
});

it('reports taps while it is disabled, and does nothing else', () => {
  const [onPress, onDisabledPress] = [vi.fn(), vi.fn()];
  const button = draw({ disabled: true, onPress, onDisabledPress });
  fireEvent.click(button);
  // While the button is disabled, its next sibling takes the taps. The click on the button itself
  // reports nothing, hence one call and not two.
  fireEvent.click(button.nextElementSibling!);
  expect(onPress).not.toHaveBeenCalled();
  expect(onDisabledPress).toHaveBeenCalledOnce();
});

const GREY = 'rgba(21, 21, 21, 0.05)';
const BLACK = 'rgba(21, 21, 21, 1.00)';
const buttonStyles = { backgroundColor: 'rgba(1, 1, 1, 1.00)' };
const backgroundColor = 'rgba(2, 2, 2, 1.00)';

// Each row adds a stronger source of colour to those of the row before, so the order of precedence
// is tested step by step.
it.each<[string, BaseButtonProps, string]>([
  ['the grey of disabled buttons', { disabled: true }, GREY],
  ["the caller's style, also while disabled", { disabled: true, buttonStyles }, 'rgba(1, 1, 1, 1.00)'],
  ["the caller's colour over that", { disabled: true, buttonStyles, backgroundColor }, 'rgba(2, 2, 2, 1.00)'],
  [
    'the colour of a choice over all',
    { buttonType: 'Selected', isSelected: true, disabled: true, buttonStyles, backgroundColor },
    BLACK,
  ],
])('shows %s', (_name, props, color) => {
  expect(getComputedStyle(draw(props)).backgroundColor).toBe(color);
});
