/*
 * Draws a week as one list of day headers and events that opens at a chosen row. The sections are
 * flattened into rows, and `useFeedPlace` says where a new list begins and, by changing its key,
 * when one has to. The opening place is reached by scrolling again and again under a cover, which
 * goes once two checks in a row agree. The handlers of the same hook turn scrolls and visible rows
 * into a kept place and a selected day.
 */
import { FlashList, type FlashListProps, type FlashListRef, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type RefObject, useCallback, useMemo, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getLocalDateKey } from '../../logic/calendarDays';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';
import { EconomicCalendarDisclaimerView } from '../week/EconomicCalendarDisclaimerView';
import { EconomicCalendarWeekFeedItemComponent } from '../week/EconomicCalendarWeekFeedItemComponent';
import { EconomicCalendarWeekFeedSkeletonView } from '../week/EconomicCalendarWeekFeedSkeletonView';
import {
  buildCalendarFeedItems,
  type CalendarFeedItem,
  getFeedItemKey,
  getFeedItemType,
} from './calendarFeedItems';
import { type FeedPlace, useFeedPlace } from './useFeedPlace';

/** A row counts as seen once half of it has been in view for a moment. */
const VIEWABILITY = { itemVisiblePercentThreshold: 50, minimumViewTime: 120 };

type PlacedListProps = FlashListProps<CalendarFeedItem> & {
  ref: RefObject<FlashListRef<CalendarFeedItem> | null>;
  getOpeningPlace: () => FeedPlace;
};

/** Browsers have no native driver, and would complain. */
const STICKY_HEADERS = { useNativeDriver: Platform.OS !== 'web' };

/**
 * The pause between two checks of whether the list has come to rest.
 */
const CHECK_MS = 50;

/**
 * Takes no touch until it rests, because it measures its rows by and by and moves with each. It also begins at its top:
 * an `initialScrollIndex` misplaces rows of large text, and the header of a list that is too short to scroll.
 */
const PlacedList = ({ getOpeningPlace, ref, ...list }: PlacedListProps) => {
  const styles = useStyles();
  // Asked once for each mount, so the target stays the same for the life of this list. Another
  // target needs another key.
  const [{ index, viewOffset }] = useState(getOpeningPlace);
  // Row 0 lies where the list begins anyway, so it needs no cover.
  const [isSettled, setIsSettled] = useState(index === 0);

  const settle = (opened: FlashListRef<CalendarFeedItem> | null, lastPlace?: string) => {
    // A timer may outlast its list. Once the ref is empty or holds another list, the checks end
    // here.
    if (!opened || opened !== ref.current) return;
    // A row at 300 with a `viewOffset` of -37 gives 263, which leaves the row 37 below the upper
    // edge. A row without a layout counts as lying at 0.
    const offset = (opened.getLayout(index)?.y ?? 0) + viewOffset;
    // Holds both the target and where the list really is, so a row that is measured anew and a
    // list that moves by itself each cause another round. "900 0", "850 920", "850 850" and "850
    // 850" settle at the fourth check.
    const place = `${offset} ${opened.getAbsoluteLastScrollOffset()}`;
    if (place === lastPlace) setIsSettled(true);
    else {
      opened.scrollToOffset({ offset, animated: false });
      setTimeout(settle, CHECK_MS, opened, place);
    }
  };

  return (
    <>
      <FlashList {...list} ref={ref} onLoad={() => settle(ref.current)} />
      {!isSettled && (
        <View style={styles.cover}>
          <EconomicCalendarWeekFeedSkeletonView />
        </View>
      )}
    </>
  );
};

/** The events of a week under their days. */
export const WeekEventsComponent = observer(({ vm }: { vm: EconomicCalendarScreenViewModel }) => {
  const styles = useStyles();
  const { getEventCardState, nowSeparator, onOpenEventDetailsPress, selection, week } = vm;
  // A string compares by value, so `renderItem` stays the same until the day itself changes.
  const todayDateKey = getLocalDateKey(vm.datePickerViewModel.today);
  const { items, stickyHeaderIndices } = useMemo(
    () => buildCalendarFeedItems(week.sections),
    [week.sections],
  );
  const { beginning, handlers, getOpeningPlace } = useFeedPlace({
    vm,
    items,
    headerHeight: styles.headerHeight,
  });

  const renderItem = useCallback<ListRenderItem<CalendarFeedItem>>(
    ({ item }) => (
      <EconomicCalendarWeekFeedItemComponent
        item={item}
        todayDateKey={todayDateKey}
        nowSeparatorPlacement={
          item.type === 'event' && item.eventDateId === nowSeparator?.eventDateId
            ? nowSeparator.placement
            : undefined
        }
        onDayHeaderPress={selection.onDayHeaderPress}
        onEventPress={onOpenEventDetailsPress}
        getEventCardState={getEventCardState}
      />
    ),
    [todayDateKey, nowSeparator, selection, onOpenEventDetailsPress, getEventCardState],
  );

  // The place is kept out here, so it survives when the list inside is unmounted, and the next one
  // can open there. A new `beginning` replaces the list and runs its opening from the start.
  return (
    <WhileLaidOut>
      <PlacedList
        key={beginning}
        {...recycledRows}
        {...handlers}
        getOpeningPlace={getOpeningPlace}
        data={items}
        renderItem={renderItem}
        keyExtractor={getFeedItemKey}
        getItemType={getFeedItemType}
        stickyHeaderIndices={stickyHeaderIndices}
        stickyHeaderConfig={STICKY_HEADERS}
        viewabilityConfig={VIEWABILITY}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        ListFooterComponent={EconomicCalendarDisclaimerView}
      />
    </WhileLaidOut>
  );
});

/**
 * `headerHeight` is a plain number for the place keeper, not a style. It grows with the font
 * scale, as the text of the header does.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface }, fontScale, safePaddings }) => ({
  // Today's header covers what it stands over.
  headerHeight: 2 * spacing[8] + typeface.label.sm.lineHeight * fontScale,
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.surface.primary },
  content: { paddingBottom: safePaddings.paddingBottom + spacing[24] },
}));
