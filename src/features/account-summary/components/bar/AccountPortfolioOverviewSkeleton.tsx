/*
 * Holds the place of the label, figure and flag in the account's row while they load.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';

/**
 * AccountPortfolioOverview draws the real flag at this size too, so the two cannot drift apart.
 */
export const CURRENCY_FLAG_SIZE = 20;

export const AccountPortfolioOverviewSkeleton = ({ testId }: { testId: string }) => (
  <View testID={testId} style={styles.row}>
    <SkeletonView width={116} height={16} style={styles.round} />
    <SkeletonView width={CURRENCY_FLAG_SIZE} height={CURRENCY_FLAG_SIZE} style={styles.round} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'none' },
  round: { borderRadius: CURRENCY_FLAG_SIZE / 2 },
});
