/*
 * Shows grey placeholders laid out like a feed while there are no events to draw: a short bar for
 * each day's header and full-width blocks for its cards. It has no props and no state.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonListView } from '#/legacy-ui/components/sections/SkeletonListView';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';

/**
 * Serves as keys and as the number of days: two days of four cards each make eight cards.
 */
const DAYS = ['first', 'second'];

/** Stands where a week's events will be. */
export const EconomicCalendarWeekFeedSkeletonView = () => (
  <View style={styles.days}>
    {DAYS.map((day) => (
      <View key={day} style={styles.day}>
        <SkeletonView width={102} height={18} style={styles.header} />
        <SkeletonListView
          count={4}
          keyPrefix="economic_calendar_week_feed_skeleton_card_"
          width="100%"
          height={88}
          style={styles.card}
        />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  // What does not fit the screen cannot be scrolled to.
  days: { flex: 1, overflow: 'hidden', gap: spacing[20], padding: spacing[16], paddingTop: spacing[8] },
  day: { gap: spacing[12] },
  header: { borderRadius: radius.xs },
  card: { borderRadius: radius.md },
});
