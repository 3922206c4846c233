import type { TimeStyle } from './ChartFormats';

const MINUTE = 60_000;
const STEPS = [1, 5, 15, 30, 60, 120, 240, 720].map((minutes) => minutes * MINUTE);
const DAY = STEPS.length + 1;
const WEEK = DAY + 1;
const MONTH = DAY + 2;
const QUARTER = DAY + 3;
const YEAR = DAY + 4;

// The epoch began on a Thursday.
const weekOf = (date: Date) => Math.floor((date.getTime() / (1440 * MINUTE) + 3) / 7);

/** The larger the unit of time that begins with a bar, the sooner the bar gets a label on the axis. */
export const weighTime = (date: Date, before: Date): number => {
  if (date.getUTCFullYear() !== before.getUTCFullYear()) return YEAR;
  if (date.getUTCMonth() !== before.getUTCMonth()) return date.getUTCMonth() % 3 === 0 ? QUARTER : MONTH;
  if (date.getUTCDate() !== before.getUTCDate()) return weekOf(date) === weekOf(before) ? DAY : WEEK;
  const crosses = (step: number) => Math.floor(date.getTime() / step) !== Math.floor(before.getTime() / step);
  return STEPS.map(crosses).lastIndexOf(true) + 1;
};

/** A label names the unit that begins at it. */
export const toTimeStyle = (weight: number): TimeStyle => {
  if (weight >= YEAR) return 'year';
  if (weight >= MONTH) return 'month';
  return weight >= DAY ? 'day' : 'clock';
};
