/*
 * Decides how each indicator is named, coloured and painted, with one table entry for each type.
 * The legend asks an entry for its name, inputs and colours, while `paint` turns the computed
 * columns into calls on a Plot, which knows the view and the scale. Columns are told apart only by
 * position, so the order here has to match the arrays that createCalculator returns. Within
 * `paint`, the order of calls is the order of layers: what is drawn later lies on top.
 */
import type { Bar } from '../bars/Bar';
import type { ChartIndicatorType } from '../messages/ChartIndicatorSetting';
import type { ChartTheme } from '../messages/ChartTheme';
import { colorOf } from '../series/drawCandles';
import type { Plot } from './Plot';
import type { IndicatorSettings } from './readIndicatorSettings';

/** What an indicator is painted from. */
type Paints = {
  settings: IndicatorSettings;
  /**
   * Empty until the first bar has been computed, which is why the entries below fall back to an
   * empty list for a column.
   */
  columns: readonly (readonly number[])[];
  bars: readonly Bar[];
  theme: ChartTheme;
};

/** What the figures mean. Only prices go on the candles' scale. */
export type Unit = 'price' | 'percent' | 'difference' | 'volume';

type Look = {
  name(settings: IndicatorSettings): string;
  /**
   * Also picks the scale and the number format: percentages run from 0 to 100, while differences
   * and volumes are fitted to the view with zero included.
   */
  unit: Unit;
  /** The inputs that the legend names. */
  titleInputs(settings: IndicatorSettings): unknown[];
  /** The colour of a column at a bar. The app's colours are missing until it has stored a definition. */
  color(paints: Paints, column: number, index: number): string;
  /**
   * `color` takes an index only for columns whose colour changes from bar to bar, such as the
   * histogram of macd.
   */
  paint(plot: Plot, paints: Paints, color: (column: number, index?: number) => string): void;
};

/**
 * In the order of the calculator's columns: upper, middle, lower. The strings are the keys for the
 * user's colours and have to equal the output names in indicatorDefinitions.
 */
const BOLLINGER_OUTPUTS = ['Bollinger Bands Top', 'Bollinger Bands Median', 'Bollinger Bands Bottom'];

/** Among the candles, bars of the same colours have to step back. */
const barsAlpha = (settings: IndicatorSettings) => (settings.place === 'panel' ? 0.65 : 0.28);

/**
 * Tints the space between the two levels, then shades the parts of the line that go beyond them.
 * With levels of 70 and 30, a line at 82 is shaded from 70 up to 82, and one at 25 from 30 down to
 * 25. Callers draw their lines afterwards, so that these stay on top of the shades.
 */
const paintZones = (plot: Plot, { settings: { zones, colors }, columns: [line = []], theme }: Paints) => {
  if (!zones) return;
  plot.band(zones.overSold, zones.overBought, theme.brandColor, theme.isDarkMode ? 0.11 : 0.06);
  for (const [level, end, color = theme.textColor] of [
    [zones.overBought, 100, colors.overBought],
    [zones.overSold, 0, colors.overSold],
  ] as const) {
    // `end` tells on which side of the level to shade: 100 for above, 0 for below.
    plot.excess(line, level, end, color, 0.18);
    plot.level(level, { color, alpha: 0.35, isDashed: true });
  }
};

export const indicatorLooks: Record<ChartIndicatorType, Look> = {
  'Bollinger Bands': {
    name: () => 'BB',
    unit: 'price',
    titleInputs: ({ inputs }) => [inputs.Period, inputs['Standard Deviations']],
    color: ({ settings, theme }, column) => settings.colors[BOLLINGER_OUTPUTS[column]!] ?? theme.textColor,
    // Lighter than the moving average, which has the same colour.
    paint(plot, { settings, columns: [top = [], median = [], bottom = []] }, color) {
      // The fill takes the median's colour and comes first, so that it lies under the three lines.
      if (settings.inputs['Channel Fill']) plot.channel(top, bottom, color(1), 0.06);
      plot.line(top, { color: color(0), width: 1, alpha: 0.55 });
      plot.line(median, { color: color(1), width: 1, alpha: 0.55, isDashed: true });
      plot.line(bottom, { color: color(2), width: 1, alpha: 0.55 });
    },
  },
  Stochastics: {
    name: () => 'Stoch',
    unit: 'percent',
    // Mirrors the calculator, which smooths over 1 bar when Fast is on: 14, 3, 3 is then shown as
    // 14, 1, 3.
    titleInputs: ({ inputs }) => [
      inputs['%K Periods'],
      inputs.Fast ? 1 : inputs['%K Smoothing Periods'],
      inputs['%D Periods'],
    ],
    // The app stores the colours of %K and %D under these names.
    color: ({ settings: { colors }, theme }, column) =>
      column === 0 ? (colors.Fast ?? theme.brandColor) : (colors.Slow ?? theme.downColor),
    paint(plot, paints, color) {
      const [k = [], d = []] = paints.columns;
      paintZones(plot, paints);
      // %D goes first, so that %K covers it where they cross.
      plot.line(d, { color: color(1) });
      plot.line(k, { color: color(0) });
    },
  },
  rsi: {
    name: () => 'RSI',
    unit: 'percent',
    titleInputs: ({ inputs }) => [inputs.Period],
    color: ({ settings, theme }) => settings.colors.RSI ?? theme.textColor,
    paint(plot, paints, color) {
      paintZones(plot, paints);
      plot.line(paints.columns[0] ?? [], { color: color(0) });
    },
  },
  macd: {
    name: () => 'MACD',
    unit: 'difference',
    titleInputs: ({ inputs }) => [
      inputs['Fast MA Period'],
      inputs['Slow MA Period'],
      inputs['Signal Period'],
    ],
    color({ settings: { colors }, columns: [, , histogram = []], theme }, column, index) {
      if (column === 0) return colors.MACD ?? theme.textColor;
      if (column === 1) return colors.Signal ?? theme.brandColor;
      // The colour follows the direction and not the sign: -0.1 after -0.3 counts as increasing,
      // and so does an unchanged value. Where the bar before has no value, NaN or undefined
      // becomes 0, so a first value of -0.2 counts as decreasing.
      return histogram[index]! < (histogram[index - 1] || 0)
        ? (colors['Decreasing Bar'] ?? theme.downColor)
        : (colors['Increasing Bar'] ?? theme.upColor);
    },
    paint(plot, { settings, columns: [macd = [], signal = [], histogram = []], theme }, color) {
      plot.level(0, { color: theme.textColor, alpha: 0.15 });
      plot.bars(histogram, (index) => color(2, index), barsAlpha(settings));
      plot.line(signal, { color: color(1) });
      plot.line(macd, { color: color(0) });
    },
  },
  ma: {
    // The stored key doubles as the label: 'sma' becomes SMA.
    name: ({ inputs }) => String(inputs.Type).toUpperCase(),
    unit: 'price',
    titleInputs: ({ inputs }) => [inputs.Period],
    color: ({ settings, theme }) => settings.colors.MA ?? theme.textColor,
    paint(plot, { settings, columns: [average = []] }, color) {
      // With an offset of 5, the average computed for bar 95 is drawn at bar 100. The legend
      // subtracts the same offset to find its value.
      plot.shifted(Number(settings.inputs.Offset)).line(average, { color: color(0), width: 1.5 });
    },
  },
  'vol undr': {
    name: () => 'Vol',
    unit: 'volume',
    titleInputs: () => [],
    // A volume bar follows its candle: if that has the theme's up colour, the user's colour for up
    // volume applies, otherwise the one for down volume. Without a stored colour it keeps the
    // candle's.
    color(paints, _, index) {
      const candleColor = colorOf(paints, index);
      const output = candleColor === paints.theme.upColor ? 'Up Volume' : 'Down Volume';
      return paints.settings.colors[output] ?? candleColor;
    },
    paint(plot, { settings, columns: [volumes = []] }, color) {
      plot.bars(volumes, (index) => color(0, index), barsAlpha(settings));
    },
  },
};
