/*
 * Draws a fixed column of three placeholder cards, which HistoryListView shows while an empty list
 * is still loading or searching.
 */
import { View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { searchHistoryTestIds } from '../historyTestIds';

/**
 * The numbers serve only as React keys. Another entry adds another card.
 */
const CARDS = [0, 1, 2];

/** Stands where the first cards will be. */
export const HistorySkeletonView = () => {
  const styles = useStyles();
  return (
    <View testID={searchHistoryTestIds.skeleton}>
      {CARDS.map((card) => (
        <SkeletonView key={card} width="100%" height={80} style={styles.card} />
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  card: { borderRadius: radius.xs, marginBottom: spacing[12] },
}));
