/*
 * Lists the margin level states in the order of the `statuses` object, each with a coloured bar, a
 * title and a description. `memo` skips the work while the same object is passed, so a change of
 * state must arrive as a new object and not as an edit in place.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { MarginLevelStatuses } from '../../view-models/EquityCardViewModel';

/** The four states of a margin level. Those that the account is not in are faint. */
export const MarginLevelStatusListView = memo(({ statuses }: { statuses: MarginLevelStatuses }) => {
  const styles = useStyles();
  // Fading is visible only to the eye, so `aria-current` tells screen readers which state applies.
  return (
    <View style={styles.list}>
      {Object.values(statuses).map(({ id, title, description, selected }) => (
        <View key={id} aria-current={selected} style={[styles.row, !selected && styles.faint]}>
          <View style={[styles.bar, { backgroundColor: styles.barColors[id] }]} />
          <View style={styles.texts}>
            <TextView testID={`${id}.title`} preset="Label/SM">
              {title}
            </TextView>
            <TextView testID={`${id}.description`} preset="Body/XS">
              {description}
            </TextView>
          </View>
        </View>
      ))}
    </View>
  );
});

/**
 * `barColors` is no style but a table looked up by status id. An id without an entry would leave
 * its bar without a colour.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  list: { gap: spacing[12] },
  row: { flexDirection: 'row', gap: spacing[12] },
  faint: { opacity: 0.25 },
  bar: { width: 4, borderRadius: radius.xs },
  barColors: {
    healthy: colors.surface.brand.default,
    monitor: colors.surface.brand.default,
    marginCall: colors.surface.negative.default,
    stopOut: colors.surface.inverse.primary,
  },
  texts: { flex: 1 },
}));
