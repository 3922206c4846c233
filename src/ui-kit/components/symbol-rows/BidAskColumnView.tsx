import { memo } from 'react';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import { NO_FIGURE } from './symbolRowStyles';

type BidAskColumnViewProps = { bid?: string; ask?: string; testID?: string };

const PriceView = memo(({ price = NO_FIGURE }: { price?: string }) => (
  <TextView preset="Body/SM" align="center" numberOfLines={1} adjustsFontSizeToFit>
    {price}
  </TextView>
));

/** Two prices side by side. A long one shrinks until it fits. */
export const BidAskColumnView = memo(({ bid, ask, testID }: BidAskColumnViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.prices}>
      <View style={styles.cell}>
        <PriceView price={bid} />
      </View>
      <View style={styles.cell}>
        <PriceView price={ask} />
      </View>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  prices: { flex: 1, flexDirection: 'row', gap: spacing[8] },
  cell: { flex: 1, minWidth: 0 },
}));
