/*
 * Turns one item of the feed into its row: a day's header, the notice of an empty day, or an
 * event's card. The first two return early, so what follows them deals with events alone. A card's
 * state comes from comparing its day with today, and for today's events from the callback that
 * follows the clock. The line of the present is drawn inside the row of the event it belongs to,
 * above or below the card.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { formatDaySectionTitle } from '../../logic/calendarLabels';
import type { EventCardState } from '../../logic/resolveEventCardState';
import { EconomicCalendarEventCardView } from '../event-card/EconomicCalendarEventCardView';
import type { CalendarFeedItem, NowSeparatorPlacement } from '../feed/calendarFeedItems';
import { RealTimeSeparatorComponent } from '../now/RealTimeSeparatorComponent';
import { EconomicCalendarDayHeaderView } from './EconomicCalendarDayHeaderView';
import { EconomicCalendarTodayEmptyRowView } from './EconomicCalendarTodayEmptyRowView';

type EconomicCalendarWeekFeedItemComponentProps = {
  item: CalendarFeedItem;
  /** Today's key, such as "2026-03-04". */
  todayDateKey: string;
  /** For the one row beside which the present is drawn. */
  nowSeparatorPlacement?: NowSeparatorPlacement;
  onDayHeaderPress: (dateKey: string) => void;
  onEventPress: (eventDateId: string) => void;
  /** Follows the clock. Only asked about today's events. */
  getEventCardState: (eventTimeMs: number) => EventCardState;
};

/** One row of a week's feed. */
export const EconomicCalendarWeekFeedItemComponent = observer(
  ({
    item,
    todayDateKey,
    nowSeparatorPlacement,
    onDayHeaderPress,
    onEventPress,
    getEventCardState,
  }: EconomicCalendarWeekFeedItemComponentProps) => {
    // Read before the branches, as hooks must run in the same order even if a row is later given
    // an item of another type.
    const { localeStore } = useStores();
    const { dateKey } = item;
    if (item.type === 'day-header') {
      return (
        <EconomicCalendarDayHeaderView
          title={formatDaySectionTitle(dateKey, todayDateKey, localeStore)}
          onPress={() => onDayHeaderPress(dateKey)}
        />
      );
    }
    if (item.type === 'empty-day') {
      return (
        <View style={styles.row}>
          <EconomicCalendarTodayEmptyRowView />
        </View>
      );
    }
    // Keys in the form year-month-day compare as text in the order of their dates: "2026-03-03" <
    // "2026-03-04", so yesterday's events are expired, and tomorrow's get the default state. Those
    // rows never ask about the time, so the clock's ticks do not render them again.
    const getState = (): EventCardState => {
      if (dateKey === todayDateKey) return getEventCardState(item.dateUtc.getTime());
      return dateKey < todayDateKey ? 'expired' : 'default';
    };
    return (
      <View style={styles.row}>
        {nowSeparatorPlacement === 'before' && <RealTimeSeparatorComponent />}
        <EconomicCalendarEventCardView event={item} state={getState()} onPress={onEventPress} />
        {nowSeparatorPlacement === 'after' && <RealTimeSeparatorComponent />}
      </View>
    );
  },
);

/**
 * The gap parts the card from the line of the present when both are in the row. The bottom padding
 * sets the distance to the next row.
 */
const styles = StyleSheet.create({
  row: { gap: spacing[12], paddingHorizontal: spacing[16], paddingBottom: spacing[12] },
});
