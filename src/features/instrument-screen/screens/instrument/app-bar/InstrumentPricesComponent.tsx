import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';

type Props = { model: InstrumentScreenViewModel };

const Price = observer(({ model, side }: Props & { side: 'bid' | 'ask' }) => {
  const styles = useStyles();
  return (
    <NumberView
      testID={instrumentScreenTestIds.header.prices[side]}
      value={side === 'bid' ? model.bidPrice : model.askPrice}
      numberOfLines={1}
      maxFontSizeMultiplier={LARGEST_TEXT}
      style={[styles.price, model.marketStatus !== 'market-fresh' && styles.notLive]}
    />
  );
});

/** Larger figures would leave the name no room. */
const LARGEST_TEXT = 1.2;

/** The live bid and ask. Prices that stand still, in a closed market or a silent stream, are grey. */
export const InstrumentPricesComponent = observer(({ model }: Props) => {
  const styles = useStyles();
  const { symbolList } = useStores().localeStore.strings;
  return (
    <View style={styles.prices}>
      {(['bid', 'ask'] as const).map((side) => (
        <View key={side} style={styles.row}>
          <TextView preset="Body/XS" color="secondary" maxFontSizeMultiplier={LARGEST_TEXT}>
            {symbolList[side]}
          </TextView>
          <Price model={model} side={side} />
        </View>
      ))}
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  // Side by side, long prices would leave the name no room on a narrow phone.
  prices: { gap: spacing[2] },
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: spacing[8] },
  price: typeface.label.sm,
  notLive: { color: colors.text.secondary },
}));
