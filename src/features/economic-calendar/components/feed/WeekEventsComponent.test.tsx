/*
 * Runs the week's feed, with its real day selection and place keeping, against a fake list that
 * lays nothing out. The fake keeps the props it was last given, and the tests call those handlers
 * to report scrolling, visible rows and loading. What the feed asks of the list is read back from
 * one shared record, which outlives each test. A second fake takes the feed off the screen and
 * puts it back.
 */
import { act, cleanup, render } from '@testing-library/react';
import { action, observable, runInAction } from 'mobx';
import { type PropsWithChildren, useImperativeHandle, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { getLocalDateKey, parseLocalDateKey } from '../../logic/calendarDays';
import { DaySelection } from '../../view-models/DaySelection';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';
import type { CalendarFeedItem } from './calendarFeedItems';
import { WeekEventsComponent } from './WeekEventsComponent';

type ListProps = {
  ref: React.Ref<unknown>;
  data: CalendarFeedItem[];
  onViewableItemsChanged: (info: { viewableItems: { item: CalendarFeedItem }[] }) => void;
  onScrollBeginDrag: () => void;
  onScroll: (event: object) => void;
  onLoad: () => void;
};

const list = vi.hoisted(() => ({
  props: {} as ListProps,
  scrolledTo: [] as number[],
  begun: 0,
  /** The row that was last asked for, where each row lies, and the list's upper edge. */
  row: 0,
  rowTop: 0,
  offset: 0,
}));

vi.mock('@shopify/flash-list', () => ({
  FlashList: (props: ListProps) => {
    list.props = props;
    // The initialiser runs once for each mount, so `begun` counts new lists and not redraws.
    useState(() => list.begun++);
    useImperativeHandle(props.ref, () => ({
      props,
      // Only notes the row. The offset stays as it was, so an animated scroll never arrives by
      // itself and the test has to report the rows it passes.
      scrollToIndex: ({ index }: { index: number }) => list.scrolledTo.push(index),
      scrollToOffset: ({ offset }: { offset: number }) => Object.assign(list, { offset }),
      // Gives the same `rowTop` for whichever row is asked for, and remembers the row, which is
      // how `readPlace` learns where the feed wants to be.
      getLayout: (row: number) => {
        list.row = row;
        return { y: list.rowTop };
      },
      getAbsoluteLastScrollOffset: () => list.offset,
      // With three rows to a day, row 4 is the first event of 11 March: rows 0 to 2 belong to the
      // 10th and row 3 is the header of the 11th.
      getFirstVisibleIndex: () => 4,
    }));
    return null;
  },
}));
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));
vi.mock('#/platform/scrolling/WhileLaidOut', () => ({
  WhileLaidOut: ({ children }: PropsWithChildren) => {
    const [isLaidOut, setIsLaidOut] = useState(true);
    // Set again on each draw, so that it flips the current state. Taking the children away
    // unmounts the list, and the next call mounts a new one.
    screenAbove.toggle = () => act(() => setIsLaidOut(!isLaidOut));
    return isLaidOut && children;
  },
}));

const screenAbove = vi.hoisted(() => ({ toggle: () => {} }));

afterEach(() => {
  cleanup();
  // Some tests install fake timers, which would otherwise leak into the next one.
  vi.useRealTimers();
});

/** Three days with two events each, of which one has passed when the feed opens on Wednesday. */
const open = (selected: string) => {
  list.scrolledTo = [];
  const sections = ['2026-03-10', '2026-03-11', '2026-03-12'].map((dateKey) => ({
    dateKey,
    data: [1, 2].map((event) => ({ type: 'event', dateKey, eventDateId: `${dateKey}-${event}` })),
  }));
  // Shallow, so the feed reacts when `sections` is replaced as a whole, not when an array is
  // changed in place.
  const week = observable({ sections }, {}, { deep: false });
  const strip = observable(
    {
      today: parseLocalDateKey('2026-03-11'),
      selectedDate: parseLocalDateKey(selected),
      weekStart: parseLocalDateKey('2026-03-09'),
      onSelectedDateChange: action((date: Date) => {
        strip.selectedDate = date;
      }),
    },
    {},
    { deep: false },
  );
  // The selection is the real one and shares `strip` and `week` with the view model, so a day
  // chosen through either is seen by both.
  const vm = observable(
    {
      week,
      datePickerViewModel: strip,
      nowSeparator: { eventDateId: '2026-03-11-1', placement: 'after' },
      selection: new DaySelection(strip, week as never),
    },
    {},
    { deep: false },
  ) as unknown as EconomicCalendarScreenViewModel;
  const { container } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <WeekEventsComponent vm={vm} />
    </SafeAreaInsetsContext>,
  );
  // Reports all rows of the given days as visible and returns the day that is selected afterwards.
  const see = (...dateKeys: string[]) => {
    const viewableItems = list.props.data
      .filter(({ dateKey }) => dateKeys.includes(dateKey))
      .map((item) => ({ item }));
    act(() => list.props.onViewableItemsChanged({ viewableItems }));
    return getLocalDateKey(strip.selectedDate);
  };
  const passEvent = (eventDateId: string) =>
    act(() => runInAction(() => Object.assign(vm, { nowSeparator: { eventDateId, placement: 'after' } })));
  return { see, selection: vm.selection, week, container, passEvent };
};

const readItem = (index: number) => {
  const item = list.props.data[index]!;
  return item.type === 'event' ? item.eventDateId : `${item.type} ${item.dateKey}`;
};

/** Where a new list goes: a row, and how far from its upper edge. */
const readPlace = () => {
  // Loading makes the feed look up its row and scroll there at once. Taking `rowTop` from the
  // offset leaves the distance from the row, whatever `rowTop` an earlier test left behind.
  list.props.onLoad();
  return [readItem(list.row), list.offset - list.rowTop];
};

// On the 11th, which is today, the feed opens at the event before the present, 37 lower than the
// upper edge to clear the header. The 14th has no section, so the nearest day, the 12th, is taken.
it.each([
  ['2026-03-11', '2026-03-11-1', -37],
  ['2026-03-12', 'day-header 2026-03-12', 0],
  ['2026-03-14', 'day-header 2026-03-12', 0],
])('opens %s at %s', (selected, item, offset) => {
  open(selected);
  expect(readPlace()).toEqual([item, offset]);
});

it('takes no touch until it has come to rest at its place', () => {
  vi.useFakeTimers();
  Object.assign(list, { rowTop: 900, offset: 0 });
  const { container } = open('2026-03-12');
  // The fake list draws nothing, so any element in the container belongs to the cover.
  const isCovered = () => container.childElementCount > 0;
  const pass = () => act(() => vi.advanceTimersByTime(50));
  list.props.onLoad();
  expect([isCovered(), list.offset]).toEqual([true, 900]);
  // The rows above turn out to be lower than they were thought to be, and the list has scrolled by itself.
  Object.assign(list, { rowTop: 850, offset: 920 });
  pass();
  expect([isCovered(), list.offset]).toEqual([true, 850]);
  // The first of these checks finds target and offset both at 850, but the check before it saw the
  // offset at 920, so it goes on. The second finds nothing changed and lifts the cover.
  pass();
  pass();
  expect([isCovered(), list.offset]).toEqual([false, 850]);
});

it('keeps its place under another screen, whatever becomes of the days before it', () => {
  const { see, week } = open('2026-03-11');
  list.rowTop = 300;
  // With the row at 300 and the list at 320, the kept place is 20 past the row's edge. The height
  // must not be zero, or the report is ignored.
  const nativeEvent = { layoutMeasurement: { height: 600 }, contentOffset: { y: 320 } };
  list.props.onScroll({ nativeEvent });
  screenAbove.toggle();
  // Dropping the 10th moves the event from row 4 to row 1, so the place is found again only
  // because it is kept by key and not by index.
  act(() => runInAction(() => Object.assign(week, { sections: week.sections.slice(1) })));
  screenAbove.toggle();
  expect(readPlace()).toEqual(['2026-03-11-1', 20]);
  // The rows that pass until it is there again.
  expect(see('2026-03-12')).toBe('2026-03-11');
});

it('does not move when the present passes the first row in sight', () => {
  vi.useFakeTimers();
  const { passEvent } = open('2026-03-11');
  const nativeEvent = { layoutMeasurement: { height: 600 }, contentOffset: { y: 320 } };
  list.props.onScroll({ nativeEvent });
  list.offset = 320;
  // The present moves to row 5, below the first visible row 4, so the offset of 320 is noted and
  // restored in the next frame.
  passEvent('2026-03-11-2');
  // The list has held on to that row.
  list.offset = 272;
  vi.advanceTimersToNextFrame();
  expect(list.offset).toBe(320);
});

it('selects no day that it passes on its way to another, unless the user stops it there', () => {
  const { see, selection } = open('2026-03-10');
  act(() => selection.showDay(parseLocalDateKey('2026-03-12')));
  expect(list.scrolledTo.map(readItem)).toEqual(['day-header 2026-03-12']);
  expect(see('2026-03-11')).toBe('2026-03-12');
  expect(see('2026-03-12')).toBe('2026-03-12');
  // Arriving at the 12th has ended the journey, so from here on a visible day is selected again.
  expect(see('2026-03-11')).toBe('2026-03-11');

  act(() => selection.onDayHeaderPress('2026-03-10'));
  expect(see('2026-03-11')).toBe('2026-03-10');
  list.props.onScrollBeginDrag();
  expect(see('2026-03-11')).toBe('2026-03-11');
});

it('begins anew for each visit, but not while it is still opening', () => {
  const { see, selection } = open('2026-03-11');
  const begin = () => {
    // Leaves out the list that was mounted on opening.
    list.begun = 0;
    act(() => selection.showDay(parseLocalDateKey('2026-03-11'), { isAnimated: false }));
    return list.begun;
  };
  // The feed is still on its way to the 11th and nobody has scrolled, so the list it has will do.
  expect(begin()).toBe(0);
  see('2026-03-11');
  expect(see('2026-03-12')).toBe('2026-03-12');
  expect(begin()).toBe(1);
  expect(readPlace()[0]).toBe('2026-03-11-1');
});
