/*
 * Checks the trading hours from raw session events up to the answers drawn from them: open or not,
 * the next opening, a weekday's text and the chart's rows. Those that depend on the time get a
 * fixed one in UTC, so the clock doesn't matter.
 */
import { describe, expect, it } from 'vitest';
import { getMarketHours } from './getMarketHours';
import { getDaysOfWeekTradingSessions, getUpcomingTradingSession, isMarketOpen } from './tradingSessions';

const open = (time: string) => ({ event: 'SESSION_OPEN', time });
const close = (time: string) => ({ event: 'SESSION_CLOSE', time });

const WORKING_DAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'].flatMap((day) => [
  open(`${day}, 00:00:00Z`),
  close(`${day}, 23:59:59Z`),
]);

const WEEKEND = [
  open('Saturday, 00:00:00Z'),
  close('Saturday, 23:59:59Z'),
  open('Sunday, 00:00:00Z'),
  close('Sunday, 23:59:59Z'),
  open('Monday, 00:30:00Z'),
];

// 5 January 2026 is a Monday.
describe('isMarketOpen', () => {
  // Friday's close reads as minute 1439, which is outside since Saturday has no session; Monday's
  // is moved to 1440 because Tuesday opens at 00:00. A lone close at midnight pairs with an
  // opening at 00:00, and that empty range is dropped, which leaves the market closed.
  it.each([
    ['in a session', WORKING_DAYS, '2026-01-05T10:00:00Z', true],
    ['at the weekend', WORKING_DAYS, '2026-01-10T10:00:00Z', false],
    ['at the end of a day that the next one goes on', WORKING_DAYS, '2026-01-05T23:59:30Z', true],
    ['in the minute of the close', WORKING_DAYS, '2026-01-09T23:59:30Z', false],
    ['from Saturday to Sunday', WEEKEND, '2026-01-10T23:59:30Z', true],
    ['before a day that opens later', WEEKEND, '2026-01-11T23:59:30Z', false],
    ['without sessions', [], '2026-01-10T10:00:00Z', true],
    ['with a close alone, at midnight', [close('Monday, 00:00:00Z')], '2026-01-05T10:00:00Z', false],
  ])('%s', (_, events, now, expected) => {
    expect(isMarketOpen(events, new Date(now))).toBe(expected);
  });
});

describe('getUpcomingTradingSession', () => {
  // An opening must lie after now, so at Monday 00:00 Monday's own moves on a week and Tuesday's
  // is the nearest.
  it.each([
    ['during a session', '2026-01-05T10:00:00Z', '2026-01-06T00:00:00.000Z'],
    ['over the weekend', '2026-01-09T10:00:00Z', '2026-01-12T00:00:00.000Z'],
    ['at the opening itself', '2026-01-05T00:00:00Z', '2026-01-06T00:00:00.000Z'],
  ])('%s', (_, now, expected) => {
    expect(getUpcomingTradingSession(WORKING_DAYS, new Date(now))?.upcomingDate.toISOString()).toBe(expected);
  });

  it('gives nothing without sessions', () => {
    expect(getUpcomingTradingSession([])).toBeUndefined();
  });
});

describe('getDaysOfWeekTradingSessions', () => {
  // With two openings the close takes the latest, 09:00–10:00, and 08:00 runs to 23:59. The 10:00
  // close and the 08:00 opening after it then cancel out.
  it.each([
    [
      'a break',
      [open('Monday, 01:00:00Z'), close('Monday, 20:00:00Z'), open('Monday, 21:00:00Z')],
      '01:00–20:00 | 21:00–23:59',
    ],
    [
      'two openings before one close',
      [open('Monday, 08:00:00Z'), open('Monday, 09:00:00Z'), close('Monday, 10:00:00Z')],
      '09:00–23:59',
    ],
  ])('%s', (_, events, expected) => {
    // The first row is Monday, as the week starts there by default.
    expect(getDaysOfWeekTradingSessions(events)[0]).toEqual({ day: 'Monday', timeFormatted: expected });
  });
});

it('gives the chart a row for each range, and an empty range for a closed day', () => {
  // The openings are out of order here, and the last has no close, so its range ends at 23:59.
  const events = [open('Monday, 21:00:00Z'), open('Monday, 01:00:00Z'), close('Monday, 20:00:00Z')];
  expect(getMarketHours(events).slice(0, 4)).toEqual([
    { dayofweek: 0, open: '00:00', close: '00:00' },
    { dayofweek: 1, open: '01:00', close: '20:00' },
    { dayofweek: 1, open: '21:00', close: '23:59' },
    { dayofweek: 2, open: '00:00', close: '00:00' },
  ]);
});
