import { BollingerBands, EMA, RSI, SMA, StochasticOscillator, WMA, WSMA } from 'trading-signals';
import type { Bar } from '../bars/Bar';
import type { ChartIndicatorType } from '../messages/ChartIndicatorSetting';
import type { AverageType, PriceField } from './indicatorDefinitions';
import type { IndicatorInputs } from './readIndicatorSettings';

/**
 * Takes the next bar, or with `replace` the last one again, and gives one value for each of the indicator's
 * columns: NaN while there are too few bars.
 */
export type Calculator = (bar: Bar, replace: boolean) => number[];

type Average = (value: number, replace: boolean) => number;

const prices: Record<PriceField, (bar: Bar) => number> = {
  close: (bar) => bar.close,
  open: (bar) => bar.open,
  high: (bar) => bar.high,
  low: (bar) => bar.low,
  hl2: (bar) => (bar.high + bar.low) / 2,
  hlc3: (bar) => (bar.high + bar.low + bar.close) / 3,
  ohlc4: (bar) => (bar.open + bar.high + bar.low + bar.close) / 4,
};

/**
 * Starts from the simple mean of its first period, as the textbooks do. The library starts from the first
 * price, which a long average still shows hundreds of bars later.
 */
function createExponentialAverage(period: number): Average {
  const seed = new SMA(period);
  const average = new EMA(period);
  let count = 0;
  return (value, replace) => {
    if (!replace) count++;
    const next = count > period ? value : seed.update(value, replace);
    return next === null ? NaN : average.update(next, replace);
  };
}

function createAverage(type: AverageType, period: number): Average {
  if (type === 'ema') return createExponentialAverage(period);
  const average = new { sma: SMA, wma: WMA, smma: WSMA }[type](period);
  return (value, replace) => average.update(value, replace) ?? NaN;
}

const calculators: Record<ChartIndicatorType, (inputs: IndicatorInputs) => Calculator> = {
  'Bollinger Bands': (inputs) => {
    const priceOf = prices[inputs.Field as PriceField];
    const bands = new BollingerBands(Number(inputs.Period), Number(inputs['Standard Deviations']));
    const average = createAverage(inputs['Moving Average Type'] as AverageType, Number(inputs.Period));
    return (bar, replace) => {
      // The width is the prices' deviation from their simple mean, whichever average runs in the middle.
      const simple = bands.update(priceOf(bar), replace);
      const width = simple ? simple.upper - simple.middle : NaN;
      const middle = average(priceOf(bar), replace);
      return [middle + width, middle, middle - width];
    };
  },
  Stochastics: (inputs) => {
    const oscillator = new StochasticOscillator({
      kPeriod: Number(inputs['%K Periods']),
      kSlowingPeriod: inputs.Fast ? 1 : Number(inputs['%K Smoothing Periods']),
      dPeriod: Number(inputs['%D Periods']),
    });
    return (bar, replace) => {
      const result = oscillator.update(bar, replace);
      return [result?.stochK ?? NaN, result?.stochD ?? NaN];
    };
  },
  rsi: (inputs) => {
    const priceOf = prices[inputs.Field as PriceField];
    const rsi = new RSI(Number(inputs.Period));
    return (bar, replace) => [rsi.update(priceOf(bar), replace) ?? NaN];
  },
  macd: (inputs) => {
    const fast = createExponentialAverage(Number(inputs['Fast MA Period']));
    const slow = createExponentialAverage(Number(inputs['Slow MA Period']));
    const smoothed = createExponentialAverage(Number(inputs['Signal Period']));
    return ({ close }, replace) => {
      const macd = fast(close, replace) - slow(close, replace);
      const signal = Number.isNaN(macd) ? NaN : smoothed(macd, replace);
      return [macd, signal, macd - signal];
    };
  },
  ma: (inputs) => {
    const priceOf = prices[inputs.Field as PriceField];
    const average = createAverage(inputs.Type as AverageType, Number(inputs.Period));
    return (bar, replace) => [average(priceOf(bar), replace)];
  },
  'vol undr': () => (bar) => [bar.volume],
};

export const createCalculator = (type: ChartIndicatorType, inputs: IndicatorInputs): Calculator =>
  calculators[type](inputs);
