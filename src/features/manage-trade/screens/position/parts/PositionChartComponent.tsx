/*
 * Connects the shared chart to the position's chart view model. The order and the expanded state
 * flow down into the chart, and closing, dragging or toggling a protection comes back through the
 * handlers of that view model.
 */
import { observer } from 'mobx-react-lite';
import { ChartContainer } from '#/features/charts/components/host/ChartContainer';
import { ChartLoadingView } from '#/features/charts/components/host/ChartLoadingView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { AppManagePositionViewModel } from '../../../view-models/position/AppManagePositionViewModel';

/** The position's chart, on which its protections can be dragged. Its price cannot be moved. */
export const PositionChartComponent = observer(({ model }: { model: AppManagePositionViewModel }) => {
  const styles = useStyles();
  const { manageTradeChartViewModel: chart, symbol } = model;
  // The chart needs a symbol's name. Without a symbol, a loading view stands in while the model
  // loads, and nothing is shown if loading has ended without one.
  if (!symbol) return model.isLoading ? <ChartLoadingView /> : null;
  // The symbol's name is the key, so another symbol mounts a new chart and does not reuse the
  // state of the old one.
  return (
    <ChartContainer
      key={symbol.name}
      testId="managePositionScreen.chart"
      symbol={symbol.name}
      parentComponent="modifyPosition"
      containerStyle={styles.chart}
      isChartExpanded={chart.isChartExpanded}
      onExpandTogglePress={chart.onChartExpandTogglePress}
      order={chart.chartOrder}
      onConfirmClosePosition={chart.onChartCloseTradeIconPress}
      onToggleOnProtection={chart.onChartAddOrRemoveProtectionButtonPress}
      onStopLossChange={chart.onChartStopLossChange}
      onTakeProfitChange={chart.onChartTakeProfitChange}
    />
  );
});

const useStyles = makeStyles(({ theme: { colors } }) => ({
  chart: { flex: 1, backgroundColor: colors.surface.primary },
}));
