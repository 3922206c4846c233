import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { RiskRewardBannerComponent } from '#/features/order-entry/components/protection/RiskRewardBannerComponent';
import { SLTPToggleComponent } from '#/features/order-entry/components/protection/SLTPToggleComponent';
import { SLTPSection } from '#/features/trading/view-models/protection/SLTPViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TabArea } from '../../../components/layout/ManageTradeLayout';
import type { PositionRiskTabViewModel } from '../../../view-models/position/PositionRiskTabViewModel';

/** Where the position is to close by itself. */
export const PositionRiskTabComponent = observer(
  ({ risk, ...area }: TabArea & { risk: PositionRiskTabViewModel }) => {
    const styles = useStyles();
    const { stopLossViewModel: stopLoss, takeProfitViewModel: takeProfit } = risk;
    const place = { ...area, extraOffset: styles.extraOffset };
    return (
      <View>
        <SLTPToggleComponent vm={stopLoss} section={SLTPSection.StopLoss} {...place} />
        <View style={styles.divider} />
        <SLTPToggleComponent vm={takeProfit} section={SLTPSection.TakeProfit} {...place} />
        <RiskRewardBannerComponent
          enabled={stopLoss.enabled && takeProfit.enabled}
          ratio={() => risk.riskRewardRatio}
          visible={risk.riskRewardModalVisible}
          isSpreadBetAccount={risk.isSpreadBetAccount}
          onTooltipPress={risk.onPressRiskRewardTooltip}
          onDismiss={risk.onDismissRiskRewardModal}
          style={styles.banner}
        />
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  extraOffset: spacing[32],
  divider: { height: stroke.xs, marginVertical: spacing[16], backgroundColor: colors.stroke.secondary },
  banner: { marginTop: spacing[16] },
}));
