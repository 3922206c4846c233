import type { Locale } from 'date-fns';
import { lightFormat } from 'date-fns/lightFormat';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { parseLocalDateKey } from './calendarDays';

/** Each language has its own order, and all of the app's dates have the same calendar and digits. */
const formatIn = (locale: Locale, date: Date, fields: Intl.DateTimeFormatOptions): string =>
  date.toLocaleDateString(`${locale.code}-u-ca-gregory-nu-latn`, fields);

/** As in "March 2026". */
export const formatMonth = (date: Date, locale: Locale): string =>
  formatIn(locale, date, { month: 'long', year: 'numeric' });

/** As in "4 March". */
export const formatNearestEventDate = (date: Date, locale: Locale): string =>
  formatIn(locale, date, { day: 'numeric', month: 'long' });

/** "Today", or a day as in "Wednesday 4 Mar". Both days are keys such as "2026-03-04". */
export const formatDaySectionTitle = (
  dateKey: string,
  todayDateKey: string,
  { dateLocale, strings }: Pick<LocaleStore, 'dateLocale' | 'strings'>,
): string =>
  dateKey === todayDateKey
    ? strings.economicCalendar.dayHeader.today
    : formatIn(dateLocale, parseLocalDateKey(dateKey), { weekday: 'long', day: 'numeric', month: 'short' });

/** In the device's time zone, and with 24 hours in every language: the calendar's times stand in a narrow column. */
export const formatTime = (date: Date): string => lightFormat(date, 'HH:mm');
