import type { ChartPeriodicity } from '../messages/ChartBar';

const DAY = 86_400;
const unitSeconds = { minute: 60, day: DAY, week: 7 * DAY, month: 30 * DAY };

/** For a month it is a rough figure. */
export const toSeconds = ({ interval, timeUnit }: ChartPeriodicity): number =>
  interval * unitSeconds[timeUnit];

const monthOf = (time: number): number => {
  const date = new Date(time * 1000);
  return date.getUTCFullYear() * 12 + date.getUTCMonth();
};

/**
 * When the bar around a moment begins, counted on from the start of the last bar: brokers differ in the hour at
 * which their day begins and in the day on which their week does. All times are in seconds.
 */
export const findBarStart = (time: number, lastStart: number, period: ChartPeriodicity): number => {
  if (period.timeUnit !== 'month') {
    const length = toSeconds(period);
    return lastStart + Math.floor((time - lastStart) / length) * length;
  }
  const fromMidnight = lastStart - Math.round(lastStart / DAY) * DAY;
  const month = monthOf(time - fromMidnight);
  if (month === monthOf(lastStart - fromMidnight)) return lastStart;
  return Date.UTC(Math.floor(month / 12), month % 12) / 1000 + fromMidnight;
};
