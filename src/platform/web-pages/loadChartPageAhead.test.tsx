/*
 * Runs the browser's variant on fake timers and looks for its frame in the document.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadChartPageAhead } from './loadChartPageAhead.web';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a browser starts the chart page ahead only once the user has stopped scrolling', async () => {
  // A scroll event does not bubble, so the window hears this one only while capturing.
  const list = document.createElement('div');
  document.body.append(list);
  loadChartPageAhead();
  // Each turn stays below the 500 ms of rest, and its scroll starts the wait anew.
  for (let turn = 0; turn < 10; turn += 1) {
    await vi.advanceTimersByTimeAsync(400);
    expect(document.querySelector('iframe')).toBeNull();
    list.dispatchEvent(new Event('scroll'));
  }
  await vi.advanceTimersByTimeAsync(500);
  const frame = document.querySelector('iframe');
  expect(frame).not.toBeNull();
  // It goes once it has loaded, and no later rest brings another.
  frame!.remove();
  list.dispatchEvent(new Event('scroll'));
  await vi.advanceTimersByTimeAsync(500);
  expect(document.querySelector('iframe')).toBeNull();
});
