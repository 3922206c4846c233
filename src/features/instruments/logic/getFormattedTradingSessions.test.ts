/*
 * Runs weekly UTC sessions through the conversion to local time and the grouping of days, with the
 * time zone set by the TZ variable. Fixed cases pin the exact text. A sweep over a whole year then
 * compares the displayed hours with isMarketOpen, which works from the same events, so the two
 * can't drift apart unnoticed.
 */
import { de } from 'date-fns/locale/de';
import { enAU } from 'date-fns/locale/en-AU';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { getFormattedTradingSessions } from './getFormattedTradingSessions';
import { getLocalTradingSessions } from './getLocalTradingSessions';
import { DAYS_OF_WEEK, getDaysOfWeekTradingSessions, isMarketOpen, toMinutes } from './tradingSessions';

const sessions = (days: readonly string[], from = '00:00:00', to = '23:59:59') =>
  days.flatMap((day) => [
    { event: 'SESSION_OPEN', time: `${day}, ${from}Z` },
    { event: 'SESSION_CLOSE', time: `${day}, ${to}Z` },
  ]);

const WORKING_DAYS = DAYS_OF_WEEK.slice(1, 6);
const ALWAYS = sessions(DAYS_OF_WEEK);
const SHARES = sessions(WORKING_DAYS, '14:30:00', '21:00:00');
/**
 * One session from Sunday 22:00 to Friday 22:00, cut at each UTC midnight. The one-second gaps
 * between 23:59:59 and 00:00:00 must not show up as breaks.
 */
const FOREX = [
  ...sessions(['Sunday'], '22:00:00'),
  ...sessions(WORKING_DAYS.slice(0, 4)),
  ...sessions(['Friday'], '00:00:00', '22:00:00'),
];

const english = { dateFnsLocale: enAU, strings: { instrumentScreen: { infoSheet: { closed: 'Closed' } } } };
const WINTER = '2026-01-07T12:00:00Z';

afterEach(() => vi.unstubAllEnvs());

// The offset is that of each session and not of the present moment. On 8 March at 06:00 UTC New
// York is still five hours behind, yet Monday's 14:30 has to read 10:30.
it.each([
  ['UTC', WINTER, sessions(WORKING_DAYS), 'Mon-Fri 00:00–23:59\nSat-Sun Closed'],
  [
    'Europe/Berlin',
    WINTER,
    sessions(WORKING_DAYS),
    'Monday 01:00–23:59\nTue-Fri 00:00–23:59\nSaturday 00:00–00:59\nSunday Closed',
  ],
  ['America/New_York', WINTER, SHARES, 'Mon-Fri 09:30–16:00\nSat-Sun Closed'],
  // The clocks went forward on the Sunday of this week.
  ['America/New_York', '2026-03-08T06:00:00Z', SHARES, 'Mon-Fri 10:30–17:00\nSat-Sun Closed'],
  ['Europe/Berlin', '2026-03-31T12:00:00Z', ALWAYS, 'Mon-Sun 00:00–23:59'],
  ['Europe/Berlin', '2026-10-27T12:00:00Z', ALWAYS, 'Mon-Sun 00:00–23:59'],
  // Friday's close is at midnight here.
  ['Europe/Athens', WINTER, FOREX, 'Mon-Fri 00:00–23:59\nSat-Sun Closed'],
  [
    'UTC',
    WINTER,
    sessions(['Monday', 'Tuesday', 'Thursday']),
    'Mon-Tue & Thu 00:00–23:59\nWed & Fri-Sun Closed',
  ],
  ['UTC', WINTER, [{ event: 'SESSION_OPEN', time: 'Monday, noon' }], 'Mon-Sun Closed'],
])('in %s on %s', (zone, now, events, expected) => {
  // Node applies a changed TZ to dates at once, so it has to be set before the sessions are
  // converted.
  vi.stubEnv('TZ', zone);
  expect(getFormattedTradingSessions(events, english, new Date(now))).toBe(expected);
});

it("speaks the user's language", () => {
  vi.stubEnv('TZ', 'UTC');
  const german = { dateFnsLocale: de, strings: { instrumentScreen: { infoSheet: { closed: 'Zu' } } } };
  // No moment is passed, as UTC has no clock changes and each week gives the same hours.
  expect(getFormattedTradingSessions(sessions(DAYS_OF_WEEK.slice(1)), german)).toBe(
    'Mo.-Sa. 00:00–23:59\nSonntag Zu',
  );
});

/** Whether a moment is in one of the ranges "09:00–17:30 | 22:00–06:00", as local times with their last minute. */
const isWithin = (ranges: string, now: Date): boolean => {
  const minute = now.getHours() * 60 + now.getMinutes();
  return ranges.split(' | ').some((range) => {
    // A text without a dash, such as that of a closed day, leaves the end as NaN. Each comparison
    // with it fails, so the moment counts as outside.
    const [start = Number.NaN, end = Number.NaN] = range.split('–').map(toMinutes);
    // A start after the end means a range over midnight: in 22:00–06:00, both 23:00 and 05:00 are
    // inside.
    return start > end ? minute >= start || minute <= end : minute >= start && minute <= end;
  });
};

// From eleven hours behind UTC to fourteen ahead, with offsets such as Kathmandu's 5:45 that are
// no whole hours.
describe.each([
  'Pacific/Pago_Pago',
  'America/Los_Angeles',
  'America/St_Johns',
  'America/Santiago',
  'Europe/London',
  'Europe/Chisinau',
  'Asia/Jerusalem',
  'Asia/Kathmandu',
  'Australia/Sydney',
  'Pacific/Kiritimati',
])('in %s', (zone) => {
  it('the hours shown are those in which the market is open, all year', () => {
    vi.stubEnv('TZ', zone);
    const wrong: string[] = [];
    // Five hours don't divide a day, so the samples move through every hour of the UTC day.
    // Starting at seven past keeps them off the minutes in which sessions begin or end.
    const step = 5 * 3_600_000;
    for (let time = Date.parse('2026-01-01T00:07:00Z'); time < Date.parse('2027-01-01'); time += step) {
      const now = new Date(time);
      for (const events of [ALWAYS, FOREX, SHARES]) {
        // With false the rows start on Sunday, so getDay() is their index.
        const row = getDaysOfWeekTradingSessions(getLocalTradingSessions(events, now), false)[now.getDay()]!;
        if (isWithin(row.timeFormatted, now) !== isMarketOpen(events, now)) {
          wrong.push(`${now}: ${row.timeFormatted}`);
        }
      }
    }
    expect(wrong).toEqual([]);
  });
});
