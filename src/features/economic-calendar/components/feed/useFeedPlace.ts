import type { FlashListRef, ViewToken } from '@shopify/flash-list';
import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { getLocalDateKey } from '../../logic/calendarDays';
import { resolveNearestSectionDateKey } from '../../logic/weekSections';
import type { FeedMove } from '../../view-models/DaySelection';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';
import { type CalendarFeedItem, getFeedItemKey } from './calendarFeedItems';

/** A row, and how far from its upper edge the list begins. */
export type FeedPlace = { readonly index: number; readonly viewOffset: number };

type Parameters = {
  vm: EconomicCalendarScreenViewModel;
  items: readonly CalendarFeedItem[];
  headerHeight: number;
};

/** Brings the feed to the selected day, or to the present if that is today, and tells which days the user scrolls to. */
export const useFeedPlace = ({ vm, items, headerHeight }: Parameters) => {
  const ref = useRef<FlashListRef<CalendarFeedItem>>(null);
  /** Another one has the list begin anew. */
  const [beginning, begin] = useState(0);
  /** Where the user is. A browser draws the list anew once the screen that covered it has gone. */
  const place = useRef<{ key: string; viewOffset: number }>(undefined);
  /** The day that the list is on its way to. Those that it passes are not selected. */
  const destination = useRef<string>(undefined);

  const findRow = (key?: string): number => items.findIndex((item) => getFeedItemKey(item) === key);

  const findSelectedDay = (isWholeDay = false): FeedPlace => {
    const { selectedDate, today } = vm.datePickerViewModel;
    const dateKey = resolveNearestSectionDateKey(getLocalDateKey(selectedDate), vm.week.sections);
    destination.current = dateKey;
    const { nowSeparator } = vm;
    if (!isWholeDay && dateKey === getLocalDateKey(today) && nowSeparator?.placement === 'after') {
      return { index: findRow(nowSeparator.eventDateId), viewOffset: -headerHeight };
    }
    const index = items.findIndex((item) => item.type === 'day-header' && item.dateKey === dateKey);
    return { index, viewOffset: 0 };
  };

  const move = useEffectEvent(({ isAnimated, isWholeDay }: FeedMove) => {
    if (isAnimated) {
      void ref.current?.scrollToIndex({ ...findSelectedDay(isWholeDay), animated: true });
    } else if (
      place.current ||
      destination.current !== getLocalDateKey(vm.datePickerViewModel.selectedDate)
    ) {
      place.current = undefined;
      begin(beginning + 1);
    }
  });
  useEffect(() => vm.selection.onMove((request) => move(request)), [vm]);

  /** The line of the present may go from above the first row in sight to below it. The list would move all others. */
  const stay = useEffectEvent((presentRow?: string) => {
    const list = ref.current;
    if (!list || !place.current || list.getFirstVisibleIndex() > findRow(presentRow)) return;
    const offset = list.getAbsoluteLastScrollOffset();
    requestAnimationFrame(() => list.scrollToOffset({ offset, animated: false }));
  });
  const presentRow = vm.nowSeparator?.eventDateId;
  useLayoutEffect(() => stay(presentRow), [presentRow]);

  const handlers = useMemo(() => {
    const takeOver = () => {
      destination.current = undefined;
    };
    return {
      ref,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const list = ref.current;
        // The last report of a scroll may come when the list is covered, and has no size or place.
        if (!list || nativeEvent.layoutMeasurement.height === 0) return;
        const index = list.getFirstVisibleIndex();
        const top = list.getLayout(index)?.y ?? 0;
        const key = getFeedItemKey(list.props.data![index]!);
        place.current = { key, viewOffset: nativeEvent.contentOffset.y - top };
      },
      onViewableItemsChanged: ({ viewableItems }: { viewableItems: ViewToken<CalendarFeedItem>[] }) => {
        const dateKeys = viewableItems.map(({ item }) => item.dateKey);
        if (destination.current && !dateKeys.includes(destination.current)) return;
        destination.current = undefined;
        vm.selection.onVisibleDaysChange(dateKeys);
      },
      onScrollBeginDrag: takeOver,
      // In browsers.
      onTouchMove: takeOver,
      onWheel: takeOver,
    };
  }, [vm]);

  const getOpeningPlace = (): FeedPlace => {
    const selectedDay = findSelectedDay();
    const { key, viewOffset = 0 } = place.current ?? {};
    const index = findRow(key);
    return index < 0 ? selectedDay : { index, viewOffset };
  };

  return { handlers, beginning, getOpeningPlace };
};
