/*
 * Exercises the lifetime of a pending order together with the calendar that it owns, under a fake
 * clock and in several time zones. The tests drive the calendar as a user would and then compare
 * the shown text with the UTC text that is sent. Expected values depend on both the zone and the
 * current instant, so these are set before a view model is created and reset after each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { deviceClock } from '#/platform/language/deviceClock';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { TEST_TIME_ZONE } from '../../../../test/testClock';
import { type OrderLifetimeParams, OrderLifetimeViewModel } from './OrderLifetimeViewModel';

const { TIME_IN_FORCE_DAY, TIME_IN_FORCE_GTC, TIME_IN_FORCE_GTD, TIME_IN_FORCE_UNSPECIFIED } =
  ProtoOrvoTimeInForce;

/**
 * Node applies a new TZ to later Date calls, so local hours follow the zone at once. The instants
 * passed in end in Z and are read the same in any zone.
 */
const goTo = (zone: string, now: string) => {
  process.env.TZ = zone;
  vi.setSystemTime(Date.parse(now));
};

beforeEach(() => {
  vi.useFakeTimers();
  // The default moment is 16:20 in Berlin, which is one hour ahead of UTC on that day.
  goTo('Europe/Berlin', '2026-03-11T15:20:00Z');
});
// Zone, clock and spies outlive a single test, so leaving one in place would change the results of
// the next.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  process.env.TZ = TEST_TIME_ZONE;
});

const create = (params?: OrderLifetimeParams, isRTL = false) => {
  const lifetime = new OrderLifetimeViewModel({ localeStore: { isRTL } }, params);
  return { lifetime, calendar: lifetime.calendarModalViewModel };
};

/**
 * Destructuring runs the getters at once, so the array is a snapshot; call it again after each
 * step.
 */
const read = ({ timeInForce, selectedExpiryDate, expireDateString }: OrderLifetimeViewModel) => [
  timeInForce,
  selectedExpiryDate,
  expireDateString,
];

// In these rows the suggestion is the start of the current local hour plus two elapsed hours:
// 16:20 gives 16:00 and then 18:00. On 29 March 01:10 gives 04:00, because the clock skips an hour
// in between.
it.each([
  ['Europe/Berlin', '2026-03-11T15:20:00Z', '11-03-2026 18:00', '2026-03-11T17:00:00.000Z'],
  ['Europe/Berlin', '2026-03-29T00:10:00Z', '29-03-2026 04:00', '2026-03-29T02:00:00.000Z'],
  ['America/New_York', '2026-12-31T22:59:00Z', '31-12-2026 19:00', '2027-01-01T00:00:00.000Z'],
  ['Asia/Kolkata', '2026-03-11T15:20:00Z', '11-03-2026 22:00', '2026-03-11T16:30:00.000Z'],
])('in %s at %s suggests %s', (zone, now, text, sent) => {
  goTo(zone, now);
  const { lifetime, calendar } = create();
  lifetime.onExpiryDatePress();
  calendar.onCalendarConfirm();
  expect(read(lifetime)).toEqual([TIME_IN_FORCE_GTD, text, sent]);
});

// Months count from 1 here, unlike in Date. The rows sit around changes of the clock and of the
// UTC day: 00:05 on 1 July in Berlin, two hours ahead, is 22:05 on 30 June in UTC.
it.each([
  ['Europe/Berlin', [2026, 7, 1], '0:05', '01-07-2026 00:05', '2026-06-30T22:05:00.000Z'],
  // The clocks go from 2 to 3, so there is no such time.
  ['Europe/Berlin', [2026, 3, 29], '2:30', '29-03-2026 03:30', '2026-03-29T01:30:00.000Z'],
  ['Europe/Berlin', [2026, 10, 26], '12:00', '26-10-2026 12:00', '2026-10-26T11:00:00.000Z'],
  ['America/New_York', [2026, 11, 1], '23:59', '01-11-2026 23:59', '2026-11-02T04:59:00.000Z'],
  ['America/New_York', [2028, 2, 29], '9:30', '29-02-2028 09:30', '2028-02-29T14:30:00.000Z'],
])('in %s sends what it shows for %j at %s', (zone, [year, month, day], time, text, sent) => {
  goTo(zone, '2026-03-11T15:20:00Z');
  const { lifetime, calendar } = create();
  lifetime.onExpiryDatePress();
  // setHours changes a Date in place, so it works on a new one and the calendar learns of the time
  // through onTimeChange alone.
  const chosen = new Date(calendar.dateFromSelection);
  const [hours, minutes] = time.split(':').map(Number) as [number, number];
  chosen.setHours(hours, minutes);
  calendar.onTimeChange(chosen);
  calendar.onDayPress({ year: year!, month: month!, day: day! });
  // Picking a time and a day must leave the order untouched until the confirmation below.
  expect(read(lifetime)).toEqual([TIME_IN_FORCE_GTC, undefined, undefined]);
  calendar.onCalendarConfirm();
  expect(read(lifetime)).toEqual([TIME_IN_FORCE_GTD, text, sent]);
});

// 23:05 UTC is 00:05 on the next day in Berlin, which tests the change of date and midnight as 12
// AM. From right to left, the 24-hour text swaps time and date, while the 12-hour text is wrapped
// in Unicode's isolate characters.
it.each([
  [true, false, '12-03-2026 00:05'],
  [true, true, '00:05 12-03-2026'],
  [false, false, '12-03-2026 12:05 AM'],
  [false, true, '\u206712-03-2026 12:05 AM\u2069'],
])('24 hours: %s, from right to left: %s', (uses24Hours, isRTL, text) => {
  vi.spyOn(deviceClock, 'uses24Hours').mockReturnValue(uses24Hours);
  const params = { initialTif: TIME_IN_FORCE_GTD, initialExpireDate: '2026-03-11T23:05:00Z' };
  expect(create(params, isRTL).lifetime.orderLifeTime).toBe(text);
});

// An unspecified lifetime and an unreadable date both fall back to GTC. On 25 October 02:30 occurs
// twice in Berlin, and 01:30 UTC is the second time; the 45 seconds are not shown but must survive
// a confirmation.
it.each<[OrderLifetimeParams, unknown[]]>([
  [{ initialTif: TIME_IN_FORCE_GTC }, [TIME_IN_FORCE_GTC, undefined, undefined, '']],
  [{ initialTif: TIME_IN_FORCE_UNSPECIFIED }, [TIME_IN_FORCE_GTC, undefined, undefined, '']],
  [{ initialTif: TIME_IN_FORCE_DAY }, [TIME_IN_FORCE_DAY, undefined, undefined, '']],
  [
    { initialTif: TIME_IN_FORCE_GTD, initialExpireDate: '2026-10-25T01:30:45.000Z' },
    [TIME_IN_FORCE_GTD, '25-10-2026 02:30', '2026-10-25T01:30:45.000Z', '25-10-2026 02:30'],
  ],
  [
    { initialTif: TIME_IN_FORCE_GTD, initialExpireDate: 'soon' },
    [TIME_IN_FORCE_GTC, undefined, undefined, ''],
  ],
])('takes over an order with %j', (params, expected) => {
  const { lifetime, calendar } = create(params);
  const seen = () => [...read(lifetime), lifetime.orderLifeTime];
  expect(seen()).toEqual(expected);
  // Looking at the calendar changes nothing, and neither does confirming the expiry that it opens on.
  lifetime.onExpiryDatePress();
  // Without an expiry, confirming would accept the suggested moment and turn the order into GTD,
  // so that case closes the calendar instead.
  if (lifetime.expireDateString) calendar.onCalendarConfirm();
  else calendar.onCalendarClose();
  expect(calendar.calendarModalVisible).toBe(false);
  expect(seen()).toEqual(expected);
});

it('opens on the expiry that the order has, unless that has passed, and takes no other before it is confirmed', () => {
  const initialExpireDate = '2026-03-11T16:00:00.000Z';
  const { lifetime, calendar } = create({ initialTif: TIME_IN_FORCE_GTD, initialExpireDate });
  const open = () => {
    lifetime.onExpiryDatePress();
    return `${calendar.formattedSelectedDate} ${calendar.selectedTime}`;
  };
  expect(open()).toBe('2026-03-11 17:00');
  calendar.onDayPress({ year: 2026, month: 4, day: 2 });
  // Closing drops the day just pressed, so the next opening shows the order's own expiry again.
  calendar.onCalendarClose();
  expect(lifetime.expireDateString).toBe(initialExpireDate);
  expect(open()).toBe('2026-03-11 17:00');
  calendar.onCalendarReset();
  expect(lifetime.expireDateString).toBe(initialExpireDate);

  // The clock now stands exactly on the expiry, which already counts as passed. The calendar
  // offers 19:00, two hours after 17:00 local time.
  vi.setSystemTime(Date.parse(initialExpireDate));
  expect(open()).toBe('2026-03-11 19:00');
  lifetime.onDeleteExpiryDatePress();
  expect(read(lifetime)).toEqual([TIME_IN_FORCE_GTC, undefined, undefined]);
});

it('refuses a moment that has passed, and stays open', () => {
  const { lifetime, calendar } = create();
  lifetime.onExpiryDatePress();
  // The current instant itself is refused; one minute later, 16:21 in Berlin, is accepted.
  calendar.onTimeChange(new Date());
  expect(calendar.onCalendarConfirm()).toBe(false);
  expect([calendar.calendarModalVisible, lifetime.expireDateString]).toEqual([true, undefined]);
  calendar.onTimeChange(new Date(Date.now() + 60_000));
  expect(calendar.onCalendarConfirm()).toBe(true);
  expect(lifetime.selectedExpiryDate).toBe('11-03-2026 16:21');
});

it('asks for a date once the sheet before it has gone, and not when another lifetime is chosen meanwhile', () => {
  const { lifetime, calendar } = create();
  lifetime.onSelectOrderLifetimeType(TIME_IN_FORCE_GTD);
  lifetime.onSelectOrderLifetimeType(TIME_IN_FORCE_DAY);
  // The full 500 ms of the delay must pass, otherwise the calendar would be closed whether or not
  // the second choice had cancelled the timer.
  vi.advanceTimersByTime(500);
  expect(calendar.calendarModalVisible).toBe(false);
  lifetime.onSelectOrderLifetimeType(TIME_IN_FORCE_GTD);
  vi.advanceTimersByTime(500);
  // The calendar is open, but the type stays DAY because no date has been confirmed.
  expect([calendar.calendarModalVisible, lifetime.orderLifetimeType]).toEqual([true, TIME_IN_FORCE_DAY]);
});

// The clock stands at 15:20:00 UTC: one second ahead is still valid, the same second has lapsed.
// GTD without a date counts as lapsed, and the other kinds do not lapse.
it.each([
  [TIME_IN_FORCE_GTD, '2026-03-11T15:20:01Z', false],
  [TIME_IN_FORCE_GTD, '2026-03-11T15:20:00Z', true],
  [TIME_IN_FORCE_GTD, undefined, true],
  [TIME_IN_FORCE_GTC, undefined, false],
  [TIME_IN_FORCE_DAY, undefined, false],
])('of lifetime %i till %s it says that it has lapsed: %s', (initialTif, initialExpireDate, hasLapsed) => {
  expect(create({ initialTif, initialExpireDate }).lifetime.hasLapsed).toBe(hasLapsed);
});
