/*
 * Checks with fake timers that each tap gives the shield its full time again, and that it goes
 * once that time has run out.
 */
import { act, cleanup, fireEvent, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TouchShieldView } from './TouchShieldView';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it('over a sheet stays for as long as somebody taps on impatiently, and no longer', () => {
  const { container } = render(<TouchShieldView />);
  const isUpAfter = (ms: number) => {
    act(() => vi.advanceTimersByTime(ms));
    return !!container.firstElementChild;
  };
  // The taps come 400 ms apart, so a shield that kept to its first 500 ms would be gone at the
  // second check.
  for (let tap = 0; tap < 10; tap += 1) {
    expect(isUpAfter(400)).toBe(true);
    fireEvent.mouseDown(container.firstElementChild!);
    fireEvent.mouseUp(container.firstElementChild!);
  }
  // Evaluated from left to right: still up 499 ms after the last tap, gone 1 ms later.
  expect([isUpAfter(499), isUpAfter(1)]).toEqual([true, false]);
});
