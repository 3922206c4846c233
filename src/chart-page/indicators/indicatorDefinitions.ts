/*
 * Declares the inputs, parameters, output colours and number limits of each indicator, in the form
 * that is sent to the app. Small helpers turn a name and a starting value into a field, and the
 * table at the end puts the fields together. The input names are also the keys by which
 * createCalculator and indicatorLooks read the user's values, so a name has to change in all these
 * places at once. The order of the table's keys matters too: indicatorsLayer lists the indicators,
 * and so fills the panels, in that order.
 */
import type {
  ChartIndicatorType,
  IndicatorDefaultSettings,
  IndicatorField,
  IndicatorValue,
} from '../messages/ChartIndicatorSetting';

// The app stores the user's values under these names and option keys, and translates the headings that it
// knows. Renaming one loses what users have saved.

const PRICE_FIELDS = {
  close: 'Close',
  open: 'Open',
  high: 'High',
  low: 'Low',
  hl2: '(H + L) / 2',
  hlc3: '(H + L + C) / 3',
  ohlc4: '(O + H + L + C) / 4',
};
/**
 * Each key needs a formula in the `prices` table of createCalculator, which is typed by this
 * union.
 */
export type PriceField = keyof typeof PRICE_FIELDS;

const AVERAGE_TYPES = {
  sma: 'Simple (SMA)',
  ema: 'Exponential (EMA)',
  wma: 'Weighted (WMA)',
  smma: 'Smoothed (SMMA)',
};
/**
 * createAverage has to know each of these keys: 'ema' has a branch of its own, and the others pick
 * a class by key.
 */
export type AverageType = keyof typeof AVERAGE_TYPES;

const PANELS = { own: 'Own panel', chart: 'Price chart' };
const AXIS_SIDES = { right: 'Right', left: 'Left', none: 'None' };
export type AxisSide = keyof typeof AXIS_SIDES;

/**
 * From the key that is stored to the label that the user reads.
 */
type Options = Record<string, string>;

/**
 * The kind of control follows from the value: options make a select, a boolean a checkbox, and the
 * rest a number field. A text value therefore has to come with its options.
 */
function describeValue(value: IndicatorValue, options?: Options) {
  if (options) return { type: 'select', value, options };
  return { type: typeof value === 'boolean' ? 'checkbox' : 'number', value };
}

/**
 * An input is its own heading and keeps its starting value as `defaultInput`. So input('Period',
 * 20) gives a number field with the name and heading 'Period', and 20 as both `value` and
 * `defaultInput`.
 */
function input(name: string, value: IndicatorValue, options?: Options): IndicatorField {
  return { name, heading: name, ...describeValue(value, options), defaultInput: value };
}

/**
 * Unlike an input, a parameter has a heading apart from its name and keeps its starting value as
 * `defaultValue`.
 */
function parameter(name: string, heading: string, value: IndicatorValue, options?: Options): IndicatorField {
  return { name, heading, ...describeValue(value, options), defaultValue: value };
}

/** The app paints the swatches in its theme's colours, so these are only what it falls back to. */
const NEUTRAL = '#8A94A6';
const BLUE = '#0064FA';
const GREEN = '#00BC71';
const RED = '#ED4245';

/**
 * The swatches keep the order in which the colours are written, and the name serves as the
 * heading.
 */
function outputs(colors: Record<string, string>) {
  return Object.entries(colors).map(([name, color]) => ({ name, heading: name, color }));
}

/**
 * Whole numbers up to 500. Only the lower end differs between the inputs.
 */
const period = (min: number) => ({ min, max: 500, step: 1 });
const field = input('Field', 'close', PRICE_FIELDS);
const underlay = parameter('underlay', 'Show as Underlay', false);
const flipped = parameter('flipped', 'Invert Y-Axis', false);
const panel = (value: keyof typeof PANELS) => parameter('panelName', 'Panel', value, PANELS);
const axis = (value: AxisSide) => parameter('yaxisDisplay', 'Y-Axis', value, AXIS_SIDES);
/**
 * The macd entry uses this very array, and Stochastics and rsi spread it, so the same field
 * objects sit in several definitions. Treat them as read-only, because a change to one would show
 * in the others.
 */
const placement = [panel('own'), underlay, axis('right'), flipped];

/**
 * zones(70, 30) gives a checkbox and two number fields, at 70 and 30, that also carry a colour
 * swatch. `zoneLimits` refers to the two levels by their names with "Value" added.
 */
function zones(overBought: number, overSold: number): IndicatorField[] {
  const swatch = { color: 'auto', defaultColor: NEUTRAL };
  return [
    parameter('studyOverZones', 'Show Zones', true),
    { ...parameter('studyOverBought', 'Over Bought', overBought), ...swatch },
    { ...parameter('studyOverSold', 'Over Sold', overSold), ...swatch },
  ];
}

/** The two levels cannot cross. */
const zoneLimits = {
  studyOverBoughtValue: { min: 50, max: 100, step: 1 },
  studyOverSoldValue: { min: 0, max: 50, step: 1 },
};

/** What each indicator consists of. Only settings that change its drawing are offered. */
export const indicatorDefinitions: Record<ChartIndicatorType, IndicatorDefaultSettings> = {
  'Bollinger Bands': {
    inputs: [
      input('Period', 20),
      field,
      input('Standard Deviations', 2),
      input('Moving Average Type', 'sma', AVERAGE_TYPES),
      input('Channel Fill', true),
    ],
    parameters: [underlay],
    outputs: outputs({
      'Bollinger Bands Top': NEUTRAL,
      'Bollinger Bands Median': NEUTRAL,
      'Bollinger Bands Bottom': NEUTRAL,
    }),
    attributes: { Period: period(2), 'Standard Deviations': { min: 0.1, max: 10, step: 0.1 } },
  },
  Stochastics: {
    inputs: [
      input('%K Periods', 14),
      input('Fast', false),
      input('%K Smoothing Periods', 3),
      input('%D Periods', 3),
    ],
    parameters: [...zones(80, 20), ...placement],
    outputs: outputs({ '%K': BLUE, '%D': RED }),
    attributes: {
      '%K Periods': period(1),
      '%K Smoothing Periods': period(1),
      '%D Periods': period(1),
      ...zoneLimits,
    },
  },
  rsi: {
    inputs: [input('Period', 14), field],
    parameters: [...zones(70, 30), ...placement],
    outputs: outputs({ RSI: NEUTRAL }),
    attributes: { Period: period(2), ...zoneLimits },
  },
  macd: {
    inputs: [input('Fast MA Period', 12), input('Slow MA Period', 26), input('Signal Period', 9)],
    parameters: placement,
    outputs: outputs({ MACD: NEUTRAL, Signal: BLUE, 'Increasing Bar': GREEN, 'Decreasing Bar': RED }),
    attributes: { 'Fast MA Period': period(1), 'Slow MA Period': period(2), 'Signal Period': period(1) },
  },
  ma: {
    inputs: [input('Period', 50), field, input('Type', 'sma', AVERAGE_TYPES), input('Offset', 0)],
    parameters: [underlay],
    outputs: outputs({ MA: NEUTRAL }),
    attributes: { Period: period(1), Offset: { min: -100, max: 100, step: 1 } },
  },
  'vol undr': {
    inputs: [],
    parameters: [panel('chart'), axis('none'), flipped],
    outputs: outputs({ 'Up Volume': GREEN, 'Down Volume': RED }),
    attributes: {},
  },
};
