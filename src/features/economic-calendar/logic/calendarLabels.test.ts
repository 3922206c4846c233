/*
 * Checks the texts for times and days, with dates built from local parts so that the results hold
 * in any time zone.
 */
import { expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { formatDaySectionTitle, formatTime } from './calendarLabels';

it('shows times as the clock of the device does, with 24 hours', () => {
  // Months count from 0, so 2 is March.
  expect(formatTime(new Date(2026, 2, 11, 0, 5))).toBe('00:05');
  expect(formatTime(new Date(2026, 2, 11, 18, 30))).toBe('18:30');
});

it.each([
  ['en', 'Today', 'Thursday 12 Mar'],
  ['ar', 'اليوم', 'الخميس، 12 مارس'],
  ['zh', '今天', '3月12日星期四'],
])('names days as %s does', (locale, today, tomorrow) => {
  const localeStore = new LocaleStore({ initialLocale: locale });
  // The same day as today gives the word for it; the day after is written out in the language's
  // own order.
  expect(formatDaySectionTitle('2026-03-11', '2026-03-11', localeStore)).toBe(today);
  expect(formatDaySectionTitle('2026-03-12', '2026-03-11', localeStore)).toBe(tomorrow);
});
