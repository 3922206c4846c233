/*
 * Runs the date picker over a real `EconomicCalendarStore` and a fake back end, and checks which
 * days the strip opens, closes, marks and selects. `setUp` fixes the zone and the clock, starts
 * the picker and hands the tests small helpers. A test sends a query with `ask`, moves the strip
 * with `show`, and reads the outcome through `describeWeek` and `findDay`. The fake notes the
 * first day of each range in `server.asked`, and can fail or hold its answers back, so that late
 * replies arrive in a chosen order.
 */
import { autorun } from 'mobx';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { EventsCalendarQuery } from '#/network/bff/bffRequests';
import { createDateKeyReader, getLocalDateKey, parseLocalDateKey, shiftDay } from '../logic/calendarDays';
import type { CalendarImpact } from '../logic/EconomicCalendarEvent';
import { EconomicCalendarStore } from '../stores/EconomicCalendarStore';
import { EconomicCalendarDatePickerViewModel } from './EconomicCalendarDatePickerViewModel';

const cleanUps: (() => void)[] = [];

afterEach(() => {
  for (const cleanUp of cleanUps.splice(0)) cleanUp();
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

type Options = { today?: string; timeZone?: string; locale?: string };

/** A strip that is on show, over a back end that knows the days with events and waits when it is slow. */
const setUp = async (eventDays: readonly string[], options: Options = {}) => {
  const { today = '2026-03-11', timeZone = 'UTC', locale = 'de' } = options;
  vi.stubEnv('TZ', timeZone);
  // The zone has to be stubbed first, because `parseLocalDateKey` gives midnight in local time. It
  // is then 15:00 on that day. `Date` alone is faked: the `setTimeout` in `settle` must go on
  // firing, or the tests would hang.
  vi.useFakeTimers({ now: parseLocalDateKey(today).getTime() + 3_600_000 * 15, toFake: ['Date'] });
  const getDateKey = createDateKeyReader(timeZone);
  const server = { isSlow: false, isDown: false, held: new Map<string, () => void>(), asked: [] as string[] };
  const getEventsCalendar = async ({ datetime_range }: EventsCalendarQuery) => {
    const { start_datetime, end_datetime } = JSON.parse(datetime_range!);
    const [start, end] = [start_datetime, end_datetime].map((time) => getDateKey(new Date(time)));
    server.asked.push(start!);
    // Taken when the request arrives, so a held request keeps the outcome it began with, even if
    // `isDown` changes before `answer` lets it go.
    const { isDown } = server;
    if (server.isSlow) await new Promise<void>((resolve) => server.held.set(start!, resolve));
    if (isDown) throw new Error('down');
    // Keys such as "2026-03-11" sort as text in the order of the days. `find` takes the first
    // later day, so a test has to list its event days in ascending order.
    return {
      days: eventDays.filter((day) => day >= start! && day <= end!).map((date) => ({ date, impact: 'LOW' })),
      nextEventDate: eventDays.find((day) => day > end!),
    };
  };
  const economicCalendarStore = new EconomicCalendarStore({
    networkStore: { bffHttpClient: { getEventsCalendar, getRankedEvents: vi.fn() } },
  });
  const params = {
    onDatePress: vi.fn(),
    onDayPress: vi.fn(),
    onTodayPress: vi.fn(),
    onWeekSwipe: vi.fn(),
    isScrollEnabled: () => true,
  };
  const localeStore = new LocaleStore({ initialLocale: locale });
  const picker = new EconomicCalendarDatePickerViewModel({ localeStore, economicCalendarStore }, params);
  picker.initializer.start();
  // Observing `weeks` keeps the computed values behind it cached, as a strip on the screen would;
  // MobX would otherwise work them out anew at each read.
  cleanUps.push(
    picker.initializer.clear,
    autorun(() => picker.weeks),
  );
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const ask = async (query = {}) => {
    picker.onQueryChange({ filters: undefined, timezone: timeZone, isEmptySelection: false, ...query });
    await settle();
  };
  const show = async (day: string) => {
    picker.onVisibleWeekChange(parseLocalDateKey(day));
    await settle();
  };
  const answer = async (start: string) => {
    server.held.get(start)!();
    await settle();
  };
  const findDay = (isoDate: string) => picker.weeks.flat().find((day) => day.isoDate === isoDate)!;
  /** What the week on show says of itself and of the nearest events. */
  const describeWeek = () => {
    const { eventsWindow, weekStart } = picker;
    const { previousKey, nextKey } = eventsWindow.getNearestEventDates(weekStart);
    return [
      eventsWindow.isWeekKnownEmpty(weekStart) ? 'empty' : eventsWindow.getWeekStatus(weekStart),
      eventsWindow.isPreviousLookupPending(weekStart) ? 'pending' : previousKey,
      eventsWindow.isNextLookupPending(weekStart) ? 'pending' : nextKey,
    ];
  };
  return { picker, params, economicCalendarStore, server, settle, ask, show, answer, findDay, describeWeek };
};

describe('which days have events', () => {
  it('counts the days up to the next events as known', async () => {
    const { ask, describeWeek, server, show } = await setUp(['2026-04-01', '2026-04-26', '2026-05-04'], {
      today: '2026-03-31',
    });
    await ask();
    expect(server.asked).toEqual(['2026-03-01']);
    // The range starts that this file expects lie 60 days apart, so the one from 1 March ends
    // before 30 April, while this week runs on to 3 May. The reply names 4 May as the next event,
    // which settles the remaining days as empty.
    await show('2026-04-27');
    expect(describeWeek()).toEqual(['empty', '2026-04-26', '2026-05-04']);
  });

  it.each(['Europe/London', 'America/New_York', 'Africa/Cairo', 'Pacific/Auckland'])(
    'asks about each day of two years once, and about all of them, in %s',
    async (timeZone) => {
      // The 800 days run from 1 January 2025 to 11 March 2027. Fifty weeks either way of 11 March
      // 2026 stay inside them, neighbouring weeks included, so a day without an impact is a day
      // that was not read.
      const eventDays = Array.from({ length: 800 }, (_, day) =>
        new Date(Date.UTC(2025, 0, 1 + day)).toISOString().slice(0, 10),
      );
      const { ask, picker, server, show } = await setUp(eventDays, { timeZone });
      await ask();
      for (let week = -50; week <= 50; week += 1) {
        await show(getLocalDateKey(shiftDay(picker.today, week * 7)));
        expect(picker.eventsWindow.getWeekStatus(picker.weekStart)).toBe('known');
        expect(picker.weeks.flat().filter(({ impact }) => impact !== 'low')).toEqual([]);
      }
      expect(new Set(server.asked).size).toBe(server.asked.length);
    },
  );

  it('names the nearest events, in whatever order the answers come', async () => {
    const { answer, ask, describeWeek, server, show } = await setUp([
      '2025-12-20',
      '2026-02-20',
      '2026-09-01',
    ]);
    // The ranges answered below start on 11 December, 9 February, 10 April and 9 June. The week of
    // 15 July falls into the last of them, and the event of 20 February lies two ranges earlier.
    server.isSlow = true;
    await show('2026-07-15');
    await ask();
    expect(describeWeek()).toEqual(['loading', undefined, undefined]);
    await answer('2026-06-09');
    // The week is empty, and whatever lies before it is being read.
    expect(describeWeek()).toEqual(['empty', 'pending', '2026-09-01']);
    // This range holds 20 December, but the two ranges between it and June are still unanswered
    // and may hold a nearer event, so the lookup stays pending.
    await answer('2025-12-11');
    expect(describeWeek()).toEqual(['empty', 'pending', '2026-09-01']);
    for (const start of ['2026-04-10', '2026-02-09']) await answer(start);
    expect(describeWeek()).toEqual(['empty', '2026-02-20', '2026-09-01']);
  });

  it('closes no day that it could not read, and asks again on demand', async () => {
    const { ask, describeWeek, findDay, picker, server, settle, show } = await setUp(['2026-03-12']);
    server.isDown = true;
    await ask();
    // Both weeks lie in the range that failed. Moving between them sends no new request; that is
    // left to `onRetry`.
    await show('2026-03-18');
    await show('2026-03-11');
    expect([describeWeek()[0], server.asked]).toEqual(['error', ['2026-02-09']]);
    expect(findDay('2026-03-13').isDisabled).toBe(false);
    server.isDown = false;
    picker.eventsWindow.onRetry();
    await settle();
    expect(describeWeek()[0]).toBe('known');
    expect(findDay('2026-03-13').isDisabled).toBe(true);
    expect(server.asked).toEqual(['2026-02-09', '2026-02-09']);
  });

  it('asks nothing when the filters let nothing through', async () => {
    const { ask, describeWeek, findDay, server } = await setUp(['2026-03-12']);
    await ask();
    await ask({ isEmptySelection: true });
    expect(describeWeek()).toEqual(['empty', undefined, undefined]);
    // The first query did read the event of 12 March, yet the empty selection takes its impact
    // away and closes the day.
    expect(findDay('2026-03-12')).toMatchObject({ impact: undefined, isDisabled: true });
    expect(server.asked).toHaveLength(1);
  });

  it('reads everything again after the store has been cleared', async () => {
    const { ask, describeWeek, economicCalendarStore, server, settle } = await setUp(['2026-03-12']);
    await ask();
    economicCalendarStore.clear();
    await settle();
    expect([describeWeek()[0], server.asked.length]).toEqual(['known', 2]);
  });
});

describe('the strip', () => {
  it('selects a day that has events, and shows its week', async () => {
    const { ask, findDay, params, picker, show } = await setUp(['2026-03-12', '2026-03-17', '2026-04-01']);
    await ask();
    const press = (day: string) => picker.onDatePress(parseLocalDateKey(day));
    press('2026-03-13');
    // 13 March has no events, so the press ends before any callback and today stays selected.
    expect([findDay('2026-03-11').isSelected, params.onDayPress.mock.calls]).toEqual([true, []]);
    press('2026-03-17');
    expect(params.onDayPress).toHaveBeenCalledBefore(params.onDatePress);
    expect(params.onDatePress.mock.calls).toEqual([[parseLocalDateKey('2026-03-17')]]);
    expect(picker.weeks[1]?.filter(({ isSelected }) => isSelected)).toEqual([findDay('2026-03-17')]);
    expect(picker.todayButton.isVisible).toBe(true);
    picker.onTodayPress();
    // Today can be selected though it has no events.
    expect(findDay('2026-03-11')).toMatchObject({ impact: undefined, isDisabled: false, isSelected: true });
    expect(picker.todayButton.isVisible).toBe(false);
    await show('2026-03-25');
    expect(picker.todayButton.isVisible).toBe(true);
  });

  it('names the month of the selected day while it is on show', async () => {
    const { picker, show } = await setUp([], { today: '2026-04-01', locale: 'en' });
    // The week begins on 30 March.
    expect(picker.monthLabel).toBe('April 2026');
    // The selected 1 April is outside this week, so the week's first day, 29 June, gives the name.
    await show('2026-06-30');
    expect(picker.monthLabel).toBe('June 2026');
  });

  it('takes what the feed has found until it knows more of the week', async () => {
    const { findDay, picker, ask } = await setUp(['2026-03-12', '2026-03-17']);
    const found = new Map<string, CalendarImpact>([['2026-03-12', 'high']]);
    picker.onWeekEventsLoaded(picker.weekStart, found);
    expect(findDay('2026-03-12')).toMatchObject({ impact: 'high', isDisabled: false });
    // The feed speaks for 9 to 15 March alone: 13 March is closed, while 18 March stays open
    // because nothing is known of it.
    expect([findDay('2026-03-13').isDisabled, findDay('2026-03-18').isDisabled]).toEqual([true, false]);
    await ask();
    // The back end's 'low' now takes the place of the feed's 'high', and its answer also covers 18
    // March.
    expect([findDay('2026-03-12').impact, findDay('2026-03-18').isDisabled]).toEqual(['low', true]);
  });
});
