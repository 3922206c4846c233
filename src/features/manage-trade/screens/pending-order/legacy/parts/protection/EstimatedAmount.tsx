/*
 * Shows one line with the estimated result of a protection, titled as risk for a stop loss and as
 * reward for a take profit. The amount and its text come from the field, while the caller says
 * whether the conversion rate is missing. That flag matters only when there is no amount: it then
 * decides between a notice and a dash.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { ProtectionInputViewModel } from '#/features/trading/view-models/protection/ProtectionInputViewModel';
import { useStrings } from '#/localisation/useStrings';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { stopAndTakeTestIds } from './stopAndTakeTestIds';

type EstimatedAmountProps = { field: ProtectionInputViewModel; isRateMissing: boolean };

/** What the position would lose at its stop loss, or gain at its take profit. */
export const EstimatedAmount = observer(({ field, isRateMissing }: EstimatedAmountProps) => {
  const styles = useStyles();
  const texts = useStrings().tradingScreen.orderEntry.stopLossTakeProfit.riskRewardRatio;
  const { isStopLoss } = field;
  const testIds = isStopLoss ? stopAndTakeTestIds.stop.risk : stopAndTakeTestIds.take.rewards;
  // An amount of 0 counts as none, so it gives the dash or the notice and not a coloured zero.
  return (
    <View style={styles.row}>
      <TextView testID={testIds.title} preset="Body/SM" color="secondary">
        {`${isStopLoss ? texts.risk : texts.reward}:`}
      </TextView>
      {field.amount ? (
        <NumberView
          testID={testIds.amount}
          value={field.displayAmount}
          style={isStopLoss ? styles.loss : styles.profit}
        />
      ) : (
        <TextView testID={testIds.amount} preset="Body/SM" color="secondary">
          {isRateMissing ? texts.conversionRateUnavailable : '-'}
        </TextView>
      )}
    </View>
  );
});

/**
 * The row wraps, so a notice too long for the line goes below its title and stays aligned to the
 * end.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: spacing[4] },
  loss: { color: colors.trend.negative.default },
  profit: { color: colors.trend.positive.default },
}));
