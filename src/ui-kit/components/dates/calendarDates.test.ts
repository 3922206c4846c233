/*
 * Checks the date helpers against time zones, month lengths, week starts, broken input and
 * languages. Zone, clock and language are global, so the tests set them and afterEach puts them
 * back, or one case would change the next.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { calendarLocales } from '#/platform/language/calendarLocales';
import { addDays, formatDay, getOpeningMonth, getToday, getWeekdayLabels, getWeeks } from './calendarDates';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  calendarLocales.defaultLocale = '';
});

const setClock = (timeZone: string, time: string) => {
  vi.stubEnv('TZ', timeZone);
  // Fakes Date alone; real timers go on running.
  vi.useFakeTimers({ now: new Date(time), toFake: ['Date'] });
};

it.each([
  ['Pacific/Kiritimati', '2026-12-31T10:00:00Z', '2027-01-01'],
  ['Pacific/Pago_Pago', '2028-03-01T10:59:00Z', '2028-02-29'],
  ['Europe/London', '2026-06-30T23:30:00Z', '2026-07-01'],
])('today in %s at %s is %s', (timeZone, time, today) => {
  // Kiritimati is 14 hours ahead of UTC, so 10:00 is already midnight of the next day. Pago Pago
  // is 11 behind, so 10:59 is still 23:59 of the day before.
  setClock(timeZone, time);
  expect(getToday()).toBe(today);
});

// In both zones a midnight of the month is skipped or comes twice.
it.each([
  ['America/Sao_Paulo', '2018-11-01', 30],
  ['Asia/Beirut', '2024-03-01', 31],
  ['UTC', '2024-02-01', 29],
  ['UTC', '2100-02-01', 28],
])('in %s the month of %s has each of its %i days once', (timeZone, month, count) => {
  vi.stubEnv('TZ', timeZone);
  const days = getWeeks(month, 1, true).flat();
  // Six weeks of seven days, however long the month is. A day lost or doubled would make the set
  // smaller than the list.
  expect(days).toHaveLength(42);
  expect(new Set(days.map(({ dateString }) => dateString)).size).toBe(42);
  expect(days.filter(({ dateString }) => dateString.startsWith(month.slice(0, 7)))).toHaveLength(count);
  expect(addDays(month, count - 1).slice(0, 7)).toBe(month.slice(0, 7));
});

it.each([
  // The first of March 2026 is a Sunday.
  [0, '2026-03-01', 5],
  [1, '2026-02-23', 6],
  [6, '2026-02-28', 5],
])('weeks that start on day %i begin a month with %s and take %i rows', (firstDay, first, rows) => {
  // With weeks from Monday, six days of February come first: 6 + 31 = 37 days need 6 rows. From
  // Saturday it is one day, and 32 fit in 5.
  const weeks = getWeeks('2026-03-01', firstDay, false);
  expect(weeks[0]![0]!.dateString).toBe(first);
  expect(weeks).toHaveLength(rows);
});

it.each([
  ['the date', '2024-02-29', undefined, undefined, '2024-02-01'],
  ['a day that its year lacks', '2023-02-29', undefined, undefined, '2023-02-01'],
  ['no date', undefined, undefined, undefined, '2026-12-01'],
  ['a broken date', '31-12-2024', undefined, undefined, '2026-12-01'],
  ['no date, all days past', null, undefined, '2008-12-26', '2008-12-01'],
  ['no date, all days to come', null, '2027-01-04', '2028-01-01', '2027-01-01'],
])('opens at %s', (_case, date, earliest, latest, month) => {
  // The clock stands inside December 2026, the answer when neither the date nor the bounds decide.
  // "2023-02-29" still opens its February, because the day is replaced by 01 before the check.
  setClock('UTC', '2026-12-26T12:00:00Z');
  expect(getOpeningMonth(date, earliest, latest)).toBe(month);
});

it('names days in the language of the app, and in English before it is known', () => {
  expect(getWeekdayLabels(6).join()).toBe('Sat,Sun,Mon,Tue,Wed,Thu,Fri');
  const dayNames = ['domingo', 'lunes', 'martes', 'miércoles', 'jueves', 'viernes', 'sábado'];
  // Two months are enough, as the only date formatted below lies in February.
  const monthNames = ['enero', 'febrero'];
  calendarLocales.defaultLocale = 'es';
  calendarLocales.locales.es = {
    monthNames,
    monthNamesShort: monthNames,
    dayNames,
    dayNamesShort: dayNames.map((name) => name.slice(0, 3)),
  };
  // The names are listed from Sunday, but without an argument the week starts on Monday, so "dom"
  // moves to the end.
  expect(getWeekdayLabels().join()).toBe('lun,mar,mié,jue,vie,sáb,dom');
  expect(formatDay('2024-02-29')).toBe('jueves 29 febrero 2024');
});
