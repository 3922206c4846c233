import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius } from '#/ui-kit/tokens/layout';

const WIDTHS = Array.from({ length: 10 }, (_, index) => 16 * (index + 3));

/** Stands for the chips of the categories while they load. */
export const MarketCategoriesSkeletonView = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.row, style]}>
    {WIDTHS.map((width) => (
      <SkeletonView key={width} width={width} height={16} style={styles.pill} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  // As high as the chips, so that nothing moves when they come.
  row: { minHeight: 24, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  pill: { borderRadius: radius.pill },
});
