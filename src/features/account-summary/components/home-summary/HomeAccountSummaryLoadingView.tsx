/*
 * Draws a placeholder card from a fixed table of widths, with a short block for each label and a
 * longer one for its figure. The card, row and line height come from the shared style hook rather
 * than from numbers kept here.
 */
import { StyleSheet, View } from 'react-native';
import { Rising } from '#/platform/animation/Rising';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { useHomeAccountSummaryStyles } from './useHomeAccountSummaryStyles';

/** How wide each label and its figure are, row by row. */
const ROWS = [
  [
    [43, 75],
    [53, 75],
  ],
  [
    [22, 71],
    [38, 75],
  ],
] as const;

/** The card before its figures are there, at the same height. */
export const HomeAccountSummaryLoadingView = ({ testID = '' }: { testID?: string }) => {
  // The blocks stay 14.5 high, while their line takes `lineHeight`, which follows the font scale.
  // The widths double as React keys, so the first widths must differ between rows (43, 22) and
  // within a row (43, 53).
  const { card, row, lineHeight } = useHomeAccountSummaryStyles();
  return (
    <Rising testID={testID}>
      <View style={card}>
        {ROWS.map((items) => (
          <View key={items[0][0]} style={row}>
            {items.map((widths) => (
              <View key={widths[0]} style={[styles.item, { height: lineHeight }]}>
                {widths.map((width) => (
                  <SkeletonView key={width} width={width} height={14.5} style={styles.block} />
                ))}
              </View>
            ))}
          </View>
        ))}
      </View>
    </Rising>
  );
};

/**
 * Shrinking lets the blocks narrow on a slim screen instead of running into the next item.
 */
const styles = StyleSheet.create({
  item: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  block: { borderRadius: radius.xs, flexShrink: 1 },
});
