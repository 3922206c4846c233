/*
 * Makes one view model from the route's params and hands it to both the form and the dropdown, so
 * a press in the form can open the list.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import type { RouteParams } from '#/navigation/routeParams';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { indicatorSettingsTestIds } from '../../../components/indicators/settings/indicatorSettingsTestIds';
import { useChartIndicatorSettingsViewModel } from '../../../components/indicators/settings/useChartIndicatorSettingsViewModel';
import { ChartIndicatorSettings } from './ChartIndicatorSettings';
import { IndicatorSettingDropdown } from './IndicatorSettingDropdown';

/** The older settings of one indicator, over the same view model as the newer ones. */
export const ChartIndicatorSettingsScreen = () => {
  const { params } = useRoute<RouteProp<RouteParams, 'ChartIndicatorSettingsScreen'>>();
  // The flag comes after the spread, so it is true whatever the params hold.
  const viewModel = useChartIndicatorSettingsViewModel({ ...params, tellsLastFault: true });
  // The avoider around the screen already makes room for the keyboard, so the screen's own
  // handling is turned off.
  return (
    <KeyboardAvoider>
      <Screen testID={indicatorSettingsTestIds.settingsModal} keyboardAware={false}>
        <ChartIndicatorSettings viewModel={viewModel} />
        <IndicatorSettingDropdown viewModel={viewModel} />
      </Screen>
    </KeyboardAvoider>
  );
};
