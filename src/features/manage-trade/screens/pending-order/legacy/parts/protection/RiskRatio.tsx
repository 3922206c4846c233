/*
 * Shows the ratio of risk to reward in a banner, which is enabled only while the price and both
 * protections are free of errors and the model has a ratio.
 */
import { observer } from 'mobx-react-lite';
import { RiskRewardBannerComponent } from '#/features/order-entry/components/protection/RiskRewardBannerComponent';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ManagePendingOrderViewModel } from '../../../../../view-models/order/ManagePendingOrderViewModel';

/** Closes the block of the protections once both of them can be compared. */
export const RiskRatio = observer(({ model }: { model: ManagePendingOrderViewModel }) => {
  const styles = useStyles();
  // A part that is undefined passes as having no error, so the separate test for a ratio is still
  // needed below.
  const isValid = [model.priceInput, model.stopLoss, model.takeProfit].every((part) => !part?.hasError);
  return (
    <RiskRewardBannerComponent
      enabled={isValid && model.riskRewardRatio !== undefined}
      ratio={() => model.riskRewardRatio}
      visible={model.riskRewardModalVisible}
      isSpreadBetAccount={model.isSpreadBetAccount}
      onTooltipPress={model.onPressRiskRewardTooltip}
      onDismiss={model.onDismissRiskRewardModal}
      style={styles.banner}
    />
  );
});

/**
 * The block around it has a border already, so the banner keeps only the line at its top.
 */
const useStyles = makeStyles(({ theme: { stroke } }) => ({
  banner: { borderWidth: 0, borderTopWidth: stroke.xs, borderRadius: 0 },
}));
