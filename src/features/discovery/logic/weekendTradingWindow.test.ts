/*
 * Tests both weekend checks around their turning points, mostly with the last second before and
 * the first one after. The moments are given in UTC, so the device's own zone plays no part.
 */
import { expect, it } from 'vitest';
import { isNewYorkWeekendTradingWindow, isWeekendTradingWindow } from './weekendTradingWindow';

// New York puts its clocks forward on 8 March and back on 1 November.
it.each([
  ['2026-03-06T21:59:59Z', false],
  ['2026-03-06T22:00:00Z', true],
  ['2026-03-08T20:59:59Z', true],
  ['2026-03-08T21:00:00Z', false],
  ['2026-03-13T21:00:00Z', true],
  ['2026-03-14T12:00:00Z', true],
  ['2026-10-30T20:59:59Z', false],
  ['2026-10-30T21:00:00Z', true],
  ['2026-11-01T21:59:59Z', true],
  ['2026-11-01T22:00:00Z', false],
  ['2026-11-04T12:00:00Z', false],
])('by the clocks of New York, the weekend at %s: %s', (moment, isWeekend) => {
  expect(isNewYorkWeekendTradingWindow(new Date(moment))).toBe(isWeekend);
});

// In July 17:00 in New York is 21:00 UTC, so 21:30 on that Friday tells the two functions apart:
// here the weekend has not begun yet.
it.each([
  ['2026-07-10T21:30:00Z', false],
  ['2026-07-10T22:00:00Z', true],
  ['2026-07-12T21:59:59Z', true],
  ['2026-07-12T22:00:00Z', false],
])('by the same hour all year round, the weekend at %s: %s', (moment, isWeekend) => {
  expect(isWeekendTradingWindow(new Date(moment))).toBe(isWeekend);
});
