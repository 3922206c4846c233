/*
 * Draws one line of a price list: name and description on one side, bid, ask and daily change on
 * the other. The row gets nothing but a name and reads the rest from the stores itself, so its
 * parent need not touch any price. A closed market swaps the description for a notice and dims bid
 * and ask, but keeps their figures.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * Fixed, so the place of a row can be reckoned without measuring: ten rows take 680. The bottom
 * border is included, as React Native counts borders into `height`.
 */
export const PRICE_ROW_HEIGHT = 68;

/**
 * Shown only when a formatted price is null or undefined; any other text appears as it is.
 */
const NO_PRICE = '–';

/** One instrument. It alone draws again when its price changes. */
export const PriceRow = observer(({ name }: { name: string }) => {
  const styles = useStyles();
  const { localeStore, marketDataStore, symbolListStore } = useStores();
  const symbol = marketDataStore.get(name);
  // May be missing; then the percentage has no text, and the colour chosen for it is not seen.
  const change = symbol.delayedDailyChange;
  const isClosed = symbolListStore.isMarketClosed(name);
  // Shared by bid and ask, so the two cannot differ in look or dim separately.
  const price = {
    preset: 'Label/SM',
    color: isClosed ? 'secondary' : 'default',
    style: styles.price,
  } as const;
  return (
    <View style={styles.row} testID={`price-row.${name}`}>
      <View style={styles.names}>
        <TextView preset="Label/MD" numberOfLines={1}>
          {name}
        </TextView>
        <TextView preset="Body/XS" color="secondary" numberOfLines={1}>
          {isClosed ? localeStore.strings.marketsScreen.marketClosed : symbol.description}
        </TextView>
      </View>
      <View style={styles.prices}>
        <View style={styles.pair}>
          <TextView {...price}>{symbol.delayedFormattedBid ?? NO_PRICE}</TextView>
          <TextView {...price}>{symbol.delayedFormattedAsk ?? NO_PRICE}</TextView>
        </View>
        <TextView
          preset="Body/XS"
          color={change?.status === 'negative' ? 'error' : 'success'}
          style={styles.figures}
        >
          {change?.percent}
        </TextView>
      </View>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => {
  // Figures of one width, so that nothing jumps while prices move, each with its sign in front.
  const figures = {
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
    writingDirection: 'ltr',
  } as const;
  // `price` adds a least width to `figures`, so bid and ask stand in straight columns down the
  // list as long as no figure is wider than 76.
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
    prices: { alignItems: 'flex-end', gap: spacing[2] },
    pair: { flexDirection: 'row', gap: spacing[12] },
    figures,
    price: { ...figures, minWidth: 76 },
  };
});
