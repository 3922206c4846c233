/*
 * Draws a placeholder in the shape of the loaded strip: a bar for the title over one column for
 * each day of a week. The box and impact sizes come from the same measures as the real cells, so
 * both grow alike with the text size.
 */
import { View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DAYS_IN_WEEK } from '../../logic/calendarDays';
import { getDaySize, IMPACT_SLOT_HEIGHT } from './stripMeasures';

const DAYS = Array.from({ length: DAYS_IN_WEEK }, (_, day) => day);

/** Stands where the strip will be, and is as high. */
export const EconomicCalendarDatePickerSkeletonView = () => {
  const styles = useStyles();
  return (
    <View style={styles.strip}>
      <View style={styles.title}>
        <SkeletonView width={102} height={18} style={styles.bar} />
      </View>
      <View style={styles.week}>
        {DAYS.map((day) => (
          <View key={day} style={styles.day}>
            <SkeletonView width={16} height={12} style={styles.name} />
            <SkeletonView width={styles.size} height={styles.size} style={styles.bar} />
            <SkeletonView width={16} height={IMPACT_SLOT_HEIGHT} style={styles.bar} />
          </View>
        ))}
      </View>
    </View>
  );
};

/**
 * The week's negative margin leaves spacing[8] of the strip's spacing[16] at each side, the same
 * inset as a loaded week has. The name bar takes 12 + 2 × 3 = 18 of height. Size is a bare number,
 * read as width and height.
 */
const useStyles = makeStyles(({ fontScale, theme: { radius, spacing } }) => ({
  size: getDaySize(fontScale),
  strip: { gap: spacing[8], paddingHorizontal: spacing[16], paddingBottom: spacing[8] },
  title: { flexDirection: 'row', alignItems: 'center', minHeight: 24 },
  week: { flexDirection: 'row', marginHorizontal: -spacing[8] },
  day: { flex: 1, alignItems: 'center', gap: spacing[4] },
  bar: { borderRadius: radius.xs },
  name: { marginVertical: 3, borderRadius: radius.xs },
}));
