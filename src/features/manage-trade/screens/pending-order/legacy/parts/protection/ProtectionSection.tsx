/*
 * Puts the fields of one protection into an accordion with a switch. The switch shows the
 * protection's enabled flag and holds no state here: a toggle is reported to the model, and the
 * section redraws when the flag has changed. Whether it is a stop loss decides the title, the
 * colour, the test ID and the glossary entry that the tooltip opens.
 */
import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { TooltipRoute } from '#/features/glossary/logic/TooltipRoute';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { SwitchAccordion } from '#/legacy-ui/components/sections/SwitchAccordion';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import type { ModifyOrderViewModel } from '../../../../../view-models/order/legacy/ModifyOrderViewModel';
import { useUnfoldedInSight } from '../../sheet/useUnfoldedInSight';
import { ProtectionFields } from './ProtectionFields';
import { stopAndTakeTestIds } from './stopAndTakeTestIds';

/**
 * ProtectionFields takes the same props and imports this as a type only, so the two modules do not
 * form a cycle at run time.
 */
export type ProtectionProps = {
  model: ModifyOrderViewModel;
  /**
   * The stop loss or the take profit of that same model, which is told about the switch by this
   * object.
   */
  protection: SLTPViewModel;
  /** Its line in the chart is. */
  isDragged: boolean;
};

type ProtectionSectionProps = ProtectionProps & {
  /** The scroll view around it. */
  scrollRef: RefObject<ScrollViewInstance | null>;
  /** Opens the trading terms. */
  onTooltipPress: (screen: string) => void;
};

/** Switches the stop loss or the take profit of the order. */
export const ProtectionSection = observer(
  ({ onTooltipPress, scrollRef, ...props }: ProtectionSectionProps) => {
    const styles = useStyles();
    const { stopLoss, takeProfit } = useStrings().tradingScreen.orderEntry.stopLossTakeProfit.stopAndTake;
    // What is left in props is just what ProtectionFields needs. The scroll view and the tooltip
    // handler stay here.
    const { model, protection } = props;
    const { enabled, isStopLoss } = protection;
    // The ref goes on the view around the whole accordion, so it covers the header with the switch
    // as well as the fields.
    const section = useUnfoldedInSight(enabled, scrollRef);
    return (
      <View ref={section}>
        <SwitchAccordion
          testID={(isStopLoss ? stopAndTakeTestIds.stop : stopAndTakeTestIds.take).switch}
          title={isStopLoss ? stopLoss : takeProfit}
          switchColor={isStopLoss ? styles.stopLossColor : styles.takeProfitColor}
          isSwitchedOn={enabled}
          onToggleSuccess={() => model.onProtectionSwitch(protection)}
          onTooltipPress={() => onTooltipPress(isStopLoss ? TooltipRoute.StopLoss : TooltipRoute.TakeProfit)}
          containerStyle={styles.section}
        >
          <ProtectionFields {...props} />
        </SwitchAccordion>
      </View>
    );
  },
);

const useStyles = makeLegacyStyles(({ theme: { colors } }) => ({
  stopLossColor: colors.product.brand.destructive,
  takeProfitColor: colors.product.button.bg.success,
  section: { padding: 16 },
}));
