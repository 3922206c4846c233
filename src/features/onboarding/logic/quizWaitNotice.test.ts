/*
 * Checks that the wait is counted in calendar days of the device's zone, not in spans of 24 hours.
 */
import { enGB } from 'date-fns/locale/en-GB';
import { afterEach, expect, it } from 'vitest';
import { TEST_TIME_ZONE } from '../../../../test/testClock';
import { getQuizWaitNotice } from './quizWaitNotice';

afterEach(() => {
  process.env.TZ = TEST_TIME_ZONE;
});

it.each([
  // The clocks change on the way.
  ['2026-03-28T23:30', '2026-03-30T09:00', 2],
  ['2026-03-10T23:30', '2026-03-11T00:15', 1],
  ['2026-03-10T23:30', '2026-03-10T23:59', 1],
  ['2026-03-10T09:00', '2026-03-17T08:00', 7],
])('from %s in Berlin, %s is %i days away', (now, until, days) => {
  // Must precede the parsing below, since times without an offset are read in the current zone.
  process.env.TZ = 'Europe/Berlin';
  const quiz = { failedCount: 2, blockedUntil: Date.parse(until) };
  // Hands back the bare count, so the notice itself can be compared with the days.
  const texts = { retryAvailableInDaysOnDate: ({ count }: { count: number }) => count };
  expect(getQuizWaitNotice(quiz as never, Date.parse(now), texts as never, enGB)).toBe(days);
});
