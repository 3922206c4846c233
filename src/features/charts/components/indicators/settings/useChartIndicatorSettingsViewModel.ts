/*
 * Creates the settings view model and connects it to the navigation's beforeRemove event and the
 * hardware back button.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import {
  type ChartIndicatorSettingsParams,
  ChartIndicatorSettingsViewModel,
} from '../../../view-models/ChartIndicatorSettingsViewModel';

/** The screen's view model, told of every way back. */
export const useChartIndicatorSettingsViewModel = ({
  indicatorType,
  location,
  tellsLastFault,
}: ChartIndicatorSettingsParams): ChartIndicatorSettingsViewModel => {
  const stores = useStores();
  const navigation = useNavigation();
  const viewModel = useViewModel(
    () => new ChartIndicatorSettingsViewModel(stores, { indicatorType, location, tellsLastFault }),
    [stores, indicatorType, location, tellsLastFault],
  );
  // The listener's own unsubscribe function is returned as the cleanup. onRouteRemoved is passed
  // without its object, so it must be bound.
  useEffect(() => navigation.addListener('beforeRemove', viewModel.onRouteRemoved), [navigation, viewModel]);
  // True says that the press is handled, as React Native's BackHandler expects, so going back is
  // left to the view model.
  const goBack = useCallback(() => {
    viewModel.onBackPress();
    return true;
  }, [viewModel]);
  useHardwareBackHandler(goBack);
  return viewModel;
};
