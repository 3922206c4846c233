/*
 * Shows a bid and an ask in two cells of the same style; both come as finished text.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextView } from '../text/TextView';
import { priceColumnStyles as columns } from './priceColumnStyles';
import { NO_FIGURE } from './symbolRowStyles';

type BidAskColumnViewProps = { bid?: string; ask?: string; testID?: string };

/**
 * Memoised by itself, so that a new bid does not draw the ask again. The default takes the place
 * of an undefined price only.
 */
const PriceView = memo(({ price = NO_FIGURE }: { price?: string }) => (
  <TextView preset="Body/SM" align="center" numberOfLines={1} adjustsFontSizeToFit style={styles.price}>
    {price}
  </TextView>
));

/** Two prices side by side. A long one shrinks until it fits. */
export const BidAskColumnView = memo(({ bid, ask, testID }: BidAskColumnViewProps) => (
  <View testID={testID} style={columns.prices}>
    <PriceView price={bid} />
    <PriceView price={ask} />
  </View>
));

/**
 * Digits of equal width keep a price from jittering as it changes.
 */
const styles = StyleSheet.create({ price: { ...columns.price, fontVariant: ['tabular-nums'] } });
