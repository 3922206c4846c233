/*
 * Connects the shared chart to the order's view model. The lines and the expanded state come from
 * `model.chart`, and what is dragged or pressed on the chart goes back through callbacks, so
 * nothing is stored here.
 */
import { observer } from 'mobx-react-lite';
import { ChartContainer } from '#/features/charts/components/host/ChartContainer';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ModifyOrderViewModel } from '../../../view-models/order/legacy/ModifyOrderViewModel';
import { modifyOrderTestIds } from './modifyOrderTestIds';

type ModifyOrderChartProps = {
  model: ModifyOrderViewModel;
  onProtectionToggle: (field: 'sl' | 'tp', isOn: boolean) => void;
};

/** The order's chart, on which its price and its protections can be dragged. */
export const ModifyOrderChart = observer(({ model, onProtectionToggle }: ModifyOrderChartProps) => {
  const styles = useStyles();
  // The symbol is also the chart's key, so another symbol mounts a new chart instead of feeding
  // the old one.
  const { chart, symbolName } = model;
  return (
    <ChartContainer
      key={symbolName}
      useLegacyChart
      testId={modifyOrderTestIds.modifyOrder.chart.view}
      symbol={symbolName}
      parentComponent="modifyOrder"
      isInModal
      showCrosshairPlus={false}
      sheetPosition={model.sheetPosition}
      isChartExpanded={chart.isChartExpanded}
      onExpandTogglePress={chart.onChartExpandTogglePress}
      order={chart.chartOrder}
      updateOrder={(change) => {
        // Only a change of price is taken here, as the protections have callbacks of their own. `{
        // limitPrice: 1.1 }` reports 1.1, `{ stopPrice: 1.2 }` reports 1.2, and a change with
        // neither key is passed over.
        if ('limitPrice' in change || 'stopPrice' in change)
          chart.onChartPriceChange(change.limitPrice ?? change.stopPrice);
      }}
      setActiveDragLine={model.setActiveDragLine}
      onConfirmCancelOrder={chart.onChartCloseTradeIconPress}
      onToggleOnProtection={onProtectionToggle}
      onStopLossChange={chart.onChartStopLossChange}
      onTakeProfitChange={chart.onChartTakeProfitChange}
      containerStyle={styles.chart}
    />
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  chart: { flex: 1, paddingBottom: spacing[8], backgroundColor: colors.surface.primary },
}));
