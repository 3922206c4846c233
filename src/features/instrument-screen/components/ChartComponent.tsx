import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { ChartContainer } from '#/features/charts/components/host/ChartContainer';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useOverviewChartViewModel } from '../hooks/useOverviewChartViewModel';
import type { OverviewChartParams } from '../view-models/OverviewChartViewModel';
import { CHART_HEIGHT } from './chartHeight';

type ChartComponentProps = OverviewChartParams & {
  isExpanded: boolean;
  /** Without it the tool bar has no button for the full screen. */
  onExpandTogglePress?: () => void;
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
    onLoadEnd,
    containerStyle,
  }: ChartComponentProps) => {
    const styles = useStyles();
    const isFocused = useIsFocused();
    const viewModel = useOverviewChartViewModel({ symbolName, parentName });
    return (
      <ChartContainer
        key={symbolName}
        testId="instrumentScreen"
        symbol={symbolName}
        parentComponent={parentName}
        containerStyle={containerStyle ?? styles.chart}
        isChartExpanded={isExpanded}
        isScreenFocused={isFocused}
        onExpandTogglePress={onExpandTogglePress}
        onLoadEnd={onLoadEnd}
        showLoading={viewModel.isFetchingAccount}
        isTradeToggleAvailable
        trades={isFocused ? viewModel.trades : undefined}
      />
    );
  },
);

const useStyles = makeStyles(({ theme: { colors } }) => ({
  chart: { height: CHART_HEIGHT, backgroundColor: colors.surface.primary },
}));
