/*
 * Builds the view model of the older settings from the app's stores, with the stores as its
 * dependency.
 */
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TradingSettingsViewModel } from '../../../view-models/legacy/TradingSettingsViewModel';

export const useTradingSettings = () => {
  const stores = useStores();
  return useViewModel(() => new TradingSettingsViewModel(stores), [stores]);
};
