/*
 * Connects the chart to the order's view model in both directions: chartOrder goes in, and drags
 * and presses on the chart come back through the handlers. The fields and the chart thus meet in
 * the model and never talk to each other directly.
 */
import { observer } from 'mobx-react-lite';
import { ChartContainer } from '#/features/charts/components/host/ChartContainer';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { AppManagePendingOrderViewModel } from '../../../view-models/order/AppManagePendingOrderViewModel';
import { pendingOrderTestIds } from '../pendingOrderTestIds';

/** The order's chart, on which its price and its protections can be dragged. */
export const PendingOrderChartComponent = observer(({ model }: { model: AppManagePendingOrderViewModel }) => {
  const styles = useStyles();
  const { manageTradeChartViewModel: chart, symbol } = model;
  // The chart can't be drawn before the symbol is known.
  if (!symbol) return null;
  // The symbol's name is also the key, so another symbol mounts a new chart instead of reusing one
  // that holds the former symbol's state.
  return (
    <ChartContainer
      key={symbol.name}
      testId={pendingOrderTestIds.chart}
      symbol={symbol.name}
      parentComponent="modifyOrder"
      containerStyle={styles.chart}
      isChartExpanded={chart.isChartExpanded}
      onExpandTogglePress={chart.onChartExpandTogglePress}
      order={chart.chartOrder}
      onConfirmCancelOrder={chart.onChartCloseTradeIconPress}
      onToggleOnProtection={chart.onChartAddOrRemoveProtectionButtonPress}
      onStopLossChange={chart.onChartStopLossChange}
      onTakeProfitChange={chart.onChartTakeProfitChange}
      onPriceChange={chart.onChartPriceChange}
    />
  );
});

const useStyles = makeStyles(({ theme: { colors } }) => ({
  chart: { flex: 1, backgroundColor: colors.surface.primary },
}));
