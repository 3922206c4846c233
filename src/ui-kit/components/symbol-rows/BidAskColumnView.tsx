import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { TextView } from '../text/TextView';
import { NO_FIGURE } from './symbolRowStyles';

type BidAskColumnViewProps = { bid?: string; ask?: string; testID?: string };

/** A price of six digits can still be read in it. */
const SMALLEST_COLUMN = 48;

const PriceView = memo(({ price = NO_FIGURE }: { price?: string }) => (
  <TextView preset="Body/SM" align="center" numberOfLines={1} adjustsFontSizeToFit style={styles.price}>
    {price}
  </TextView>
));

/** Two prices side by side. A long one shrinks until it fits. */
export const BidAskColumnView = memo(({ bid, ask, testID }: BidAskColumnViewProps) => (
  <View testID={testID} style={styles.prices}>
    <PriceView price={bid} />
    <PriceView price={ask} />
  </View>
));

const styles = StyleSheet.create({
  prices: {
    flex: 1,
    flexDirection: 'row',
    gap: spacing[8],
    minWidth: 2 * SMALLEST_COLUMN + spacing[8],
  },
  price: { flex: 1, minWidth: 0, fontVariant: ['tabular-nums'] },
});
