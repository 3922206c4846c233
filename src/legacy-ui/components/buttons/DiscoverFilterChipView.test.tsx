/*
 * Checks which taps on the chip reach `onPress` and how its count is written.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { DiscoverFilterChipView } from './DiscoverFilterChipView';

afterEach(cleanup);

// A given `disabled` outweighs `selected`: the third row is selected and still takes the tap.
it.each([
  [{}, 1],
  [{ selected: () => true }, 0],
  [{ selected: true, disabled: false }, 1],
  [{ selected: false, disabled: true }, 0],
])('with %o a tap counts %i times', (props, times) => {
  const onPress = vi.fn();
  render(<DiscoverFilterChipView {...props} text="Forex" onPress={onPress} testID="chip" />);
  fireEvent.click(screen.getByText('Forex'));
  expect(onPress).toHaveBeenCalledTimes(times);
});

// 99 is the last count written in full; 0 leaves the label alone.
it.each([
  [0, 'Forex'],
  [99, 'Forex99'],
  [100, 'Forex99+'],
])('a count of %i reads %s', (count, text) => {
  render(<DiscoverFilterChipView count={count} text="Forex" onPress={() => {}} testID="chip" />);
  expect(screen.getByTestId('chip').textContent).toBe(text);
});
