/*
 * Checks both formatters for each pairing of clock and text direction, with the device's clock
 * replaced by a spy.
 */
import { ar } from 'date-fns/locale/ar';
import { afterEach, expect, test, vi } from 'vitest';
import { deviceClock } from '#/platform/language/deviceClock';
import { formatDateTime, formatDeviceAwareTime } from './timeFormats';

/**
 * Built from local parts, so the expected digits hold in any time zone. Month 2 is March.
 */
const seconds = new Date(2026, 2, 11, 15, 4, 9).getTime() / 1000;

afterEach(() => vi.restoreAllMocks());

test.each([
  [true, false, '11-03-2026 15:04:09', '15:04:09'],
  [true, true, '15:04:09 11-03-2026', '15:04:09'],
  [false, false, '11-03-2026 03:04:09 PM', '03:04:09 PM'],
  [false, true, '\u206711-03-2026 03:04:09 م\u2069', '\u206703:04:09 م\u2069'],
])('24 hours: %s, from right to left: %s', (uses24Hours, isRTL, dateTime, time) => {
  vi.spyOn(deviceClock, 'uses24Hours').mockReturnValue(uses24Hours);
  const language = { isRTL, dateLocale: isRTL ? ar : undefined };
  expect(formatDateTime(seconds, language)).toBe(dateTime);
  expect(formatDeviceAwareTime(seconds, language)).toBe(time);
});
