import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { NameColumnView } from '#/ui-kit/components/symbol-rows/NameColumnView';
import { RowBoxView } from '#/ui-kit/components/symbol-rows/RowBoxView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { priceColumnStyles as columns } from './priceColumnStyles';

type SymbolRowSkeletonViewProps = {
  name?: string;
  description?: string;
  isCompact?: boolean;
  testID?: string;
};

/** A row whose prices are still to come. */
export const SymbolRowSkeletonView = ({
  name,
  description,
  isCompact,
  testID,
}: SymbolRowSkeletonViewProps) => (
  <RowBoxView testID={testID} style={[columns.row, isCompact && styles.compact]}>
    {name ? (
      <NameColumnView name={name} description={description} style={columns.label} testID={testID} />
    ) : (
      <View style={[columns.label, styles.bars]}>
        <SkeletonView width={38} height={16} style={styles.bar} />
        <SkeletonView width={80} height={16} style={styles.bar} />
      </View>
    )}
    <View style={columns.price}>
      <SkeletonView width={40} height={18} style={styles.bar} />
    </View>
    <View style={columns.price}>
      <SkeletonView width={40} height={18} style={styles.bar} />
    </View>
    <View style={[columns.change, styles.bars]}>
      <SkeletonView width={50} height={16} style={styles.bar} />
      <SkeletonView width={40} height={16} style={styles.bar} />
    </View>
  </RowBoxView>
);

const styles = StyleSheet.create({
  compact: { paddingHorizontal: spacing[0], marginBottom: spacing[12] },
  bars: { gap: spacing[4] },
  bar: { borderRadius: radius.xs },
});
