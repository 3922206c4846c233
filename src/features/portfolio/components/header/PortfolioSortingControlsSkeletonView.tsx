/*
 * Holds the place of the sort button and the view switch while they load, at the two ends of a row
 * and in the height the real controls use.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius } from '#/ui-kit/tokens/layout';
import { CONTROL_HEIGHT, ICON_TABS_WIDTH } from './headerMeasures';

export const PortfolioSortingControlsSkeletonView = () => (
  <View style={styles.row}>
    <SkeletonView width={64} height={CONTROL_HEIGHT} style={styles.block} />
    <SkeletonView width={ICON_TABS_WIDTH} height={CONTROL_HEIGHT} style={styles.block} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  block: { borderRadius: radius.sm },
});
