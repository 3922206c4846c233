import { afterEach, expect, it } from 'vitest';
import { TEST_TIME_ZONE } from '../../../../test/testClock';
import { countDaysUntil } from './quizWaitNotice';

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
  process.env.TZ = 'Europe/Berlin';
  expect(countDaysUntil(Date.parse(until), Date.parse(now))).toBe(days);
});
