/*
 * Drives `retryWhileFailing` with a real `RequestStore` whose load fails by default, on fake
 * timers, and measures the waits between attempts.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RequestStore } from './RequestStore';
import { retryWhileFailing } from './retryWhileFailing';

const create = () => {
  const load = vi.fn<() => Promise<string>>().mockRejectedValue(new Error('502'));
  const request = new RequestStore(load);
  const stop = retryWhileFailing(request, () => request.fetch());
  request.fetch();
  return { load, request, stop };
};

beforeEach(() => {
  vi.useFakeTimers();
  // The waits are compared as exact seconds, so chance must not shift them.
  vi.spyOn(Math, 'random').mockReturnValue(0);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('waits longer after each failure, up to half a minute, and shortly again after a success', async () => {
  const { load, request } = create();
  const measureWait = async () => {
    // Lets the failed load settle and the next timer be set before the clock is read.
    await vi.advanceTimersByTimeAsync(0);
    const start = Date.now();
    await vi.advanceTimersToNextTimerAsync();
    return (Date.now() - start) / 1000;
  };
  const waits = [];
  for (let count = 0; count < 7; count++) waits.push(await measureWait());
  // Eight calls: the first fetch and seven repeats.
  expect([waits, load.mock.calls.length]).toEqual([[1, 2, 4, 8, 16, 30, 30], 8]);

  load.mockResolvedValueOnce('list');
  await measureWait();
  expect([request.value, vi.getTimerCount()]).toEqual(['list', 0]);
  // The success held for one call only, so this fetch fails and the wait is 1 second again, not
  // 30.
  request.fetch();
  expect(await measureWait()).toBe(1);
});

it.each(['stopped', 'cleared'])('asks no more once it is %s', async (what) => {
  const { load, request, stop } = create();
  // Half a second falls within the first wait, so a repeat is still pending.
  await vi.advanceTimersByTimeAsync(500);
  if (what === 'stopped') stop();
  else request.clear();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(load).toHaveBeenCalledOnce();
});
