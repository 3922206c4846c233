/*
 * Draws one line of the markets list: the name and description on the left, bid, ask and daily
 * change on the right. The name is the key for both stores, one giving the prices and the other
 * whether the market is closed. A closed market keeps its prices, in another colour, and a notice
 * takes the place of the description.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * Exported because the list computes its offsets from it, while the row's style applies it. The
 * bottom border counts within these 68.
 */
export const PRICE_ROW_HEIGHT = 68;

const NO_PRICE = '–';

/** One instrument. It alone draws again when its price changes. */
export const PriceRow = observer(({ name }: { name: string }) => {
  const styles = useStyles();
  const { localeStore, marketDataStore, symbolListStore } = useStores();
  const symbol = marketDataStore.get(name);
  // May be missing: the percent is then blank, and the rising style applies, as it does for any
  // status other than negative.
  const change = symbol.delayedDailyChange;
  const isClosed = symbolListStore.isMarketClosed(name);
  // These entries are sets of TextView props, spread into the element, not values for its style
  // prop.
  const price = isClosed ? styles.closedPrice : styles.price;
  return (
    <View style={styles.row} testID={`price-row.${name}`}>
      <View style={styles.names}>
        <TextView {...styles.name} numberOfLines={1}>
          {name}
        </TextView>
        <TextView {...styles.description} numberOfLines={1}>
          {isClosed ? localeStore.strings.marketsScreen.marketClosed : symbol.description}
        </TextView>
      </View>
      <View style={styles.prices}>
        <View style={styles.pair}>
          <TextView {...price}>{symbol.delayedFormattedBid ?? NO_PRICE}</TextView>
          <TextView {...price}>{symbol.delayedFormattedAsk ?? NO_PRICE}</TextView>
        </View>
        <TextView {...(change?.status === 'negative' ? styles.fall : styles.rise)}>
          {change?.percent}
        </TextView>
      </View>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, stroke, typeface } }) => {
  // Figures of one width, so that nothing jumps while prices move.
  const figures = { fontVariant: ['tabular-nums'], textAlign: 'right' } as const;
  // The minimum keeps bid and ask in columns from row to row; a longer figure may still widen its
  // own.
  const priceStyle = { ...figures, minWidth: 76 };
  return {
    row: {
      height: PRICE_ROW_HEIGHT,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing[12],
      marginHorizontal: spacing[16],
      borderBottomWidth: stroke.xs,
      borderBottomColor: colors.stroke.secondary,
    },
    names: { flex: 1, gap: spacing[2] },
    name: { typeface: typeface.label.md, color: colors.text.primary },
    description: { typeface: typeface.body.xs, color: colors.text.secondary },
    prices: { alignItems: 'flex-end', gap: spacing[2] },
    pair: { flexDirection: 'row', gap: spacing[12] },
    price: { typeface: typeface.label.sm, color: colors.text.primary, style: priceStyle },
    closedPrice: { typeface: typeface.label.sm, color: colors.text.secondary, style: priceStyle },
    rise: { typeface: typeface.body.xs, color: colors.text.positive.default, style: figures },
    fall: { typeface: typeface.body.xs, color: colors.text.negative.default, style: figures },
  };
});
