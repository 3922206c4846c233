/*
 * Drives `BarList` the way the app does, with first pages, refetches and live prices, and compares
 * the bars it then holds. Builders make the messages from short times in 2026, and `read` turns
 * bars back into short texts with the same form of time. The cases cover where a new bar starts,
 * how faulty bars are mended, which prices are ignored, and what survives when bars are sent
 * again.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { ChartBar, ChartPeriodicity } from '../messages/ChartBar';
import { BarList } from './BarList';

const every = (interval: number, timeUnit: ChartPeriodicity['timeUnit'] = 'minute') => ({
  period: 1,
  interval,
  timeUnit,
});
const at = (time: string) => `2026-${time}:00.000Z`;
/**
 * `rest` comes last, so even an explicit `undefined` in it removes a default price.
 */
const bar = (time: string, rest: Partial<ChartBar> = {}): ChartBar => ({
  DT: at(time),
  Open: 10,
  High: 12,
  Low: 9,
  Close: 11,
  Volume: 5,
  ...rest,
});
/**
 * A volume of 1 makes `applyPrice` count it as one trade more; any other would add nothing.
 */
const price = (time: string, Close: number) => ({ DT: at(time), Close, Volume: 1 });

const listOf = (bars: ChartBar[], period = every(60)) => {
  const list = new BarList();
  list.replace(bars, period);
  return list;
};
/**
 * Volume and origin are not part of the text, so a test that cares for them must look at `bars`
 * itself.
 */
const read = ({ bars }: BarList) =>
  bars.map(({ time, open, high, low, close }) =>
    [new Date(time * 1000).toISOString().slice(5, 16), open, high, low, close].join(' '),
  );

afterEach(() => vi.useRealTimers());

test.each([
  [every(1), '03-11T15:00', '03-11T15:01', '03-11T15:01'],
  [every(5), '03-11T15:00', '03-11T15:04', '03-11T15:00'],
  [every(15), '03-11T15:00', '03-11T15:44', '03-11T15:30'],
  [every(30), '03-13T20:30', '03-15T22:05', '03-15T22:00'],
  [every(60), '03-11T14:30', '03-11T15:29', '03-11T14:30'],
  [every(120), '03-11T13:00', '03-11T15:00', '03-11T15:00'],
  [every(240), '03-13T17:00', '03-15T22:05', '03-15T21:00'],
  [every(1, 'day'), '03-10T21:00', '03-11T20:59', '03-10T21:00'],
  [every(1, 'day'), '03-12T21:00', '03-16T03:00', '03-15T21:00'],
  [every(1, 'week'), '03-08T00:00', '03-15T22:00', '03-15T00:00'],
  [every(1, 'week'), '03-09T00:00', '03-15T22:00', '03-09T00:00'],
  [every(1, 'month'), '03-01T00:00', '03-31T23:59', '03-01T00:00'],
  [every(1, 'month'), '02-02T00:00', '03-01T22:00', '03-01T00:00'],
  [every(1, 'month'), '02-28T21:00', '03-31T20:59', '02-28T21:00'],
  [every(1, 'month'), '02-28T21:00', '03-31T21:00', '03-31T21:00'],
])('%o: after a bar of %s, a price of %s belongs to the bar of %s', (period, last, time, start) => {
  // For the monthly bar of 02-28T21:00, days begin three hours before midnight UTC. Shifted by
  // these, 03-31T20:59 is still in March and stays in that bar, while 21:00 is already April and
  // starts a new one.
  const list = listOf([bar(last)], period);
  list.applyPrice(price(time, 13));
  // A price of 13 within the last bar lifts its high and close and leaves open and low alone.
  // Beyond it, the last bar stays as it was and a flat one follows.
  expect(read(list)).toEqual(
    start === last ? [`${last} 10 13 9 13`] : [`${last} 10 12 9 11`, `${start} 13 13 13 13`],
  );
});

test.each<[string, Partial<ChartBar>, string]>([
  ['a low of 0', { Low: 0 }, '10 12 10 11'],
  ['an open that is no number', { Open: Number.NaN }, '11 12 9 11'],
  ['high and low swapped', { High: 9, Low: 12 }, '10 12 9 11'],
  ['a close of 0', { Close: 0 }, '9.5 9.5 9.5 9.5'],
  [
    'the close of another neighbour alone',
    { Open: undefined, High: undefined, Low: undefined, Close: 70 },
    '9.5 9.5 9.5 9.5',
  ],
])('a bar with %s is mended', (_, fault, mended) => {
  // The faulty bar is sent before the older one, so it is at index 1 only after sorting. Without a
  // usable close, or with nothing but a close, it becomes a gap and lies flat at the 9.5 before
  // it.
  const list = listOf([bar('03-11T15:00', fault), bar('03-11T14:00', { Close: 9.5 })]);
  expect(read(list)[1]).toBe(`03-11T15:00 ${mended}`);
});

test('a price that is older or no price is ignored, and one without a time goes to the last bar', () => {
  const list = listOf([bar('03-11T15:00')]);
  list.applyPrice(price('03-11T14:59', 20));
  list.applyPrice(price('03-11T15:10', 11.5));
  list.applyPrice(price('03-11T15:09', 21));
  list.applyPrice(price('03-11T15:11', 0));
  // With no time it takes that of the newest price, 15:10, and so is not too old. Two prices have
  // counted by now, which makes the volume 5 + 1 + 1 = 7.
  list.applyPrice({ Close: 8, Volume: 1 });
  expect(read(list)).toEqual(['03-11T15:00 10 12 8 8']);
  expect(list.bars[0]?.volume).toBe(7);
});

test.each([
  [1000, '10 14 9 13'],
  [60_000, '10 14 9 11'],
])('a refetch that arrives %d ms after the last price leaves the bar at %s', (wait, prices) => {
  // The clock must be faked before the price is applied, since its time of arrival is read from
  // `Date.now()`. After 1 s the price is younger than the 15 s limit and sets the close again;
  // after 60 s it is dropped.
  vi.useFakeTimers();
  const list = listOf([bar('03-11T15:00')]);
  list.applyPrice(price('03-11T15:10', 13));
  vi.advanceTimersByTime(wait);
  list.merge([bar('03-11T15:00', { High: 14 })]);
  expect(read(list)).toEqual([`03-11T15:00 ${prices}`]);
});

test('a day that the page started yields to the real one, which begins an hour later since the clocks changed', () => {
  const list = listOf([bar('10-29T21:00')], every(1, 'day'));
  // Counted in whole days from 10-29T21:00, this price starts a bar at 11-01T21:00. The real one
  // is an hour away, less than half a day, and so replaces it; the fresh price then sets its close
  // to 11.5.
  list.applyPrice(price('11-01T22:05', 11.5));
  list.merge([bar('10-29T21:00'), bar('11-01T22:00')]);
  expect(read(list)).toEqual(['10-29T21:00 10 12 9 11', '11-01T22:00 10 12 9 11.5']);
});

test('the same first page again does not wipe out the bars that have come since', () => {
  const list = listOf([bar('03-11T15:00')]);
  list.applyPrice(price('03-11T16:00', 12));
  list.applyPrice(price('03-11T17:00', 13));
  // The period has to equal the one `listOf` used, as it is compared together with the bars.
  list.replace([bar('03-11T15:00')], every(60));
  expect(list.bars).toHaveLength(3);
});
