import { expect, it } from 'vitest';
import { calendarLocales } from '#/platform/language/calendarLocales';
import { configureCalendarLocale } from './configureCalendarLocale';
import { LocaleStore } from './LocaleStore';

it.each([
  ['JANUARY', 'January'],
  ['ÁGÚST', 'Ágúst'],
  ['JAN.', 'JAN.'],
  ['Mai', 'Mai'],
  ['', ''],
])('%j reads %j', (text, expected) => {
  configureCalendarLocale({ locale: 'is', t: () => text } as never);
  expect(calendarLocales.locales.is?.monthNames[0]).toBe(expected);
});

it('gives the calendar its names in order, Sunday and January first', () => {
  configureCalendarLocale(new LocaleStore());
  const names = calendarLocales.locales[calendarLocales.defaultLocale];
  expect(names?.dayNames).toEqual([
    'Sunday',
    'Monday',
    'Tuesday',
    'Wednesday',
    'Thursday',
    'Friday',
    'Saturday',
  ]);
  expect(names?.monthNamesShort.join()).toBe('Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec');
});
