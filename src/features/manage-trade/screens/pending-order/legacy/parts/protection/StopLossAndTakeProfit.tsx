import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ModifyOrderViewModel } from '../../../../../view-models/order/legacy/ModifyOrderViewModel';
import { ProtectionSection } from './ProtectionSection';
import { RiskRatio } from './RiskRatio';

type StopLossAndTakeProfitProps = {
  model: ModifyOrderViewModel;
  /** Which line of the chart is being dragged. Its field looks focused meanwhile. */
  activeDragLine: 'price' | 'sl' | 'tp' | undefined;
  /** The scroll view around them. */
  scrollRef: RefObject<ScrollViewInstance | null>;
  /** Opens the trading terms. */
  onTooltipPress: (screen: string) => void;
};

/** Where the position is to close by itself once the order has been filled. */
export const StopLossAndTakeProfit = observer(
  ({ model, activeDragLine, scrollRef, onTooltipPress }: StopLossAndTakeProfitProps) => {
    const styles = useStyles();
    const { stopLoss, takeProfit } = model;
    if (!stopLoss || !takeProfit) return null;
    return (
      <View style={styles.block}>
        <ProtectionSection
          onTooltipPress={onTooltipPress}
          scrollRef={scrollRef}
          model={model}
          protection={stopLoss}
          isDragged={activeDragLine === 'sl'}
        />
        <View style={styles.divider} />
        <ProtectionSection
          onTooltipPress={onTooltipPress}
          scrollRef={scrollRef}
          model={model}
          protection={takeProfit}
          isDragged={activeDragLine === 'tp'}
        />
        <RiskRatio model={model} />
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, radius, stroke } }) => ({
  block: {
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
  },
  divider: { height: stroke.xs, backgroundColor: colors.stroke.primary },
}));
