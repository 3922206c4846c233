import { addDays } from 'date-fns/addDays';
import { lightFormat } from 'date-fns/lightFormat';
import { parseISO } from 'date-fns/parseISO';
import { startOfDay } from 'date-fns/startOfDay';
import { startOfWeek } from 'date-fns/startOfWeek';

/** Both ends included. */
export type DateRange = { readonly start: Date; readonly end: Date };

export const DAYS_IN_WEEK = 7;

/** A day of the device's time zone as "2026-03-04". Such keys sort by date. */
export const getLocalDateKey = (date: Date): string => lightFormat(date, 'yyyy-MM-dd');

/** Where the day begins in the device's time zone. */
export const parseLocalDateKey = (dateKey: string): Date => parseISO(dateKey);

/** The beginning of another day. Where clocks change at midnight, that is not always at 00:00. */
export const shiftDay = (day: Date, days: number): Date => startOfDay(addDays(day, days));

export const getDayEnd = (day: Date): Date => new Date(shiftDay(day, 1).getTime() - 1);

/** Weeks begin on `firstDayOfWeek`, from 0 for Sunday to 6. */
export const getWeekStart = (date: Date, firstDayOfWeek: number): Date =>
  startOfWeek(date, { weekStartsOn: firstDayOfWeek as 0 | 1 | 2 | 3 | 4 | 5 | 6 });

export const getWeekEnd = (weekStart: Date): Date => getDayEnd(shiftDay(weekStart, DAYS_IN_WEEK - 1));

/** The days of a week, each by its beginning. */
export const getStripDays = (weekStart: Date): Date[] =>
  Array.from({ length: DAYS_IN_WEEK }, (_, index) => shiftDay(weekStart, index));

export const isInRange = (date: Date, { start, end }: DateRange): boolean => date >= start && date <= end;

export const isInWeek = (date: Date, weekStart: Date): boolean =>
  isInRange(date, { start: weekStart, end: getWeekEnd(weekStart) });

/** As requests name a time, to the second. */
const toUtcText = (date: Date): string => date.toISOString().replace(/\.\d+/, '');

/** The `datetime_range` of a request. */
export const buildDateTimeRange = ({ start, end }: DateRange): string =>
  JSON.stringify({ start_datetime: toUtcText(start), end_datetime: toUtcText(end) });

/** The day at each moment in a time zone such as "Europe/London". */
export const createDateKeyReader = (timeZone: string): ((date: Date) => string) => {
  // American order with both numbers padded: all engines write it alike.
  const format = new Intl.DateTimeFormat('en-US', {
    timeZone,
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  });
  return (date) => {
    const [month, day, year] = format.format(date).split('/');
    return `${year}-${month}-${day}`;
  };
};
