import { endOfDay } from 'date-fns/endOfDay';
import { startOfDay } from 'date-fns/startOfDay';
import { startOfMinute } from 'date-fns/startOfMinute';
import { sub } from 'date-fns/sub';
import { connectorNow } from '#/network/connector/connectorTime';
import { observedNow } from '#/state/secondClock';
import type { HistoryTimePeriod } from './historyFilters';

const DAY_MS = 86_400_000;

/** The connector keeps no more, and the days that can be chosen begin here. */
export const getHistoryStart = (): Date => sub(Date.now(), { months: 3 });

/** Ahead of the present, or what happens while the pages are read would be missing. */
export const getHistoryEnd = (): Date => new Date(connectorNow() + DAY_MS);

/** In seconds, both ends included. */
export type HistoryInterval = { start: number; end: number };

/** Whole days. */
export type HistoryDates = { start: Date; end: Date };

/** Those of the dates that the user has chosen. The others go by the present day. */
export type ChosenDates = Partial<HistoryDates>;

/** Where nothing is chosen, the last week. Follows the clock while observed. */
export const getDates = (chosen: ChosenDates): HistoryDates => ({
  start: startOfDay(sub(observedNow(), { weeks: 1 })),
  end: endOfDay(observedNow()),
  ...chosen,
});

export const chooseDay = (chosen: ChosenDates, which: keyof HistoryDates, day: Date): ChosenDates =>
  which === 'start'
    ? { ...chosen, start: startOfDay(day) }
    : // A start that went on with the days would pass it.
      { start: getDates(chosen).start, end: endOfDay(day) };

export const toSeconds = (date: Date): number => Math.floor(date.getTime() / 1000);

const DURATIONS = { '1d': { hours: 24 }, '1w': { weeks: 1 }, '1m': { months: 1 } } as const;

/**
 * Follows the clock while observed, by minutes, since each change sorts a list anew. What reaches up to now has no end,
 * or what has just happened would be missing.
 */
export const getHistoryInterval = (period: HistoryTimePeriod, chosen: ChosenDates): HistoryInterval => {
  const end = Number.POSITIVE_INFINITY;
  if (period === 'All') return { start: 0, end };
  if (period === 'Custom') {
    return { start: toSeconds(getDates(chosen).start), end: chosen.end ? toSeconds(chosen.end) : end };
  }
  return { start: toSeconds(startOfMinute(sub(connectorNow(), DURATIONS[period]))), end };
};
