import { FlashList, type FlashListProps, type FlashListRef, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { type Ref, useCallback, useMemo, useState } from 'react';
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
  ref: Ref<FlashListRef<CalendarFeedItem>>;
  getOpeningPlace: () => FeedPlace;
};

/** Browsers have no native driver, and would complain. */
const STICKY_HEADERS = { useNativeDriver: Platform.OS !== 'web' };

/** Some rows are drawn at once, so that the list learns from the first how high they are. */
const FIRST_ROWS = { initialDrawBatchSize: 8 };

/** A list that begins somewhere in its middle takes so long to find its place. */
const SETTLING_MS = 100;

const PlacedList = ({ getOpeningPlace, ...list }: PlacedListProps) => {
  const styles = useStyles();
  const [{ index, viewOffset }] = useState(getOpeningPlace);
  const [isSettled, setIsSettled] = useState(index === 0);
  return (
    <>
      <FlashList
        {...list}
        overrideProps={FIRST_ROWS}
        initialScrollIndex={index}
        initialScrollIndexParams={{ viewOffset }}
        onLoad={() => setTimeout(() => setIsSettled(true), SETTLING_MS)}
      />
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

const useStyles = makeStyles(({ theme: { colors, spacing, typeface }, fontScale, safePaddings }) => ({
  // Today's header covers what it stands over.
  headerHeight: 2 * spacing[8] + typeface.label.sm.lineHeight * fontScale,
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.surface.primary },
  content: { paddingBottom: safePaddings.paddingBottom + spacing[24] },
}));
