/*
 * Checks which index a wheel reports when it comes to rest or a row is pressed. The timers are
 * fake, so that the tests can run out both the wait after a jump and the wait for rest.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WheelColumnView } from './WheelColumnView';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const items = ['January', 'February', 'March'].map((label, id) => ({ id, label }));

const draw = (selectedIndex: number) => {
  const onChange = vi.fn();
  render(<WheelColumnView testID="wheel" items={items} selectedIndex={selectedIndex} onChange={onChange} />);
  // Ends the jump that the first draw starts. Until then the wheel ignores where it settles.
  act(() => vi.runAllTimers());
  return onChange;
};

// A row is 56 high.
it.each([
  [84, 1, undefined],
  [85, 1, 2],
  [84, 0, 1],
  [-40, 1, 0],
  [1000, 0, 2],
])('at rest %i down, with row %i chosen before, it reports %s', (offset, selectedIndex, reported) => {
  const onChange = draw(selectedIndex);
  const wheel = screen.getByTestId('wheel');
  Object.defineProperty(wheel, 'scrollTop', { value: offset });
  fireEvent.scroll(wheel);
  act(() => vi.runAllTimers());
  // 84 is exactly one and a half rows and keeps row 1, while 85 gives row 2. Offsets beyond the
  // ends give the first or last row.
  expect(onChange.mock.calls).toEqual(reported === undefined ? [] : [[reported]]);
});

it('takes a press on a row, too', () => {
  const onChange = draw(0);
  fireEvent.click(screen.getByRole('option', { name: 'March' }));
  expect(onChange.mock.calls).toEqual([[2]]);
});
