import type { Locale } from 'date-fns';
import { lightFormat } from 'date-fns/lightFormat';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { parseLocalDateKey } from './calendarDays';
import type { CalendarImpact } from './EconomicCalendarEvent';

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
  { dateLocale, t }: Pick<LocaleStore, 'dateLocale' | 't'>,
): string =>
  dateKey === todayDateKey
    ? t('economicCalendar.dayHeader.today')
    : formatIn(dateLocale, parseLocalDateKey(dateKey), { weekday: 'long', day: 'numeric', month: 'short' });

/** As in "Impact: High". */
export const formatImpact = (impact: CalendarImpact, t: LocaleStore['t']): string =>
  `${t('economicCalendar.filter.tabs.impact')}: ${t(`economicCalendar.filter.impactLevels.${impact}`)}`;

/** In the device's time zone, and with 24 hours in every language: the calendar's times stand in a narrow column. */
export const formatTime = (date: Date): string => lightFormat(date, 'HH:mm');
