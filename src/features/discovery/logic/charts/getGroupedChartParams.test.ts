/*
 * Checks candle requests at fixed moments in UTC: weekly hours go in, and group, candle type,
 * count and time range come out as one flat row. Cases with a single symbol run under three device
 * time zones, and the last test mixes four symbols to check the grouping.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { getGroupedChartParams } from './getGroupedChartParams';

const { CANDLE_TYPE_MINUTE_1, CANDLE_TYPE_MINUTE_5, CANDLE_TYPE_MINUTE_15, CANDLE_TYPE_MINUTE_30 } =
  ProtoOrvoCandleType;
const { CANDLE_TYPE_HOUR_1 } = ProtoOrvoCandleType;

const WORKING_DAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'];

/** Closes before openings, as hours may come in any order. */
const trade = (from: string, to: string, days = WORKING_DAYS) =>
  days.flatMap((day) => [
    { event: 'SESSION_CLOSE', time: `${day}, ${to}:00Z` },
    { event: 'SESSION_OPEN', time: `${day}, ${from}:00Z` },
  ]);

/**
 * A name that is missing here, such as `Unknown`, yields no hours, which leads to the chart of
 * three days.
 */
const HOURS: Record<string, ReturnType<typeof trade>> = {
  EURUSD: trade('00:00', '23:59'),
  GBPUSD: trade('00:00', '23:59'),
  Tesla: trade('14:30', '21:00'),
  DAX: trade('08:00', '16:30'),
  DAX_FUTURE: trade('08:00', '21:00'),
  SUNDAYS: trade('10:00', '12:00', ['Sunday']),
};

/**
 * The request holds seconds and `Date` wants milliseconds. The cut at 16 characters ends the text
 * after the minutes.
 */
const getCharts = (now: string, ...symbols: string[]) =>
  getGroupedChartParams({
    accountId: '',
    symbols,
    now: Date.parse(now),
    symbolInfo: (name) => HOURS[name] && { tradingSessions: HOURS[name] },
  }).map(({ symbols: group, type, count, fromTime, toTime }) => [
    group.join(),
    type,
    count,
    ...[fromTime, toTime].map((time) => new Date(time * 1000).toISOString().slice(0, 16)),
  ]);

// The zone is set for the whole process, so without this it would leak into the tests that follow.
afterEach(() => vi.unstubAllEnvs());

// 5 January 2026 is a Monday.
it.each([
  [
    'a running day',
    '2026-01-06T12:00Z',
    'EURUSD',
    CANDLE_TYPE_MINUTE_30,
    '2026-01-06T00:00',
    '2026-01-06T12:00',
  ],
  [
    'two hours of one',
    '2026-01-06T02:00Z',
    'EURUSD',
    CANDLE_TYPE_MINUTE_5,
    '2026-01-06T00:00',
    '2026-01-06T02:00',
  ],
  [
    'its first minutes',
    '2026-01-06T00:10Z',
    'EURUSD',
    CANDLE_TYPE_MINUTE_1,
    '2026-01-05T23:46',
    '2026-01-06T00:10',
  ],
  [
    'a session that is over',
    '2026-01-05T22:00Z',
    'Tesla',
    CANDLE_TYPE_MINUTE_15,
    '2026-01-05T15:00',
    '2026-01-05T21:00',
  ],
  [
    'the day before an opening',
    '2026-01-06T09:00Z',
    'Tesla',
    CANDLE_TYPE_MINUTE_15,
    '2026-01-05T15:00',
    '2026-01-05T21:00',
  ],
  ['a weekend', '2026-01-10T12:00Z', 'EURUSD', CANDLE_TYPE_HOUR_1, '2026-01-08T23:59', '2026-01-09T23:59'],
  [
    'a market of one day a week',
    '2026-01-10T12:00Z',
    'SUNDAYS',
    CANDLE_TYPE_MINUTE_5,
    '2026-01-04T10:00',
    '2026-01-04T12:00',
  ],
  [
    'unknown hours',
    '2026-01-10T12:00Z',
    'Unknown',
    CANDLE_TYPE_HOUR_1,
    '2026-01-07T12:00',
    '2026-01-10T12:00',
  ],
])('a chart shows %s, wherever the device is', (_, now, symbol, type, from, to) => {
  // Three days of hours are 3 × 24 = 72 candles. Half hours are asked for by the whole day, and
  // the other sizes by the 24 candles of a session.
  const count = symbol === 'Unknown' ? 72 : type === CANDLE_TYPE_MINUTE_30 ? 48 : 24;
  // There it is another day already, or still.
  for (const zone of ['UTC', 'Australia/Brisbane', 'Pacific/Honolulu']) {
    vi.stubEnv('TZ', zone);
    // The zone is passed as the message, so a failure tells in which of the three it happened.
    expect(getCharts(now, symbol), zone).toEqual([[symbol, type, count, from, to]]);
  }
});

it('instruments whose day began together share a request, up to the latest price among them', () => {
  // DAX is over at 16:30, but DAX_FUTURE still trades, so their chart runs to 20:00: 12 hours / 24
  // are 30 minutes, and 48 × 2 symbols are 96. The other pair has 20 hours, or 50 minutes a
  // candle, which is nearer to 60 than to 30. Its 24 hours reach back to the evening before the
  // opening.
  expect(getCharts('2026-01-06T20:00Z', 'DAX', 'EURUSD', 'DAX_FUTURE', 'GBPUSD')).toEqual([
    ['DAX,DAX_FUTURE', CANDLE_TYPE_MINUTE_30, 96, '2026-01-06T08:00', '2026-01-06T20:00'],
    ['EURUSD,GBPUSD', CANDLE_TYPE_HOUR_1, 48, '2026-01-05T20:00', '2026-01-06T20:00'],
  ]);
});
