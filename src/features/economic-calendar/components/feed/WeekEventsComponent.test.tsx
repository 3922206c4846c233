import { act, cleanup, render } from '@testing-library/react';
import { action, observable } from 'mobx';
import { useImperativeHandle, useState } from 'react';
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
  initialScrollIndex: number;
  initialScrollIndexParams: { viewOffset: number };
  onViewableItemsChanged: (info: { viewableItems: { item: CalendarFeedItem }[] }) => void;
  onScrollBeginDrag: () => void;
};

const list = vi.hoisted(() => ({ props: {} as ListProps, scrolledTo: [] as number[], begun: 0 }));

vi.mock('@shopify/flash-list', () => ({
  FlashList: (props: ListProps) => {
    list.props = props;
    useState(() => list.begun++);
    useImperativeHandle(props.ref, () => ({
      scrollToIndex: ({ index }: { index: number }) => list.scrolledTo.push(index),
    }));
    return null;
  },
}));
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));

afterEach(cleanup);

/** Three days with two events each, of which one has passed when the feed opens on Wednesday. */
const open = (selected: string) => {
  list.scrolledTo = [];
  const week = {
    sections: ['2026-03-10', '2026-03-11', '2026-03-12'].map((dateKey) => ({
      dateKey,
      data: [1, 2].map((event) => ({ type: 'event', dateKey, eventDateId: `${dateKey}-${event}` })),
    })),
  };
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
  const vm = {
    week,
    datePickerViewModel: strip,
    nowSeparator: { eventDateId: '2026-03-11-1', placement: 'after' },
    selection: new DaySelection(strip, week as never),
  } as unknown as EconomicCalendarScreenViewModel;
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <WeekEventsComponent vm={vm} />
    </SafeAreaInsetsContext>,
  );
  const see = (...dateKeys: string[]) => {
    const viewableItems = list.props.data
      .filter(({ dateKey }) => dateKeys.includes(dateKey))
      .map((item) => ({ item }));
    act(() => list.props.onViewableItemsChanged({ viewableItems }));
    return getLocalDateKey(strip.selectedDate);
  };
  return { see, selection: vm.selection };
};

const readItem = (index: number) => {
  const item = list.props.data[index]!;
  return item.type === 'event' ? item.eventDateId : `${item.type} ${item.dateKey}`;
};

it.each([
  ['2026-03-11', '2026-03-11-1', -37],
  ['2026-03-12', 'day-header 2026-03-12', 0],
  ['2026-03-14', 'day-header 2026-03-12', 0],
])('opens %s at %s', (selected, item, offset) => {
  open(selected);
  const { initialScrollIndex, initialScrollIndexParams } = list.props;
  expect([readItem(initialScrollIndex), initialScrollIndexParams.viewOffset]).toEqual([item, offset]);
});

it('selects no day that it passes on its way to another, unless the user stops it there', () => {
  const { see, selection } = open('2026-03-10');
  act(() => selection.showDay(parseLocalDateKey('2026-03-12')));
  expect(list.scrolledTo.map(readItem)).toEqual(['day-header 2026-03-12']);
  expect(see('2026-03-11')).toBe('2026-03-12');
  expect(see('2026-03-12')).toBe('2026-03-12');
  expect(see('2026-03-11')).toBe('2026-03-11');

  act(() => selection.onDayHeaderPress('2026-03-10'));
  expect(see('2026-03-11')).toBe('2026-03-10');
  list.props.onScrollBeginDrag();
  expect(see('2026-03-11')).toBe('2026-03-11');
});

it('begins anew for each visit, but not while it is still opening', () => {
  const { see, selection } = open('2026-03-11');
  const begin = () => {
    list.begun = 0;
    act(() => selection.showDay(parseLocalDateKey('2026-03-11'), { isAnimated: false }));
    return list.begun;
  };
  expect(begin()).toBe(0);
  see('2026-03-11');
  expect(see('2026-03-12')).toBe('2026-03-12');
  expect(begin()).toBe(1);
  expect(readItem(list.props.initialScrollIndex)).toBe('2026-03-11-1');
});
