/*
 * Writes the row of names, inputs and values above a pane's drawing and wraps it when the width
 * runs out. For one indicator after another, the words are built, measured, cut to fit and only
 * then painted, because the backdrop needs the final width before any text goes on it. Figures
 * come from the columns that are already computed, and names and colours from the indicator's
 * look.
 */
import type { ChartContext } from '../ChartContext';
import { FONT_FAMILY } from '../createElements';
import { formatVolume } from './createOwnScale';
import type { Indicator } from './Indicator';
import { indicatorLooks, type Unit } from './indicatorLooks';

/**
 * The height of a single row. The legends as a whole may take several.
 */
export const LEGEND_HEIGHT = 14;
const MARGIN = 6;
const WORD_GAP = 6;
const LEGEND_GAP = 12;

type Word = { text: string; color: string; alpha: number };

/**
 * The dash stands for a missing figure. With two price digits, a price gets 2 decimals and a
 * difference 3.
 */
const formatValue = (value: number, unit: Unit, { formats }: ChartContext): string => {
  if (Number.isNaN(value)) return '–';
  if (unit === 'volume') return formatVolume(value, formats);
  return formats.number(value, { price: formats.digits, percent: 2, difference: formats.digits + 1 }[unit]);
};

const listWords = (
  { type, settings, values: { columns } }: Indicator,
  barIndex: number | undefined,
  context: ChartContext,
): Word[] => {
  const { bars, theme, formats } = context;
  const look = indicatorLooks[type];
  const inputs = look
    .titleInputs(settings)
    .map((input) => formats.number(Number(input), Number.isInteger(input) ? 0 : 1));
  // Where the format writes 2.5 as "2,5", the list becomes "20; 2,5", since "20, 2,5" would read
  // as three inputs.
  const list = inputs.join(inputs.some((input) => input.includes(',')) ? '; ' : ', ');
  // An average with an offset is drawn beside the bar that it was computed for.
  const at = barIndex === undefined ? bars.length - 1 : barIndex - Number(settings.inputs.Offset ?? 0);
  // With an offset of 5 and the crosshair on bar 100, `at` is 95. An index outside the column
  // gives undefined, which turns into NaN and then a dash.
  return [
    { text: look.name(settings) + (list && ` (${list})`), color: theme.textColor, alpha: 0.68 },
    ...columns.map((column, index) => ({
      text: formatValue(column[at] ?? NaN, look.unit, context),
      color: look.color({ settings, columns, bars, theme }, index, at),
      alpha: 1,
    })),
  ];
};

/**
 * Each indicator's name, inputs and values at the crosshair, or else its latest. Returns the height that they
 * take. Lengths are CSS pixels.
 */
export const drawLegends = (
  canvas: CanvasRenderingContext2D,
  area: { top: number; width: number },
  indicators: readonly Indicator[],
  context: ChartContext,
): number => {
  if (indicators.length === 0) return 0;
  const { width } = area;
  const crosshair = context.findCrosshair();
  canvas.font = `10px ${FONT_FAMILY}`;
  canvas.wordSpacing = '1px';
  canvas.textBaseline = 'middle';
  canvas.textAlign = 'left';
  // Every digit counts as a zero, so that nothing moves with each price.
  const measure = ({ text }: Word) => canvas.measureText(text.replace(/\d/g, '0')).width + WORD_GAP;
  let [left, top] = [MARGIN, area.top + 1];
  for (const indicator of indicators) {
    const words = listWords(indicator, crosshair?.index, context);
    const widths = words.map(measure);
    // Each width includes the gap after its word, so the last gap is taken off: 46 + 36 - 6 = 76.
    const sum = () => widths.reduce((total, each) => total + each, -WORD_GAP);
    // Values go from the end until the rest fits. The name stays even if it is too wide alone.
    while (widths.length > 1 && sum() > width - MARGIN) widths.pop();
    if (left > MARGIN && left + sum() > width) [left, top] = [MARGIN, top + LEGEND_HEIGHT];

    canvas.globalAlpha = 0.7;
    canvas.fillStyle = context.theme.backgroundColor;
    canvas.fillRect(left - 2, top + 1, sum() + 4, LEGEND_HEIGHT - 2);
    widths.forEach((wordWidth, index) => {
      const { text, color, alpha } = words[index]!;
      canvas.globalAlpha = alpha;
      canvas.fillStyle = color;
      canvas.fillText(text, left, top + LEGEND_HEIGHT / 2 + 0.5);
      left += wordWidth;
    });
    // The last word has already added its own gap of 6, so this brings the distance to 12.
    left += LEGEND_GAP - WORD_GAP;
  }
  // The rows start 1 below the area's top: one row gives 15, two give 29.
  return top + LEGEND_HEIGHT - area.top;
};
