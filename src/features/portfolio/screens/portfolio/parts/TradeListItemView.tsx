/*
 * Sets one portfolio item in the list's side inset and hands the shared row the look it needs
 * here. The memo compares props by identity, so a change inside the same item or model object does
 * not pass through it.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PortfolioConsolidatedItemView } from '../../../components/rows/PortfolioConsolidatedItemView';
import type { PortfolioItem } from '../../../logic/PortfolioItem';
import type { TradesViewModel } from '../../../view-models/TradesViewModel';

type TradeListItemViewProps = { item: PortfolioItem; model: TradesViewModel; isLastItem: boolean };

/** A row as the portfolio's list shows it. */
export const TradeListItemView = memo((props: TradeListItemViewProps) => {
  // The last row alone gets extra space below it. For other rows the expression gives false, which
  // React Native skips in a style array.
  const { inset, last, olderGroup } = useStyles();
  return (
    <View style={[inset, props.isLastItem && last]}>
      <PortfolioConsolidatedItemView {...props} consolidatedAdditionalProps={olderGroup} />
    </View>
  );
});

/**
 * The third entry is no style for one view but a bundle, passed whole to the row for its
 * container, its count and its texts.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  inset: { paddingHorizontal: spacing[16] },
  last: { paddingBottom: spacing[12] },
  olderGroup: {
    containerStyle: {
      marginBottom: spacing[8],
      paddingVertical: spacing[8],
      paddingStart: spacing[8],
      paddingEnd: spacing[12],
      borderRadius: radius.sm,
      backgroundColor: colors.surface.secondary,
    },
    countContainerStyle: { borderRadius: radius.sm, backgroundColor: colors.surface.tonal.default },
    textStyles: {
      countStyle: { ...typeface.label.xs, color: colors.text.primary },
      symbolTextStyle: typeface.heading.md,
      trendTextStyle: typeface.body.xs,
    },
  },
}));
