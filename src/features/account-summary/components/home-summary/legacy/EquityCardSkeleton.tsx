/*
 * Stands in for the legacy equity card with a column of blocks in fixed sizes, under a test id of
 * its own. The sizes are plain numbers, so a change to the real card's layout has to be repeated
 * here.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { equityCardTestIds } from '../../equityCardTestIds';

export const EquityCardSkeleton = () => (
  <View testID={equityCardTestIds.loadingView} style={styles.column}>
    <SkeletonView width={180} height={24} style={styles.block} />
    <SkeletonView width={150} height={18} style={styles.block} />
    <SkeletonView width={107} height={29} style={styles.chip} />
    <SkeletonView width="100%" height={8} style={styles.block} />
    <SkeletonView width="100%" height={18} style={styles.block} />
    <SkeletonView width="100%" height={18} style={styles.block} />
  </View>
);

/**
 * The large radius rounds the chip's ends fully, since it exceeds half of its height of 29.
 */
const styles = StyleSheet.create({
  column: { gap: spacing[12], paddingTop: 10 },
  block: { borderRadius: radius.xs },
  chip: { borderRadius: 100 },
});
