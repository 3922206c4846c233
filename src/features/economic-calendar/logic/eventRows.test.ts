/*
 * Checks how replies from the network become rows: first the text of a single figure, then the
 * grouping of events by day.
 */
import { expect, it } from 'vitest';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import type { RankedEvent } from '#/network/bff/bffReplies';
import { buildEventRowsByDateKey, createEventRow } from './eventRows';

// A missing figure becomes a dash, while 0 is a real figure and is written. Potencies such as K
// follow the number directly, ZERO and NONE add nothing, and a currency comes last after a space.
it.each([
  [undefined, '%', 'K', '-'],
  [0, '%', 'ZERO', '0%'],
  [3.1, '%', 'ZERO', '3.1%'],
  [-0.5, undefined, undefined, '-0.5'],
  [250, 'NONE', 'K', '250K'],
  [1.2, 'USD', 'B', '1.2B USD'],
  [0.0000005, undefined, undefined, '0.0000005'],
  [1234.5, 'NONE', undefined, '1,234.5'],
])('writes %s in %s and %s as %s', (value, unit, potency, text) => {
  const event = { date_utc: '2026-03-04T22:00:00Z', actual: value, unit, potency } as RankedEvent;
  expect(createEventRow(event, numericalFormatter)?.actualValue).toBe(text);
});

it('puts each event on its day in the time zone, in the order of their times', () => {
  // Holds just the fields this test needs, so the cast stands in for the rest.
  const create = (event_date_id: string, date_utc: string) =>
    ({ event_date_id, date_utc, country_code: 'UK', volatility: 'HIGH' }) as RankedEvent;
  const rows = buildEventRowsByDateKey(
    [
      create('late', '2026-03-04T22:00:00Z'),
      create('first of two', '2026-03-04T13:30:00Z'),
      create('second of two', '2026-03-04T13:30:00Z'),
      create('after midnight', '2026-03-04T03:00:00Z'),
      create('without a time', 'soon'),
    ],
    numericalFormatter,
    'America/New_York',
  );
  // New York is five hours behind UTC on this date, so 03:00 on 4 March is 22:00 on the 3rd.
  // Events at the same time keep the order they came in, and the one whose time cannot be read is
  // left out.
  expect([...rows].map(([dateKey, day]) => [dateKey, ...day.map(({ eventDateId }) => eventDateId)])).toEqual([
    ['2026-03-03', 'after midnight'],
    ['2026-03-04', 'first of two', 'second of two', 'late'],
  ]);
  // The reply's "UK" becomes "GB" in the row, and the figure it lacks becomes a dash.
  expect(rows.get('2026-03-03')).toMatchObject([{ countryCode: 'GB', impact: 'high', previousValue: '-' }]);
});
