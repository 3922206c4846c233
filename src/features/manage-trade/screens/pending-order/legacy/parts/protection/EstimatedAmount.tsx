import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { ProtectionInputViewModel } from '#/features/trading/view-models/protection/ProtectionInputViewModel';
import { useStrings } from '#/localisation/useStrings';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { stopAndTakeTestIds } from './stopAndTakeTestIds';

/** What the position would lose at its stop loss, or gain at its take profit. */
export const EstimatedAmount = observer(({ field }: { field: ProtectionInputViewModel }) => {
  const styles = useStyles();
  const { reward, risk } = useStrings().tradingScreen.orderEntry.stopLossTakeProfit.riskRewardRatio;
  const { isStopLoss } = field;
  const testIds = isStopLoss ? stopAndTakeTestIds.stop.risk : stopAndTakeTestIds.take.rewards;
  const isKnown = !!field.amount;
  return (
    <View style={styles.row}>
      <TextView testID={testIds.title} preset="Body/SM" color="secondary">
        {`${isStopLoss ? risk : reward}:`}
      </TextView>
      <NumberView
        testID={testIds.amount}
        value={isKnown ? field.displayAmount : '-'}
        style={isKnown ? (isStopLoss ? styles.loss : styles.profit) : styles.unknown}
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: spacing[4] },
  loss: { color: colors.trend.negative.default },
  profit: { color: colors.trend.positive.default },
  unknown: { color: colors.text.secondary },
}));
