import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';

/** It is drawn a moment after its row, as a key may bring a screen full of them, and most prices are there as soon. */
export const PriceColumnSkeletonView = () => {
  const isDue = useDeferredValue(true, false);
  return (
    isDue && (
      <View style={styles.column}>
        <SkeletonView width={50} height={14} style={styles.bar} />
        <SkeletonView width={40} height={12} style={styles.bar} />
      </View>
    )
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'flex-end', gap: spacing[4] },
  bar: { borderRadius: radius.pill },
});
