/*
 * Opens the settings of one indicator as a full screen. The route's params make one view model,
 * and the same object goes to the form and to the sheet of options, so a press on a select field
 * can open the sheet although neither knows the other.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import type { RouteParams } from '#/navigation/routeParams';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartIndicatorSettingsDropdownSheetView } from '../../components/indicators/settings/ChartIndicatorSettingsDropdownSheetView';
import { indicatorSettingsTestIds } from '../../components/indicators/settings/indicatorSettingsTestIds';
import { useChartIndicatorSettingsViewModel } from '../../components/indicators/settings/useChartIndicatorSettingsViewModel';
import { ChartIndicatorSettingsView } from './ChartIndicatorSettingsView';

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

/**
 * The insets are padding rather than margin, so the background colour is painted behind them too.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings: { paddingTop, paddingBottom } }) => ({
  screen: { flex: 1, paddingTop, paddingBottom, backgroundColor: colors.surface.primary },
}));
