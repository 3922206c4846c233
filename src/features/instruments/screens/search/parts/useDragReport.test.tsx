/*
 * Plays scripted gestures on the hook's handlers under fake timers and checks which of start and
 * end the listener heard last. A string step calls the handler of that name, and a number lets so
 * many milliseconds pass.
 */
import { renderHook } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { useDragReport } from './useDragReport';

afterEach(() => vi.useRealTimers());

type Step = keyof ReturnType<typeof useDragReport> | number;

// The wait is 150 ms. In the fling that goes on, the scroll at 100 ms starts it again, so at 200
// ms only 100 ms of it have passed.
it.each<[string, Step[], boolean]>([
  ['a finger that rests on it', ['onScrollBeginDrag', 'onScroll', 1000], true],
  ['a drag without momentum', ['onScrollBeginDrag', 'onScrollEndDrag', 200], false],
  ['a fling that goes on', ['onScrollBeginDrag', 'onScrollEndDrag', 100, 'onScroll', 100], true],
  ['a fling that has ended', ['onScrollBeginDrag', 'onScrollEndDrag', 'onMomentumScrollEnd'], false],
  ['a fling that is caught', ['onScrollBeginDrag', 'onScrollEndDrag', 'onScrollBeginDrag', 1000], true],
])('whether a list scrolls after %s', (_, steps, expected) => {
  vi.useFakeTimers();
  let isScrolling = false;
  const listener = {
    onScrollBeginDrag: () => {
      isScrolling = true;
    },
    onMomentumScrollEnd: () => {
      isScrolling = false;
    },
  };
  const { result } = renderHook(() => useDragReport(listener));
  for (const step of steps) {
    if (typeof step === 'number') vi.advanceTimersByTime(step);
    else result.current[step]();
  }
  expect(isScrolling).toBe(expected);
});
