/*
 * Tests how candles are tidied and formatted into bars, what message a live price gives, and when
 * missed candles are fetched. Candles pass through tidyCandles before formatTrendbars, and
 * CandleCatchUp gets a stubbed fetch, so no connection is needed.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { CandleCatchUp } from './CandleCatchUp';
import { formatTrendbars } from './formatTrendbars';
import { getLivePriceMessage } from './getLivePriceMessage';
import { tidyCandles } from './tidyCandles';

/**
 * Good for the days 1 to 9 only, as the 0 before the digit is fixed.
 */
const day = (date: number) => `2026-03-0${date}T00:00:00.000Z`;
const bare = (time: string, close: number) => ({
  symbol: '',
  time,
  open: 0,
  high: 0,
  low: 0,
  close,
  volume: 0,
});

test('a gap repeats the close before it in time, and a bare close is a flat bar', () => {
  const full = { ...bare(day(2), 1.2), open: 1.1, high: 1.3, low: 1, volume: 7 };
  // Out of order, with day 2 given twice and one time, 'soon', that is no date.
  const candles = [
    bare(day(5), 1.5),
    bare(day(3), 0),
    full,
    bare(day(2), 0),
    bare('soon', 9),
    bare(day(1), 0),
    bare(day(4), Number.NaN),
  ];
  // Seven candles become five bars: 'soon' is dropped, and the full candle wins day 2. Day 3 with
  // a close of 0 and day 4 with NaN repeat 1.2, while day 1 has no close before it and gets null.
  expect(formatTrendbars(tidyCandles(candles))).toEqual([
    { DT: day(1), Close: null, Volume: 0 },
    { DT: day(2), Open: 1.1, High: 1.3, Low: 1, Close: 1.2, Volume: 7 },
    { DT: day(3), Close: 1.2, Volume: 0 },
    { DT: day(4), Close: 1.2, Volume: 0 },
    { DT: day(5), Open: 1.5, High: 1.5, Low: 1.5, Close: 1.5, Volume: 0 },
  ]);
});

test.each(['2026-03-12T01:30:00', '2026-03-12 01:30:00'])('a candle of %s has its time in UTC', (time) => {
  // On this date New York is four hours behind UTC, so a time wrongly read as local would come out
  // as 05:30 and fail.
  vi.stubEnv('TZ', 'America/New_York');
  onTestFinished(() => void vi.unstubAllEnvs());
  const [candle] = tidyCandles([bare(time, 1.1)]);
  // Months count from 0, so 2 is March.
  expect(Date.parse(candle!.time)).toBe(Date.UTC(2026, 2, 12, 1, 30));
});

const price = { bid: 1.0842, ask: 1.0844, time: '2026-03-13T20:59:58.412Z' };
const lastBar = { DT: day(9), Close: 1.08, Volume: 5 };
/**
 * The minute in which the price's time falls, with 58.412 seconds cut off.
 */
const DT = '2026-03-13T20:59:00.000Z';

// Each row holds a name, what differs from the base call, and the message. A closed market sends
// no bar and puts the ask at the last bar's time, day(9). A bid of 0 sends the last bar unchanged
// and turns the ask off.
test.each([
  [
    'an open market',
    {},
    { latestBar: { Close: 1.0842, Volume: 1, DT }, lastAsk: { Last: 1.0844, DT }, showAskPrice: true },
  ],
  [
    'a closed market',
    { isMarketClosed: true },
    { lastAsk: { Last: 1.0844, DT: day(9) }, showAskPrice: true },
  ],
  ['a bid of 0', { price: { ...price, bid: 0 } }, { latestBar: lastBar, showAskPrice: false }],
  [
    'no time and no close',
    { price: { ...price, time: '' }, lastBar: { ...lastBar, Close: null } },
    undefined,
  ],
])('the live price with %s', (_, change, expected) => {
  expect(
    getLivePriceMessage({ price, lastBar, isMarketClosed: false, showAskPrice: true, ...change }),
  ).toEqual(expected);
});

test('prices that go on after a silence have the missed candles fetched', () => {
  const fetchMissed = vi.fn(async () => {});
  const catchUp = new CandleCatchUp({ canFetch: () => true, fetchMissed, onFailure: () => {} });
  // This only sets the mark, because a difference from NaN never exceeds the limit. The next time
  // is 59 seconds on, within the 60 allowed, and moves the mark; the third is 121 seconds after
  // that.
  catchUp.noteTime(Date.parse('2026-03-13T20:00:00Z'));
  catchUp.noteTime(Date.parse('2026-03-13T20:00:59Z'));
  expect(fetchMissed).not.toHaveBeenCalled();
  catchUp.noteTime(Date.parse('2026-03-13T20:03:00Z'));
  // Needs no await: noteTime gets as far as calling fetchMissed before it returns.
  expect(fetchMissed).toHaveBeenCalledOnce();
});

test('what is missed while the missed candles are on their way is fetched after them', async () => {
  const fetchMissed = vi.fn(async () => {});
  const catchUp = new CandleCatchUp({ canFetch: () => true, fetchMissed, onFailure: () => {} });
  catchUp.fallBehind();
  // Finds the first fetch still running, so it only notes that the chart is behind again.
  catchUp.fallBehind();
  expect(fetchMissed).toHaveBeenCalledOnce();
  // Once the first fetch has resolved, resume calls itself and sees that note. This happens after
  // the test's own synchronous steps, hence the polling.
  await expect.poll(() => fetchMissed.mock.calls.length).toBe(2);
});
