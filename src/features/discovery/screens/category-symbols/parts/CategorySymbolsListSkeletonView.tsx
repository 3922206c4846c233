/*
 * Draws `rowCount` placeholder rows in one container, without state or stores. With three rows the
 * bars get ids ending in `.0`, `.1` and `.2`, and the rows take 3 × 64 = 192 in height.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';

type CategorySymbolsListSkeletonViewProps = { rowCount: number; testID: string };

/** Stands where instruments will be. */
export const CategorySymbolsListSkeletonView = ({
  rowCount,
  testID,
}: CategorySymbolsListSkeletonViewProps) => (
  <View testID={testID} style={styles.rows}>
    {Array.from({ length: rowCount }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
      <View key={index} style={styles.row}>
        <SkeletonView height={39} testId={`${testID}.${index}`} style={styles.bar} />
      </View>
    ))}
  </View>
);

/**
 * Rows that do not fit a bounded container are cut off rather than drawn over what follows.
 */
const styles = StyleSheet.create({
  rows: { overflow: 'hidden' },
  row: { height: 64, flexDirection: 'row', paddingHorizontal: spacing[16] },
  bar: { borderRadius: radius.xs },
});
