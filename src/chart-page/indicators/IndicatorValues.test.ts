/*
 * Compares the indicator figures with those of the `technicalindicators` library on 300 invented
 * bars. Each case names an indicator, its inputs and the columns expected, which the library works
 * out from the same bars. Two tests run for every case: one loads all bars at once and compares
 * the figures, the other feeds changing prices bar by bar and must end in the same columns. A last
 * test makes sure that a new price needs only the last bar.
 */
import { BollingerBands, EMA, MACD, RSI, SD, SMA, Stochastic, WEMA, WMA } from 'technicalindicators';
import { describe, expect, it } from 'vitest';
import { inventBars } from '../../../test/chart-page/inventBars';
import type { Bar } from '../bars/Bar';
import { mergeBars } from '../bars/mergeBars';
import type { ChartIndicatorType } from '../messages/ChartIndicatorSetting';
import { IndicatorValues } from './IndicatorValues';
import type { AverageType, PriceField } from './indicatorDefinitions';
import { type IndicatorInputs, readIndicatorSettings } from './readIndicatorSettings';

const bars = mergeBars([], inventBars({ count: 300 }));
const [open, high, low, close] = (['open', 'high', 'low', 'close'] as const).map((name) =>
  bars.map((bar) => bar[name]),
) as [number[], number[], number[], number[]];
/**
 * Averages the lists index by index: a high of 3 and a low of 1 give 2 for that bar.
 */
const meanOf = (...lists: number[][]) =>
  bars.map((_, index) => lists.reduce((sum, list) => sum + list[index]!, 0) / lists.length);

const fields: Record<PriceField, number[]> = {
  open,
  high,
  low,
  close,
  hl2: meanOf(high, low),
  hlc3: meanOf(high, low, close),
  ohlc4: meanOf(open, high, low, close),
};
const averages: Record<AverageType, Pick<typeof SMA, 'calculate'>> = {
  sma: SMA,
  ema: EMA,
  wma: WMA,
  smma: WEMA,
};

type Expected = (number | undefined)[][];
type Case = [ChartIndicatorType, IndicatorInputs, Expected];

const stochastics = (period: number, smoothing: number, signal: number): Expected => {
  // A signal period of 1 keeps the library's own smoothing out of the way, as only its raw `k` is
  // used. Both smoothings follow as simple averages.
  const fast = Stochastic.calculate({ high, low, close, period, signalPeriod: 1 }).map(({ k }) => k);
  const k = SMA.calculate({ period: smoothing, values: fast });
  const d = SMA.calculate({ period: signal, values: k });
  // Both columns are expected to begin at the same bar, so the first figures of `k` that have no
  // `d` yet are cut off. With 14, 3 and 3, `k` has 285 figures and `d` has 283.
  return [k.slice(-d.length), d];
};

const macd = (fastPeriod: number, slowPeriod: number, signalPeriod: number): Expected => {
  const periods = { fastPeriod, slowPeriod, signalPeriod };
  const rows = MACD.calculate({
    values: close,
    ...periods,
    SimpleMAOscillator: false,
    SimpleMASignal: false,
  });
  // The early rows have no signal or histogram. The test filters these out, and so expects those
  // columns to begin later: with 12, 26 and 9, at index 33 instead of 25.
  return [rows.map((row) => row.MACD), rows.map((row) => row.signal), rows.map((row) => row.histogram)];
};

/**
 * Inputs that a case leaves out take their defaults, so periods written here, such as 50 for `ma`,
 * pin the defaults too.
 */
const cases: Case[] = [
  ...Object.entries(fields).flatMap(([Field, values]): Case[] => {
    const bands = BollingerBands.calculate({ period: 20, stdDev: 2, values });
    return [
      ['ma', { Field }, [SMA.calculate({ period: 50, values })]],
      ['rsi', { Field }, [RSI.calculate({ period: 14, values })]],
      [
        'Bollinger Bands',
        { Field },
        [bands.map((row) => row.upper), bands.map((row) => row.middle), bands.map((row) => row.lower)],
      ],
    ];
  }),
  ...Object.entries(averages).flatMap(([type, average]): Case[] => {
    const middle = average.calculate({ period: 30, values: close });
    // The library's bands are built on a simple average, so for the other types they are put
    // together here from the middle and the deviations. Both lists begin at the 30th bar, so their
    // indexes match.
    const deviations = SD.calculate({ period: 30, values: close });
    return [
      ['ma', { Type: type, Period: 30 }, [middle]],
      ['ma', { Type: type, Period: 1 }, [close]],
      [
        'Bollinger Bands',
        { 'Moving Average Type': type, Period: 30, 'Standard Deviations': '1.5' },
        [1.5, 0, -1.5].map((times) => middle.map((value, index) => value + times * deviations[index]!)),
      ],
    ];
  }),
  ['rsi', { Period: 2 }, [RSI.calculate({ period: 2, values: close })]],
  ['Stochastics', {}, stochastics(14, 3, 3)],
  ['Stochastics', { '%K Periods': 9, '%K Smoothing Periods': 5, '%D Periods': 2 }, stochastics(9, 5, 2)],
  ['Stochastics', { Fast: true }, stochastics(14, 1, 3)],
  ['macd', {}, macd(12, 26, 9)],
  ['macd', { 'Fast MA Period': 5, 'Slow MA Period': 35, 'Signal Period': 4 }, macd(5, 35, 4)],
  ['vol undr', {}, [bars.map((bar) => bar.volume)]],
];

const start = (type: ChartIndicatorType, inputs: IndicatorInputs) =>
  new IndicatorValues(type, readIndicatorSettings(type, { inputs }).inputs);

describe.each(cases)('%s with %j', (type, inputs, expected) => {
  it('has the figures of an independent library, and none before that has its first', () => {
    const { columns } = start(type, inputs).catchUp(bars);
    expect(columns).toHaveLength(expected.length);
    columns.forEach((column, at) => {
      const figures = expected[at]!.filter((figure) => figure !== undefined);
      // An average over 50 of 300 bars has 251 figures, so its first belongs at index 49 and all
      // before it must be NaN.
      const first = bars.length - figures.length;
      expect(column.findIndex((value) => !Number.isNaN(value))).toBe(first);
      // A NaN further on makes the maximum NaN, which fails the limit, so gaps are caught as well.
      const errors = figures.map((figure, index) => Math.abs(figure - column[first + index]!));
      // The other library rounds the RSI to two decimals.
      expect(Math.max(...errors)).toBeLessThan(type === 'rsi' ? 0.00501 : 1e-9);
    });
  });

  it('comes to the same figures price by price', () => {
    const live = start(type, inputs);
    const soFar: Bar[] = [];
    for (const [index, bar] of bars.entries()) {
      // Before its true form each bar takes two false prices, beyond its high and its low. If
      // either left a trace in a running sum or extreme, the final comparison would fail.
      for (const price of [bar.high * 1.1, bar.low * 0.9]) {
        soFar[index] = { ...bar, open: price, high: price, low: price, close: price, volume: 1 };
        live.catchUp(soFar);
      }
      soFar[index] = bar;
      live.catchUp(soFar);
    }
    expect(live.columns).toEqual(start(type, inputs).catchUp(bars).columns);
  });
});

it('reads only the last bar for a price', () => {
  const values = start('macd', {}).catchUp(bars);
  // An array with holes: its length is that of `bars`, but only the last place is filled. Reading
  // an earlier bar would yield undefined.
  const lastAlone: Bar[] = [];
  lastAlone[bars.length - 1] = bars.at(-1)!;
  expect(values.catchUp(lastAlone).columns).toEqual(start('macd', {}).catchUp(bars).columns);
});
