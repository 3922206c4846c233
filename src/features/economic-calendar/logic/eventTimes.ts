import { lightFormat } from 'date-fns/lightFormat';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { parseLocalDateKey } from './calendarDays';

/** In the device's time zone, and with 24 hours in every language: the calendar's times stand in a narrow column. */
export const formatTime = (date: Date): string => lightFormat(date, 'HH:mm');

/** "Today", or a day as in "Wednesday 4 Mar". Both days are keys such as "2026-03-04". */
export const formatDaySectionTitle = (
  dateKey: string,
  todayDateKey: string,
  { dateLocale, strings }: Pick<LocaleStore, 'dateLocale' | 'strings'>,
): string =>
  dateKey === todayDateKey
    ? strings.economicCalendar.dayHeader.today
    : // Each language has its own order, and all of the app's dates have the same digits.
      parseLocalDateKey(dateKey).toLocaleDateString(`${dateLocale.code}-u-nu-latn`, {
        weekday: 'long',
        day: 'numeric',
        month: 'short',
      });
