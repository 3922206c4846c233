import { calendarLocales } from '#/platform/calendarLocales';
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
];

const DAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

/** Some languages come with names in capitals: JANUARY becomes January, and a JAN. with its dot stays. */
export const toTitleCaseIfAllCaps = (text: string): string =>
  /^\p{Lu}+$/u.test(text) ? text.replace(/(?<=^.).+/su, (rest) => rest.toLowerCase()) : text;

/** Gives the calendar control the names of the current language. */
export const configureCalendarLocale = ({ locale, t }: Pick<LocaleStore, 'locale' | 't'>): void => {
  const namesOf = (group: string, keys: readonly string[]) =>
    keys.map((key) => toTitleCaseIfAllCaps(t(`calendar.${group}.${key}`)));
  calendarLocales.locales[locale] = {
    monthNames: namesOf('monthNames', MONTHS),
    monthNamesShort: namesOf('monthNamesShort', MONTHS),
    dayNames: namesOf('dayNames', DAYS),
    dayNamesShort: namesOf('shortDayNames', DAYS),
  };
  calendarLocales.defaultLocale = locale;
};
