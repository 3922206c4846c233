/*
 * Stacks the stop loss, the take profit and the banner that compares them. Both sections get the
 * same scroll ref, container height and offset. The banner is enabled only while both protections
 * are, since a ratio needs the two sides.
 */
import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { SLTPSection } from '#/features/trading/view-models/protection/SLTPViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { RiskRewardBannerComponent } from '../../../components/protection/RiskRewardBannerComponent';
import { SLTPToggleComponent } from '../../../components/protection/SLTPToggleComponent';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';

export type ProtectionsComponentProps = {
  viewModel: OrderEntryScreenViewModel;
  scrollRef: RefObject<ScrollViewInstance | null>;
  containerHeight: number | undefined;
};

/** Where the position is to close by itself, and how what it risks compares with what it may gain. */
export const ProtectionsComponent = observer(({ viewModel, ...scrolling }: ProtectionsComponentProps) => {
  const styles = useStyles();
  // The enabled flags are read while this draws, so switching one draws it again. The ratio goes
  // down as a function instead, and is read where it is called, so that its changes need not draw
  // both sections again.
  const { stopLoss, takeProfit } = viewModel;
  // The offset is a plain number that is kept among the styles to come from the theme's spacing.
  const place = { ...scrolling, extraOffset: styles.extraOffset };
  return (
    <View>
      <SLTPToggleComponent vm={stopLoss} section={SLTPSection.StopLoss} {...place} />
      <View style={styles.divider} />
      <SLTPToggleComponent vm={takeProfit} section={SLTPSection.TakeProfit} {...place} />
      <RiskRewardBannerComponent
        enabled={stopLoss.enabled && takeProfit.enabled}
        ratio={() => viewModel.riskRewardRatio}
        visible={viewModel.riskRewardModalVisible}
        isSpreadBetAccount={viewModel.isSpreadBetAccount}
        onTooltipPress={viewModel.onPressRiskRewardTooltip}
        onDismiss={viewModel.onDismissRiskRewardModal}
        style={styles.banner}
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  extraOffset: spacing[32],
  divider: { height: stroke.xs, marginVertical: spacing[16], backgroundColor: colors.stroke.secondary },
  banner: { marginTop: spacing[16] },
}));
