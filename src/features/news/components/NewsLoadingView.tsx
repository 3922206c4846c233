/*
 * Draws three placeholder cards while news is awaited, each with a short bar for the time, four
 * for the title and a square for the picture. To assistive technology the column is one progress
 * bar with a localised label. The styles use static layout tokens, not the theme, so they are
 * created once, when the module loads.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { IMAGE_SIZE } from './newsCardMeasures';
import { newsTestIds } from './newsTestIds';

const CARDS = [0, 1, 2];
/**
 * One width for each bar, from top to bottom. Four bars of 16 with three gaps of 13 are 103 high,
 * so they, not the square of 75, set the height of the row.
 */
const LINES = ['100%', '100%', '90%', '50%'] as const;
const LINE_HEIGHT = 16;

const NewsLoadingCardView = () => (
  <View style={styles.card}>
    <SkeletonView width="12%" height={LINE_HEIGHT} style={styles.bar} />
    <View style={styles.row}>
      <View style={styles.lines}>
        {LINES.map((width, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change places
          <SkeletonView key={index} width={width} height={LINE_HEIGHT} style={styles.bar} />
        ))}
      </View>
      <SkeletonView width={IMAGE_SIZE} height={IMAGE_SIZE} style={styles.bar} />
    </View>
  </View>
);

/** Stands where news will be. */
export const NewsLoadingView = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { loading } = useStrings().common;
  return (
    <View
      testID={newsTestIds.loading}
      accessibilityRole="progressbar"
      accessibilityLabel={loading}
      style={[styles.column, style]}
    >
      {CARDS.map((card) => (
        <NewsLoadingCardView key={card} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { gap: spacing[24] },
  card: { gap: spacing[12] },
  row: { flexDirection: 'row', gap: spacing[16] },
  lines: { flex: 1, gap: 13 },
  bar: { borderRadius: radius.xs },
});
