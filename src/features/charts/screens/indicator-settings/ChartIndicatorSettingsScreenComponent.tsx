import { type RouteProp, useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import type { RouteParams } from '#/navigation/routeParams';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartIndicatorSettingsDropdownSheetView } from './ChartIndicatorSettingsDropdownSheetView';
import { ChartIndicatorSettingsView } from './ChartIndicatorSettingsView';
import { indicatorSettingsTestIds } from './indicatorSettingsTestIds';
import { useChartIndicatorSettingsViewModel } from './useChartIndicatorSettingsViewModel';

export const ChartIndicatorSettingsScreenComponent = () => {
  const { params } = useRoute<RouteProp<RouteParams, 'ChartIndicatorSettingsScreenComponent'>>();
  const viewModel = useChartIndicatorSettingsViewModel(params);
  return (
    <View testID={indicatorSettingsTestIds.settingsModal} style={useStyles().screen}>
      <KeyboardAvoider>
        <ChartIndicatorSettingsView viewModel={viewModel} />
        <ChartIndicatorSettingsDropdownSheetView viewModel={viewModel} />
      </KeyboardAvoider>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors }, safePaddings: { paddingTop, paddingBottom } }) => ({
  screen: { flex: 1, paddingTop, paddingBottom, backgroundColor: colors.surface.primary },
}));
