/*
 * Draws grey bars in the shape of the loaded widget: tabs on top, five rows, a link at the bottom.
 * It reads no data, and to a screen reader the whole column is one progress bar with a single
 * label.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { MarketStatusDotView } from '#/ui-kit/components/symbol-rows/MarketStatusDotView';
import { SYMBOL_ROW_HEIGHT } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { useKit } from '#/ui-kit/KitProvider';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { portfolioWidgetTestIds } from './portfolioWidgetTestIds';

/**
 * Only the length decides how many rows are drawn; the strings serve as keys and must stay
 * distinct.
 */
const ROWS = ['1', '2', '3', '4', '5'];

/** Stands where the tabs and the rows will be. */
export const PortfolioWidgetSkeletonView = () => (
  <View
    testID={portfolioWidgetTestIds.skeleton}
    accessible
    accessibilityRole="progressbar"
    accessibilityLabel={useKit().texts.loading}
    style={styles.column}
  >
    <SkeletonView width="100%" height={32} style={styles.tabs} />
    {ROWS.map((row, index) => (
      <View key={row} style={[styles.row, index === 0 && styles.first]}>
        <View style={styles.names}>
          <View style={styles.firstLine}>
            <MarketStatusDotView status="market-stale" />
            <SkeletonView width={73} height={16} style={styles.bar} />
          </View>
          <SkeletonView width={51} height={16} style={[styles.bar, styles.indented]} />
        </View>
        <SkeletonView width={44} height={16} style={styles.bar} />
      </View>
    ))}
    <SkeletonView width={80} height={18} style={[styles.bar, styles.link]} />
  </View>
);

/**
 * Rows take their height from the constant of the symbol rows, so a change there is followed here.
 * The first row adds its margin to the gap of the column, and the link bar takes 18 + 2 * 7 = 32
 * in height, as much as the bar for the tabs.
 */
const styles = StyleSheet.create({
  column: { gap: spacing[12] },
  tabs: { borderRadius: 10 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: SYMBOL_ROW_HEIGHT,
  },
  first: { marginTop: spacing[4] },
  names: { gap: spacing[4] },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  bar: { borderRadius: radius.xs },
  indented: { marginStart: spacing[16] },
  link: { alignSelf: 'center', marginVertical: 7 },
});
