/*
 * Draws one line with the word for buying or selling, an arrow that points up for a buy and down
 * for a sell, and the size. The lots arrive as a finished string and are shown unchanged, so the
 * caller does the formatting.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** The side of a trade and its size. */
export const SideLotsView = ({ isBuy, lots }: { isBuy: boolean; lots: string }) => {
  const styles = useStyles();
  const { buy, sell } = useStrings().managePositionScreen.detailHeader;
  return (
    <View style={styles.row}>
      <TextView preset="Label/SM">{isBuy ? buy : sell}</TextView>
      <IconView
        icon={isBuy ? 'TrendUp' : 'TrendDown'}
        size={16}
        tint={isBuy ? styles.buyColor : styles.sellColor}
      />
      <TextView preset="Label/SM" style={styles.lots}>
        {lots}
      </TextView>
    </View>
  );
};

/**
 * The two colours are plain values, not styles: they go to the icon as its tint. The row and the
 * lots may both shrink, so a long size gives way in a narrow parent.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  buyColor: colors.icon.positive.default,
  sellColor: colors.icon.negative.default,
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  lots: { flexShrink: 1 },
}));
