/*
 * Hands the view model that useTradingSettings returns to TradingSettingsView, and registers the
 * screen for view tracking as 'App Settings'.
 */
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { TradingSettingsView } from './TradingSettingsView';
import { useTradingSettings } from './useTradingSettings';

/** The older settings. */
export const TradingSettings = () => {
  useScreenViewTracking({ screenId: 'App Settings', opts: { triggerFromBackground: true } });
  return <TradingSettingsView vm={useTradingSettings()} />;
};
