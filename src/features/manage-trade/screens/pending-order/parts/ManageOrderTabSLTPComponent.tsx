import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { RiskRewardBannerComponent } from '#/features/order-entry/components/protection/RiskRewardBannerComponent';
import { SLTPToggleComponent } from '#/features/order-entry/components/protection/SLTPToggleComponent';
import { SLTPSection } from '#/features/trading/view-models/protection/SLTPViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ManageOrderTabProps } from './ManageOrderTabComponent';
import { OrderSectionComponent } from './OrderSectionComponent';

/** Where the position is to close by itself once the order has opened it. */
export const ManageOrderTabSLTPComponent = observer((props: ManageOrderTabProps) => {
  const styles = useStyles();
  const { containerHeight, model, scrollRef } = props;
  const { stopLoss, takeProfit } = model;
  if (!stopLoss || !takeProfit) return null;
  const place = {
    scrollRef,
    containerHeight,
    extraOffset: styles.extraOffset,
    infoIconColor: styles.iconColor,
  };
  return (
    <View>
      <OrderSectionComponent {...props} section="stopLoss">
        <SLTPToggleComponent vm={stopLoss} section={SLTPSection.StopLoss} {...place} />
      </OrderSectionComponent>
      <View style={styles.divider} />
      <OrderSectionComponent {...props} section="takeProfit">
        <SLTPToggleComponent vm={takeProfit} section={SLTPSection.TakeProfit} {...place} />
      </OrderSectionComponent>
      <RiskRewardBannerComponent
        enabled={stopLoss.enabled && takeProfit.enabled}
        ratio={() => model.riskRewardRatio}
        visible={model.riskRewardModalVisible}
        isSpreadBetAccount={model.isSpreadBetAccount}
        onTooltipPress={model.onPressRiskRewardTooltip}
        onDismiss={model.onDismissRiskRewardModal}
        style={styles.banner}
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  extraOffset: spacing[32],
  iconColor: colors.icon.secondary,
  divider: { height: stroke.xs, marginVertical: spacing[16], backgroundColor: colors.stroke.secondary },
  banner: { marginTop: spacing[16] },
}));
