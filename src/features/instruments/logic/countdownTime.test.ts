/*
 * Pins the seconds at which the countdown changes its form: exactly two days still counts down,
 * and one second more gives the date.
 */
import { expect, it } from 'vitest';
import { formatCountdownToHHMMss, getFormattedCountdownTime } from './countdownTime';

it.each([
  [172_801, '05-01-2026 09:30'],
  [172_800, '48:00:00'],
  [3600, '1:00:00'],
  [3599, '59:59 min(s)'],
  [60, '1:00 min(s)'],
  [59, '59 sec(s)'],
  [0, '0 sec(s)'],
])('tells %i seconds before the opening as %s', (seconds, text) => {
  expect(getFormattedCountdownTime(seconds, new Date(2026, 0, 5, 9, 30))).toBe(text);
});

// 176_709 is 49 * 3600 + 5 * 60 + 9, so the hours run on past 24.
it.each([
  [176_709, '49:05:09'],
  [5, '0:00:05'],
])('counts %i seconds down as %s', (seconds, text) => {
  expect(formatCountdownToHHMMss(seconds)).toBe(text);
});
