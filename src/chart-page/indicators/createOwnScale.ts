import type { ChartFormats } from '../axes/ChartFormats';
import type { Indicator } from './Indicator';
import { indicatorLooks } from './indicatorLooks';

export type OwnScale = {
  y(value: number): number;
  /** The labels of the axis. They do not touch each other. */
  marks: { y: number; text: string }[];
};

type View = { from: number; to: number; top: number; bottom: number };

const LEAST_MARK_DISTANCE = 12;
const MOST_MARK_DISTANCE = 56;

/** The lowest and the highest value between two indexes. Without any they are infinite. */
export const findExtremes = (columns: readonly (readonly number[])[], from: number, to: number) => {
  let [lowest, highest] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (const column of columns) {
    for (let index = Math.max(0, from); index <= Math.min(to, column.length - 1); index++) {
      const value = column[index]!;
      if (value < lowest) lowest = value;
      if (value > highest) highest = value;
    }
  }
  return { lowest, highest };
};

export const formatVolume = (volume: number, formats: ChartFormats): string => {
  const rounded = Number(volume.toPrecision(3));
  const thousands = Math.max(0, Math.min(3, Math.floor(Math.log10(rounded) / 3)));
  const short = rounded / 1000 ** thousands;
  const digits = [0, 1].find((count) => Number(short.toFixed(count)) === short) ?? 2;
  return formats.number(short, digits) + ['', 'K', 'M', 'B'][thousands];
};

/** The largest of 1, 2 and 5 times a power of ten that is no more than a size. */
const toRoundStep = (size: number): number => {
  const power = 10 ** Math.floor(Math.log10(size));
  return power * ([5, 2].find((factor) => factor * power <= size) ?? 1);
};

/** The scale of an indicator whose figures are no prices, fitted to the bars in view. Lengths are CSS pixels. */
export const createOwnScale = (
  { type, settings, values }: Indicator,
  { from, to, top, bottom }: View,
  formats: ChartFormats,
): OwnScale => {
  const { unit } = indicatorLooks[type];
  const { lowest, highest } =
    unit === 'percent' ? { lowest: 0, highest: 100 } : findExtremes(values.columns, from, to);
  // The floor keeps the noise of the arithmetic on a flat market from filling the panel.
  const leastSpan = unit === 'difference' ? 1 / 10 ** (formats.digits + 1) : 1;
  const min = Math.min(0, lowest);
  const span = Math.max(leastSpan, Math.max(0, highest) - min);
  const height = Math.max(1, bottom - top);
  const y = (value: number) => {
    const rise = ((value - min) / span) * height;
    return settings.isFlipped ? top + rise : bottom - rise;
  };

  const listLevels = (): [number, string][] => {
    if (unit === 'percent') {
      const { zones } = settings;
      return (zones ? [zones.overBought, zones.overSold] : [80, 20, 50]).map((at) => [at, String(at)]);
    }
    const step = toRoundStep(Math.min((span * MOST_MARK_DISTANCE) / height, Math.max(-min, min + span)));
    const digits = Math.max(0, -Math.floor(Math.log10(step) + 1e-9));
    const levels: [number, string][] = [];
    for (let count = Math.ceil(min / step); count * step <= min + span; count++) {
      const at = count * step;
      if (unit === 'difference') levels.push([at, formats.number(at, count === 0 ? 0 : digits)]);
      else if (count > 0) levels.push([at, formatVolume(at, formats)]);
    }
    // Zero is the one that stays where two would touch.
    return levels.sort(([one], [other]) => Math.abs(one) - Math.abs(other));
  };

  const marks: OwnScale['marks'] = [];
  for (const [value, text] of listLevels()) {
    const isClear = marks.every((mark) => Math.abs(mark.y - y(value)) >= LEAST_MARK_DISTANCE);
    if (isClear) marks.push({ y: y(value), text });
  }
  return { y, marks };
};
