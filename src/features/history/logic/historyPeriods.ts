import { endOfDay } from 'date-fns/endOfDay';
import { startOfDay } from 'date-fns/startOfDay';
import { sub } from 'date-fns/sub';
import { connectorNow } from '#/network/connector/connectorTime';
import type { HistoryTimePeriod } from './historyFilters';

/** The connector keeps no more, and the days that can be chosen begin here. */
export const getHistoryStart = (): Date => sub(Date.now(), { months: 3 });

/** In seconds, both ends included. */
export type HistoryInterval = { start: number; end: number };

export type HistoryDates = { start: Date; end: Date };

/** The last week, in whole days. */
export const getDefaultDates = (): HistoryDates => ({
  start: startOfDay(sub(Date.now(), { weeks: 1 })),
  end: endOfDay(Date.now()),
});

export const toSeconds = (date: Date): number => Math.floor(date.getTime() / 1000);

const DURATIONS = { '1d': { hours: 24 }, '1w': { weeks: 1 }, '1m': { months: 1 } } as const;

/** The periods up to now have no end, or what happened since they were chosen would be missing. */
export const getHistoryInterval = (period: HistoryTimePeriod, dates: HistoryDates): HistoryInterval => {
  if (period === 'All') return { start: 0, end: Number.POSITIVE_INFINITY };
  if (period === 'Custom') return { start: toSeconds(dates.start), end: toSeconds(dates.end) };
  return { start: toSeconds(sub(connectorNow(), DURATIONS[period])), end: Number.POSITIVE_INFINITY };
};
