/*
 * Holds the place of the bell and the history button in the top bar with two rounded blocks of 24
 * by 24, side by side, while the state of those buttons is loading.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { portfolioScreenTestIds } from '../portfolioScreenTestIds';

export const HeaderActionsSkeletonView = () => (
  <View testID={portfolioScreenTestIds.equityCardView.headerActionsLoadingView} style={styles.row}>
    <SkeletonView width={24} height={24} style={styles.block} />
    <SkeletonView width={24} height={24} style={styles.block} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  block: { borderRadius: radius.xs },
});
