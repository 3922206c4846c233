/*
 * Drives the calendar's view model from outside, with real calendar and locale stores over a back
 * end that lives in memory. `open` fakes the clock, builds everything, makes a first visit and
 * returns handles to swipe, let time pass, release held answers and read a short summary of the
 * screen. Tests steer the back end through the mutable `server` object and check both what is
 * shown and which weeks were asked for. Whatever a visit starts is put in a shared list and
 * stopped after the test.
 */
import { autorun } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { RankedEvent } from '#/network/bff/bffReplies';
import type { EventsCalendarQuery, RankedEventsQuery } from '#/network/bff/bffRequests';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { InitializerStore } from '#/state/InitializerStore';
import { createDateKeyReader, getLocalDateKey, parseLocalDateKey } from '../logic/calendarDays';
import { EconomicCalendarStore } from '../stores/EconomicCalendarStore';
import { EconomicCalendarScreenViewModel } from './EconomicCalendarScreenViewModel';

const cleanUps: (() => void)[] = [];

// `splice(0)` empties the list while handing out its content, so nothing is left for the next
// test. A test may already have left by itself, so a clean-up has to bear being called twice.
afterEach(() => {
  for (const cleanUp of cleanUps.splice(0)) cleanUp();
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

/** Wednesday, in a week that begins on Monday 9 March. */
const NOW = '2026-03-11T15:00:00Z';

type Options = { now?: string; eventTimes?: readonly string[] };

/** Three in this week, and one in each of the next three. */
const EVENT_TIMES = [
  '2026-03-10T09:00:00Z',
  '2026-03-11T14:00:00Z',
  '2026-03-11T16:00:00Z',
  '2026-03-17T09:00:00Z',
  '2026-03-25T09:00:00Z',
  '2026-04-02T09:00:00Z',
];

/** The calendar on its first visit. The back end answers at once, unless it is slow; then `answer` lets it. */
const open = async ({ now = NOW, eventTimes = EVENT_TIMES }: Options = {}) => {
  // Comes before anything below is built, so that no store or view model sees the real date.
  vi.useFakeTimers({ now: Date.parse(now) });
  // Switches that a test flips while the calendar runs. `asked` collects the Monday of each week
  // whose events were requested, and `figuresFrom` is the time in milliseconds until which no
  // actual figures are given out.
  const server = {
    isSlow: false,
    isDown: false,
    areDaysKnown: Promise.resolve(),
    asked: [] as string[],
    figuresFrom: 0,
  };
  // Holds the latest request per week. A week asked twice overwrites its first entry, so `answer`
  // then releases the second request.
  const held = new Map<string, { answer: () => void; signal?: AbortSignal }>();
  // The range arrives as JSON text, and both of its ends belong to it.
  const findEvents = (datetime_range: string) => {
    const { start_datetime, end_datetime } = JSON.parse(datetime_range);
    const [start, end] = [Date.parse(start_datetime), Date.parse(end_datetime)];
    return {
      start,
      times: eventTimes.filter((time) => Date.parse(time) >= start && Date.parse(time) <= end),
    };
  };
  const getRankedEvents = async ({ datetime_range, filters, signal }: RankedEventsQuery = {}) => {
    const { start, times } = findEvents(datetime_range!);
    const week = getLocalDateKey(new Date(start));
    server.asked.push(week);
    // Read when the request is made, not when it is answered. A held request can thus fail later
    // although the server is up again by then, or succeed although it has gone down.
    const { isDown } = server;
    if (server.isSlow) await new Promise<void>((answer) => held.set(week, { answer, signal }));
    if (isDown) throw new Error('down');
    // A request without a volatility filter is answered as HIGH. Otherwise events carry the first
    // level of the filter, and their ids contain the whole of it, so a test can tell under which
    // filter an answer was given.
    const { volatility = 'HIGH' } = JSON.parse(filters!);
    return {
      recommended_events: times.map((time) => ({
        event_date_id: `${time} ${volatility}`,
        date_utc: time,
        country_code: 'US',
        volatility: volatility.split(',')[0],
        revised: 1,
        actual: Date.now() > Math.max(Date.parse(time), server.figuresFrom) ? 2 : undefined,
      })) as unknown as RankedEvent[],
    };
  };
  // Waits for `areDaysKnown` as it is at the time of the call: a pending promise makes the days
  // late, a rejected one makes the request fail.
  const getEventsCalendar = async ({ datetime_range, timezone }: EventsCalendarQuery) => {
    await server.areDaysKnown;
    const getDateKey = createDateKeyReader(timezone!);
    const { end_datetime } = JSON.parse(datetime_range!);
    // Takes the first match, so `eventTimes` must be in ascending order for this to be the nearest
    // event after the range.
    const next = eventTimes.find((time) => Date.parse(time) > Date.parse(end_datetime));
    return {
      days: findEvents(datetime_range!).times.map((time) => ({
        date: getDateKey(new Date(time)),
        impact: 'HIGH',
      })),
      nextEventDate: next && getDateKey(new Date(next)),
    };
  };
  const stores = {
    analyticsStore: { track: vi.fn() },
    appNavigationStore: { navigateBack: vi.fn(), navigateToEconomicCalendarEventDetailsScreen: vi.fn() },
    economicCalendarStore: new EconomicCalendarStore({
      networkStore: { bffHttpClient: { getEventsCalendar, getRankedEvents } },
    }),
    economicCalendarVisitStore: { markOpened: async () => {} },
    featureFlagsStore: { get: vi.fn() },
    localeStore: new LocaleStore({ initialLocale: 'de' }),
    navigationStore: { isOpen: vi.fn((_name: string) => false) },
    numericFormatterStore: { formatNumber: numericalFormatter },
    symbolListStore: {
      isEmpty: false,
      symbolsNames: ['EURUSD'],
      initializer: new InitializerStore(() => {}, { name: '' }),
    },
  };
  const calendar = new EconomicCalendarScreenViewModel(stores);
  const strip = calendar.datePickerViewModel;
  /** Lets everything happen that is due. With a time of its own, the device has slept until a second before it. */
  const pass = async (now?: string) => {
    // Setting the system time fires no timers, which is how a sleeping device behaves. The last
    // second is then really run: for 16:00:50 the clock jumps to 16:00:49 and ticks on from there.
    if (now) vi.setSystemTime(Date.parse(now) - 1000);
    // Advancing by 0 still runs the timers that are due and lets pending promises settle.
    await vi.advanceTimersByTimeAsync(now ? 1000 : 0);
  };
  const visit = async () => {
    // Takes the place of the drawn screen. Computed values are cached and followed only while
    // something observes them, so this must run for as long as the visit does.
    const stopDrawing = autorun(() => [strip.weeks, calendar.feedContentState, calendar.feedEmptyState]);
    void calendar.initializer.start();
    const cover = calendar.onScreenFocus();
    const leave = () => {
      stopDrawing();
      cover();
      calendar.initializer.clear();
    };
    cleanUps.push(leave);
    await pass();
    return { cover, leave };
  };
  const { cover, leave } = await visit();
  return {
    calendar,
    stores,
    strip,
    server,
    held,
    pass,
    visit,
    cover,
    leave,
    swipe: async (direction: 'previous' | 'next') => {
      strip.onWeekSwipe(direction);
      await pass();
    },
    answer: async (week: string) => {
      // Throws if the week was never held, so a test that expects a request notices when there was
      // none.
      held.get(week)!.answer();
      await pass();
    },
    /** What the feed shows, and the day that is selected. */
    read: () => {
      // `slice(5)` cuts the year off, so "03-11:2" means two events on 11 March. Any state other
      // than success is given by its name instead of the days.
      const days = calendar.week.sections.map(({ dateKey, data }) => `${dateKey.slice(5)}:${data.length}`);
      const { feedContentState } = calendar;
      return [
        feedContentState === 'success' ? days.join() : feedContentState,
        getLocalDateKey(strip.selectedDate).slice(5),
      ];
    },
  };
};

// The second request is for the week after the one on show, which is why a first swipe forward in
// the tests below needs no answer from the server.
it('begins with today, and reads the weeks beside it', async () => {
  const { read, server } = await open();
  expect(read()).toEqual(['03-10:1,03-11:2', '03-11']);
  expect(server.asked).toEqual(['2026-03-09', '2026-03-16']);
});

// Follows two requests that lose their week. The one for 23 March is aborted by the next swipe and
// then answered, and the one for 30 March fails after the user has gone back. Neither may change
// the feed, which keeps loading until the second request for 23 March is answered.
it('never shows the events of a week that was swiped away, however late or badly its answer ends', async () => {
  const { answer, held, read, server, swipe } = await open();
  server.isSlow = true;
  await swipe('next');
  expect(read()).toEqual(['03-17:1', '03-17']);
  await swipe('next');
  expect(read()).toEqual(['loading', '03-17']);
  // Requests made while this is set fail on being answered, even though the server is up again
  // right after the swipe.
  server.isDown = true;
  await swipe('next');
  server.isDown = false;
  expect(held.get('2026-03-23')!.signal!.aborted).toBe(true);
  await answer('2026-03-23');
  expect(read()).toEqual(['loading', '03-17']);

  await swipe('previous');
  await answer('2026-03-30');
  expect(read()).toEqual(['loading', '03-17']);
  await answer('2026-03-23');
  expect(read()).toEqual(['03-25:1', '03-25']);
});

it('shows what it knows without asking, and at the next visit while it asks', async () => {
  const { leave, pass, read, server, strip, swipe, visit } = await open();
  await swipe('next');
  await swipe('next');
  server.asked = [];
  await swipe('previous');
  expect([read(), server.asked]).toEqual([['03-17:1', '03-17'], []]);
  leave();
  // With the server held, anything shown on the second visit must come from what the first one
  // left behind.
  server.isSlow = true;
  await pass('2026-03-11T15:02:00Z');
  await visit();
  expect([read(), server.asked]).toEqual([['03-10:1,03-11:2', '03-11'], ['2026-03-09']]);
  // The strip can be swiped at once, since a known week does not count as loading.
  expect(strip.isScrollEnabled).toBe(true);
});

// The last column lists the weeks that may be asked for on return. Figures are last read at 16:01,
// so coming back at 16:05 asks nothing, while 16:40 asks once.
it.each([
  ['a glance at another app', '2026-03-11T16:05:00Z', []],
  ['a break', '2026-03-11T16:40:00Z', ['2026-03-09']],
])('asks once for late figures after a break, and never for nobody: %s until %s', async (_, time, asked) => {
  const { calendar, leave, pass, server, visit } = await open();
  leave();
  // Later than the second visit at 16:01. That visit reads the week after the event of 16:00 but
  // still gets no figure for it, so only another request can bring one.
  server.figuresFrom = Date.parse('2026-03-11T16:04:00Z');
  await pass('2026-03-11T16:01:00Z');
  const { cover } = await visit();
  const readLast = () => calendar.week.sections.at(-1)!.data.at(-1)!.actualValue;
  const comeBack = async () => {
    changeAppState('background');
    changeAppState('active');
    await pass();
  };
  expect(readLast()).toBe('-');
  server.asked = [];
  await pass(time);
  await comeBack();
  // Returning twice in a row must not lead to a second request.
  await comeBack();
  expect([server.asked, readLast()]).toEqual([asked, asked.length > 0 ? '2' : '-']);
  // From here on the screen is covered, so even a return two hours later asks nothing.
  cover();
  await pass('2026-03-11T18:00:00Z');
  await comeBack();
  expect(server.asked).toEqual(asked);
});

// The event of 16:00 has no figure at first. No request goes out up to 16:00:50, and one has gone
// out by 16:01:05. It fails, the old events stay, and a second later the figure is there without
// any action by the user.
it('reads the week again once the figures of an event are out, and keeps it on show meanwhile', async () => {
  const { calendar, pass, read, server } = await open();
  const readFigures = () =>
    calendar.week.sections.flatMap(({ data }) => data).map(({ actualValue }) => actualValue);
  expect(readFigures()).toEqual(['2', '2', '-']);
  server.asked = [];
  server.isDown = true;
  await pass('2026-03-11T16:00:50Z');
  expect(server.asked).toEqual([]);
  await pass('2026-03-11T16:01:05Z');
  expect([server.asked, read()[0]]).toEqual([['2026-03-09'], '03-10:1,03-11:2']);
  server.isDown = false;
  await vi.advanceTimersByTimeAsync(1000);
  expect(readFigures()).toEqual(['2', '2', '2']);
});

it('reads no figures that nobody sees, and catches up with them', async () => {
  const { calendar, cover, pass, server } = await open();
  server.asked = [];
  // Ends the focus but not the visit: the view model stays started while nobody looks. The next
  // focus makes up for it with a single request.
  cover();
  await pass('2026-03-11T16:05:00Z');
  expect(server.asked).toEqual([]);
  cleanUps.push(calendar.onScreenFocus());
  await pass();
  expect(server.asked).toEqual(['2026-03-09']);
});

// Two cases with opposite results. At midnight the app is active, so `today` moves on while the
// week of 17 March stays. After a night in the background the calendar jumps to the new day, which
// is listed even though it has no events.
it('stays where the user is at midnight, and begins with today for one who comes back on another day', async () => {
  const { pass, read, strip, swipe } = await open();
  await swipe('next');
  await pass('2026-03-12T00:00:01Z');
  expect(read()).toEqual(['03-17:1', '03-17']);
  expect(getLocalDateKey(strip.today)).toBe('2026-03-12');
  changeAppState('background');
  // Set directly and not through `pass`, so no timer runs in the background and the return itself
  // has to notice the new day.
  vi.setSystemTime(Date.parse('2026-03-13T07:00:00Z'));
  changeAppState('active');
  await pass();
  expect(read()).toEqual(['03-10:1,03-11:2,03-13:0', '03-13']);
});

// Tokyo is nine hours ahead of UTC. At 15:01 UTC it is already 12 March there, and the event of
// 16:00 UTC moves to 01:00 on that day, while the one of 14:00 stays on the 11th at 23:00.
it('begins again from today in another time zone', async () => {
  const { pass, read, swipe } = await open();
  await swipe('next');
  vi.stubEnv('TZ', 'Asia/Tokyo');
  await pass('2026-03-11T15:01:00Z');
  expect(read()).toEqual(['03-10:1,03-11:1,03-12:1', '03-12']);
});

// Both weeks were read on 11 March. On the 12th each is asked for again when it is on show, and as
// the server is slow, the events seen meanwhile are the old ones.
it('reads a week again that it knows from another day, and keeps it on show meanwhile', async () => {
  const { pass, read, server, swipe } = await open();
  await swipe('next');
  server.asked = [];
  server.isSlow = true;
  await pass('2026-03-12T09:00:00Z');
  expect([read()[0], server.asked]).toEqual(['03-17:1', ['2026-03-16']]);
  await swipe('previous');
  expect([read()[0], server.asked]).toEqual(['03-10:1,03-11:2,03-12:0', ['2026-03-16', '2026-03-09']]);
});

it('shows nothing that was asked under other filters', async () => {
  const { answer, calendar, pass, read, server, swipe } = await open();
  const { filterViewModel } = calendar;
  server.isSlow = true;
  await swipe('next');
  await swipe('next');
  const applyImpact = async (...levels: ('high' | 'low')[]) => {
    filterViewModel.onOpenPress();
    // All levels are ticked at the start, so toggling "high" takes it away.
    for (const level of levels) filterViewModel.onImpactToggle(level);
    filterViewModel.onApplyPress();
    await pass();
  };
  await applyImpact('high');
  expect(read()[0]).toBe('loading');
  await answer('2026-03-23');
  // An unfiltered answer would be HIGH, so a low event shows that the answer belongs to the new
  // filter.
  expect(calendar.week.sections[0]!.data[0]!.impact).toBe('low');

  server.asked = [];
  filterViewModel.onOpenPress();
  // Three levels are ticked at this point. The first press ticks all four and the second clears
  // them, which leaves an empty selection to apply. No request goes out for it, and the feed
  // offers to reset the filters.
  filterViewModel.onImpactToggle('all');
  filterViewModel.onImpactToggle('all');
  filterViewModel.onApplyPress();
  await pass();
  expect([read()[0], calendar.feedEmptyState.type, server.asked]).toEqual(['empty', 'resetFilters', []]);
  calendar.onResetFiltersPress();
  await pass();
  await answer('2026-03-23');
  expect(read()[0]).toBe('03-25:1');
});

it('says that a week could not be read, and tries again by itself and on demand', async () => {
  const { calendar, pass, read, server, swipe } = await open();
  server.isDown = true;
  await swipe('next');
  await swipe('next');
  const states: unknown[] = [];
  // Notes the state at each run, so a short flicker would show up in the list. A second passes
  // without one, whereas a retry by hand goes through "loading" first.
  cleanUps.push(autorun(() => states.push(calendar.feedContentState)));
  await vi.advanceTimersByTimeAsync(1000);
  expect(states).toEqual(['error']);
  calendar.onRetry();
  await pass();
  expect(states).toEqual(['error', 'loading', 'error']);
  server.isDown = false;
  await vi.advanceTimersByTimeAsync(5000);
  expect(read()).toEqual(['03-25:1', '03-25']);
});

it('asks again which days have events when another week comes on show', async () => {
  const { pass, server, strip, swipe } = await open();
  server.areDaysKnown = Promise.reject(new Error('down'));
  // A week far from March, whose days have to be asked for and cannot be read. Moving on one week
  // with the server up again is enough to make the status known.
  strip.onVisibleWeekChange(parseLocalDateKey('2026-07-15'));
  await pass();
  expect(strip.eventsWindow.getWeekStatus(strip.weekStart)).toBe('error');
  server.areDaysKnown = Promise.resolve();
  await swipe('next');
  expect(strip.eventsWindow.getWeekStatus(strip.weekStart)).toBe('known');
});

// The week of 11 March has no events and a filter is applied, yet the feed must not offer to reset
// filters while days are missing. Once they can be read, the same week points to 26 March.
it('blames no filters while it cannot be read which days have events, and finds the nearest ones after that', async () => {
  const { calendar, pass, server } = await open({ eventTimes: ['2026-03-26T09:00:00Z'] });
  server.areDaysKnown = Promise.reject(new Error('down'));
  calendar.filterViewModel.onOpenPress();
  calendar.filterViewModel.onImpactToggle('high');
  calendar.filterViewModel.onApplyPress();
  await pass();
  const seen: string[] = [];
  cleanUps.push(autorun(() => seen.push(`${calendar.feedContentState} ${calendar.feedEmptyState.type}`)));
  await vi.advanceTimersByTimeAsync(5000);
  expect(seen).toEqual(['empty noEvents']);
  server.areDaysKnown = Promise.resolve();
  await vi.advanceTimersByTimeAsync(5000);
  expect(seen.at(-1)).toBe('empty nearest');
});

// The week on show is that of 13 April, and its events cannot be read. Whether this is an error
// depends on the days: with the next event on 21 April the week is simply empty, with one on 14
// April something is missing. If the days are still unknown after three seconds, the week is given
// up as an error.
it.each([
  ['says that a week has no events', '2026-04-21T09:00:00Z', 0, 'empty'],
  ['says that a week could not be read', '2026-04-14T09:00:00Z', 0, 'error'],
  ['gives up on a week', '2026-04-21T09:00:00Z', 3000, 'error'],
])('waits a moment for the days before it %s', async (_, lastEvent, slownessMs, expected) => {
  const { pass, read, server, strip } = await open({ eventTimes: ['2026-04-10T09:00:00Z', lastEvent] });
  const days = Promise.withResolvers<void>();
  server.areDaysKnown = days.promise;
  server.isDown = true;
  strip.onVisibleWeekChange(parseLocalDateKey('2026-04-13'));
  await pass();
  expect(read()[0]).toBe('loading');
  if (slownessMs) await vi.advanceTimersByTimeAsync(slownessMs);
  else days.resolve();
  await pass();
  expect(read()[0]).toBe(expected);
});

// The week of 9 March lies between events on 4 and 26 March. The labels are German because the
// locale store starts with "de". "Screen View" is tracked once, for the empty week; the week
// reached by the press has events and adds none.
it('leads from a week without events to the nearest ones', async () => {
  const eventTimes = ['2026-03-04T09:00:00Z', '2026-03-26T09:00:00Z', '2026-03-27T09:00:00Z'];
  const { calendar, pass, read, stores } = await open({ eventTimes });
  const { feedEmptyState } = calendar;
  expect(read()[0]).toBe('empty');
  expect(feedEmptyState).toMatchObject({ previous: { label: '4. März' }, next: { label: '26. März' } });
  if (feedEmptyState.type === 'nearest') feedEmptyState.next!.onPress();
  await pass();
  expect(read()).toEqual(['03-26:1,03-27:1', '03-26']);
  expect(stores.analyticsStore.track.mock.calls.map(([event, { link_text }]) => [event, link_text])).toEqual([
    ['Screen View', undefined],
    ['Button Clicked', 'Economic calendar - Next events'],
  ]);
});

it('selects the day that the user scrolls to, once nothing of the selected one is in sight', async () => {
  const { calendar, read, swipe } = await open();
  const { onVisibleDaysChange } = calendar.selection;
  onVisibleDaysChange(['2026-03-10', '2026-03-11']);
  expect(read()[1]).toBe('03-11');
  onVisibleDaysChange(['2026-03-10']);
  expect(read()[1]).toBe('03-10');
  await swipe('next');
  // A late report about a day of the previous week must not move the selection back.
  onVisibleDaysChange(['2026-03-11']);
  expect(read()[1]).toBe('03-17');
});

it('stays where it is for a look at an event, and begins each other visit with today', async () => {
  const { calendar, cover, pass, read, server, stores, swipe } = await open();
  await swipe('next');
  server.asked = [];
  const [event] = calendar.week.sections[0]!.data;
  calendar.onOpenEventDetailsPress(event!.eventDateId);
  expect(stores.appNavigationStore.navigateToEconomicCalendarEventDetailsScreen).toHaveBeenCalledWith(
    expect.objectContaining({ event_date_id: event!.eventDateId }),
  );
  // Has to be set before `cover`, since the view model looks at what is open when the focus ends
  // and not when it returns.
  stores.navigationStore.isOpen.mockImplementation((name) => name === 'EconomicCalendarEventDetailsScreen');
  cover();
  await pass('2026-03-11T15:02:00Z');
  const coverAgain = calendar.onScreenFocus();
  await pass();
  expect([read(), server.asked]).toEqual([['03-17:1', '03-17'], []]);
  // This time no details screen is open when the focus ends, so the next focus begins with today
  // again.
  stores.navigationStore.isOpen.mockReturnValue(false);
  coverAgain();
  cleanUps.push(calendar.onScreenFocus());
  expect(read()).toEqual(['03-10:1,03-11:2', '03-11']);
});
