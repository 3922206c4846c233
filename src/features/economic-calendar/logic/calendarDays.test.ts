/*
 * Checks the arithmetic of days and weeks in time zones where days differ in length. The local
 * functions follow the device's zone, which each test sets through TZ before making any date; the
 * reader gets its zone by name, so the two can be checked against each other.
 */
import { afterEach, expect, it, vi } from 'vitest';
import {
  buildDateTimeRange,
  createDateKeyReader,
  getLocalDateKey,
  getStripDays,
  getWeekEnd,
  getWeekStart,
  parseLocalDateKey,
  shiftDay,
} from './calendarDays';

afterEach(() => {
  vi.unstubAllEnvs();
});

// Days of 23 and 25 hours; in Cairo and Beirut a midnight is skipped or comes twice.
it.each([
  'Europe/London',
  'America/New_York',
  'Africa/Cairo',
  'Asia/Beirut',
  'Pacific/Chatham',
  'Asia/Tokyo',
])('in %s the weeks of a year hold each day once and leave no moment between them', (timeZone) => {
  vi.stubEnv('TZ', timeZone);
  const getDateKey = createDateKeyReader(timeZone);
  const keys: string[] = [];
  // 1 January 2026 is a Thursday, so with weeks from Monday the first one begins on 29 December
  // 2025.
  let weekStart = getWeekStart(parseLocalDateKey('2026-01-01'), 1);
  for (let week = 0; week < 53; week += 1) {
    const days = getStripDays(weekStart);
    const weekEnd = getWeekEnd(weekStart);
    keys.push(...days.map(getLocalDateKey));
    expect(days.map(getDateKey)).toEqual(days.map(getLocalDateKey));
    expect(getDateKey(weekEnd)).toBe(getLocalDateKey(days[6]!));
    weekStart = shiftDay(weekStart, 7);
    // A week ends on its last millisecond, so the next begins exactly one later, even across a
    // clock change.
    expect(weekStart.getTime() - weekEnd.getTime()).toBe(1);
  }
  // The expected 371 days are counted in UTC, where no day is longer or shorter. Days past the end
  // of December roll over: 29 + 3 gives 1 January.
  const expected = Array.from({ length: 53 * 7 }, (_, day) =>
    new Date(Date.UTC(2025, 11, 29 + day)).toISOString().slice(0, 10),
  );
  expect(keys).toEqual(expected);
});

it.each([
  ['Asia/Tokyo', '2026-03-01T15:00:00Z', '2026-03-08T14:59:59Z'],
  // The clocks change on the Sunday, so the week is an hour shorter.
  ['America/New_York', '2026-03-02T05:00:00Z', '2026-03-09T03:59:59Z'],
])('asks for the week of 2 March in %s', (timeZone, start, end) => {
  vi.stubEnv('TZ', timeZone);
  // 5 March is a Thursday, so its week begins on Monday 2 March. Midnight in Tokyo is 15:00 UTC of
  // the day before.
  const weekStart = getWeekStart(parseLocalDateKey('2026-03-05'), 1);
  expect(buildDateTimeRange({ start: weekStart, end: getWeekEnd(weekStart) })).toBe(
    `{"start_datetime":"${start}","end_datetime":"${end}"}`,
  );
});
