/*
 * Checks how EconomicCalendarStore times out, shares and clears its requests. Each test gets its
 * store from setUp, where the back end's promises never settle, so a request can end only by the
 * time limit or by a clear. A spy in place of the logger's warnings tells a failure from a
 * deliberate stop.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { logger } from '#/logging/logger';
import type { RankedEventsQuery } from '#/network/bff/bffRequests';
import { EconomicCalendarStore } from './EconomicCalendarStore';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** A back end that never answers. */
const setUp = () => {
  const warn = vi.spyOn(logger, 'warn').mockImplementation(() => {});
  const getRankedEvents = vi.fn((_?: RankedEventsQuery) => new Promise<never>(() => {}));
  const getEventsCalendar = vi.fn(() => new Promise<never>(() => {}));
  const store = new EconomicCalendarStore({
    networkStore: { bffHttpClient: { getEventsCalendar, getRankedEvents } },
  });
  return { store, getRankedEvents, warn };
};

it('gives up an answer that does not come, and ends its request', async () => {
  // The clock has to be faked before the fetch, or the time limit would run on a real timer.
  vi.useFakeTimers();
  const { store, getRankedEvents, warn } = setUp();
  const request = store.getRankedEventsRequest({ datetime_range: 'week', symbolNames: ['A'] });
  request.fetch();
  // The limit is 30,000 ms: one millisecond before it the request still loads, and the next one
  // ends it.
  await vi.advanceTimersByTimeAsync(29_999);
  expect(request.isLoading).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect([request.isLoading, request.isSuccess]).toEqual([false, false]);
  expect(getRankedEvents.mock.lastCall?.[0]?.signal?.aborted).toBe(true);
  expect(warn).toHaveBeenCalledOnce();
});

it('keeps what it knows when the account has other instruments', () => {
  const { store } = setUp();
  const ask = (params: object) => store.getRankedEventsRequest({ datetime_range: 'week', ...params });
  const request = ask({ symbolNames: ['A'] });
  expect(ask({ symbolNames: ['A', 'B'] })).toBe(request);
  // Filters are part of the key and the names of symbols are not, so only this call makes another
  // request.
  expect(ask({ symbolNames: ['A'], filters: '{}' })).not.toBe(request);
});

it('stops what is under way when it is cleared, which is no failure', async () => {
  const { store, getRankedEvents, warn } = setUp();
  const params = { datetime_range: 'week', timezone: 'Europe/London' };
  const answers = [
    store.getRankedEventsRequest(params).fetch(),
    store.getEventsCalendarRequest(params).fetch(),
  ];
  // Gives the fetches a turn to reach the back end, because the check of the signal below needs
  // that call.
  await Promise.resolve();
  store.clear();
  const outcomes = await Promise.allSettled(answers);
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(getRankedEvents.mock.lastCall?.[0]?.signal?.aborted).toBe(true);
  expect(store.findEventsCalendarRequest(params)).toBeUndefined();
  expect(warn).not.toHaveBeenCalled();
});
