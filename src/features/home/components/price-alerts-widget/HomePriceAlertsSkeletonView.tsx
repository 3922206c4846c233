/*
 * Draws a placeholder of the price alerts card: a bar for the tab slider, three rows of
 * instruments and a short bar for the link below them. To a screen reader the whole is one
 * progress bar with the loading text, because the outer view is accessible and groups what lies in
 * it.
 */
import { StyleSheet, View } from 'react-native';
import { StatusMarketIcon } from '#/features/price-alerts/components/status/StatusMarketIcon';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

/**
 * The numbers serve as keys as well as setting how many rows are drawn. The rows keep their order,
 * so an index is enough.
 */
const ROWS = [0, 1, 2];
/**
 * Used twice: as the size of the icon and in the indent of the two bars below the title, which
 * would no longer line up if one changed alone.
 */
const STATUS_SIZE = 12;

/** Stands for the tabs and the instruments. */
export const HomePriceAlertsSkeletonView = () => (
  <View
    accessible
    accessibilityRole="progressbar"
    accessibilityLabel={useStrings().common.loading}
    testID={priceAlertsWidgetTestIds.skeleton}
    style={styles.column}
  >
    <View style={styles.tabs}>
      <SkeletonView height={32} style={styles.slider} />
    </View>
    {ROWS.map((index) => (
      <View key={index} style={styles.row}>
        <View style={styles.texts}>
          <View style={styles.titleLine}>
            <StatusMarketIcon isDisable size={STATUS_SIZE} />
            <SkeletonView width={64} height={16} style={styles.bar} />
          </View>
          <SkeletonView width={104} height={16} style={styles.line} />
          <SkeletonView width={48} height={16} style={styles.line} />
        </View>
        <SkeletonView width={24} height={24} style={styles.bell} />
      </View>
    ))}
    <SkeletonView width={80} height={18} style={styles.link} />
  </View>
);

/**
 * The indent in `line` is the icon plus the gap of `titleLine`, so a new gap there has to be made
 * here too.
 */
const styles = StyleSheet.create({
  column: { gap: spacing[12] },
  tabs: { flexDirection: 'row' },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: spacing[4] },
  titleLine: { height: 21, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  line: { marginStart: STATUS_SIZE + spacing[4], borderRadius: radius.xs },
  slider: { borderRadius: radius.sm },
  bar: { borderRadius: radius.xs },
  bell: { borderRadius: radius.pill },
  link: { alignSelf: 'center', borderRadius: radius.xs },
});
