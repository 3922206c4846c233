import { calendarLocales } from '#/platform/language/calendarLocales';
import type { LocaleStore } from './LocaleStore';

const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
] as const;

const DAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;

/** Some languages come with names in capitals: JANUARY becomes January, and a JAN. with its dot stays. */
const toTitleCaseIfAllCaps = (text: string): string =>
  /^\p{Lu}+$/u.test(text) ? text.replace(/(?<=^.).+/su, (rest) => rest.toLowerCase()) : text;

/** Gives the calendar control the names of the current language. */
export const configureCalendarLocale = ({ locale, t }: Pick<LocaleStore, 'locale' | 't'>): void => {
  const monthsOf = (group: 'monthNames' | 'monthNamesShort') =>
    MONTHS.map((month) => toTitleCaseIfAllCaps(t(`calendar.${group}.${month}`)));
  const daysOf = (group: 'dayNames' | 'shortDayNames') =>
    DAYS.map((day) => toTitleCaseIfAllCaps(t(`calendar.${group}.${day}`)));
  calendarLocales.locales[locale] = {
    monthNames: monthsOf('monthNames'),
    monthNamesShort: monthsOf('monthNamesShort'),
    dayNames: daysOf('dayNames'),
    dayNamesShort: daysOf('shortDayNames'),
  };
  calendarLocales.defaultLocale = locale;
};
