import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ChartContainer } from '#/features/charts/components/host/ChartContainer';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useChartHeight } from '../hooks/useChartHeight';
import { useOverviewChartViewModel } from '../hooks/useOverviewChartViewModel';
import type { QuickOrderSelection } from '../view-models/OrderOptionsModalViewModel';
import type { OverviewChartParams } from '../view-models/OverviewChartViewModel';
import { OrderOptionsComponent } from './order-options/OrderOptionsComponent';

type ChartComponentProps = OverviewChartParams & {
  isExpanded: boolean;
  /** Without it the tool bar has no button for the full screen. */
  onExpandTogglePress?: () => void;
  /** Gets the order that the user begins at the crosshair. Without it the crosshair has no plus. */
  onQuickOrderPress?: (selection: QuickOrderSelection) => void;
  onLoadEnd?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** An instrument's chart with the user's trades on it. Each instrument gets a chart of its own. */
export const ChartComponent = observer(
  ({
    symbolName,
    parentName,
    isExpanded,
    onExpandTogglePress,
    onQuickOrderPress,
    onLoadEnd,
    containerStyle,
  }: ChartComponentProps) => {
    const styles = useStyles();
    const height = useChartHeight();
    const isFocused = useIsFocused();
    const viewModel = useOverviewChartViewModel({ symbolName, parentName });
    const { onCrosshairPlusButtonPress, onOrderOptionsModalClose } = viewModel;
    // The sheet lies over all screens, and its prices are those of the press.
    useEffect(() => {
      if (!isFocused) onOrderOptionsModalClose();
    }, [isFocused, onOrderOptionsModalClose]);
    return (
      <>
        <ChartContainer
          key={symbolName}
          testId="instrumentScreen"
          symbol={symbolName}
          parentComponent={parentName}
          containerStyle={containerStyle ?? [styles.chart, { height }]}
          isChartExpanded={isExpanded}
          isScreenFocused={isFocused}
          onExpandTogglePress={onExpandTogglePress}
          onCrosshairPlusClick={onQuickOrderPress && onCrosshairPlusButtonPress}
          onLoadEnd={onLoadEnd}
          showLoading={viewModel.isFetchingAccount}
          isTradeToggleAvailable
          trades={isFocused ? viewModel.trades : undefined}
        />
        <OrderOptionsComponent chart={viewModel} onSelectOption={onQuickOrderPress} />
      </>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors } }) => ({
  chart: { backgroundColor: colors.surface.primary },
}));
