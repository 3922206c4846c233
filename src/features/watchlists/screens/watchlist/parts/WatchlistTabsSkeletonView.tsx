/*
 * Draws placeholders in the shape of a watchlist: an optional row of chips, the header of the
 * columns and ten rows of instruments. The two constants fix how many placeholders there are, so
 * nothing but the flag for the chips comes from outside. The scroll view carries the progress role
 * and the loading label, so that a screen reader can tell the user about the wait.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { MarketSymbolsHeaderSkeletonView } from '#/features/instruments/components/MarketSymbolsHeaderSkeletonView';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';

/**
 * Pairs each width with its index, since 72, 96 and 64 occur twice and could not serve as React
 * keys.
 */
const CHIPS = [72, 96, 64, 88, 72, 96, 64].map((width, index) => ({ width, index }));
const ROWS = Array.from({ length: 10 }, (_, index) => index);

/** Stands for a list that loads, and for the chips above it where those load too. */
export const WatchlistTabsSkeletonView = ({ showWatchlistTabs = false }: { showWatchlistTabs?: boolean }) => (
  <ScrollView
    accessibilityRole="progressbar"
    accessibilityLabel={useStrings().common.loading}
    showsVerticalScrollIndicator={false}
    style={styles.fill}
  >
    {showWatchlistTabs && (
      <View style={styles.chips}>
        {CHIPS.map(({ width, index }) => (
          <SkeletonView key={index} width={width} height={32} style={styles.chip} />
        ))}
      </View>
    )}
    <MarketSymbolsHeaderSkeletonView style={styles.columns} />
    {ROWS.map((index) => (
      <SymbolRowSkeletonView key={index} />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  chips: {
    flexDirection: 'row',
    gap: spacing[8],
    paddingTop: spacing[8],
    paddingBottom: spacing[16],
    paddingHorizontal: spacing[16],
    overflow: 'hidden',
  },
  chip: { borderRadius: radius.sm },
  columns: { paddingBottom: spacing[16] },
});
