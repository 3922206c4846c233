/*
 * Draws the watchlist card's placeholder from top to bottom: chips, column headings, compact rows
 * and the link. A screen reader meets it as a single progress bar with the loading text, not as a
 * dozen empty shapes.
 */
import { View } from 'react-native';
import { MarketSymbolsHeaderSkeletonView } from '#/features/instruments/components/MarketSymbolsHeaderSkeletonView';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { watchlistWidgetTestIds } from './watchlistWidgetTestIds';

/**
 * Index keys will do here and for the rows, since neither list changes.
 */
const CHIPS = [0, 1, 2, 3];
const ROWS = [0, 1, 2, 3, 4];

/** Stands for the chips and the instruments until the first list is known. */
export const WatchlistWidgetSkeletonView = () => {
  const styles = useStyles();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={useStrings().common.loading}
      testID={watchlistWidgetTestIds.skeleton}
      style={styles.column}
    >
      <View style={styles.chips}>
        {CHIPS.map((index) => (
          <SkeletonView key={index} height={32} style={styles.chip} />
        ))}
      </View>
      <MarketSymbolsHeaderSkeletonView style={styles.columns} />
      <View>
        {ROWS.map((index) => (
          <SymbolRowSkeletonView key={index} isCompact />
        ))}
      </View>
      <SkeletonView width={80} height={18} style={styles.link} />
    </View>
  );
};

/**
 * The zero padding of `columns` matches what SelectedWatchlistComponent gives the real headings,
 * and the link is centred in both. Changing one side alone would make the content shift when it
 * replaces the placeholder.
 */
const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  column: { gap: spacing[12] },
  chips: { flexDirection: 'row', gap: spacing[8] },
  chip: { borderRadius: radius.sm },
  columns: { paddingHorizontal: 0 },
  link: { alignSelf: 'center', borderRadius: radius.xs },
}));
