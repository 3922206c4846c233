import type { AnalyticsProperties } from '#/features/diagnostics/stores/AnalyticsClient';
import type { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import { logger } from '#/logging/logger';
import { type SettingFailureStores, showSettingError } from './changeSetting';

export type OneTapTradingStores = SettingFailureStores & {
  readonly isRetired: boolean;
  readonly tradingSettingsStore: Pick<
    TradingSettingsStore,
    'setOneClickTradingEnabled' | 'setQuickTradeEnabled'
  >;
};

/** Turning one-tap trading on turns on quick trade as well, which it needs. True when it has been saved. */
export const saveOneTapTrading = async (
  stores: OneTapTradingStores,
  isOn: boolean,
  analyticsProperties: AnalyticsProperties,
): Promise<boolean> => {
  const { isRetired, localeStore, tradingSettingsStore } = stores;
  try {
    // It would be set for the account in use, for which the user has not agreed to anything.
    if (isRetired) throw new Error('The account in use has changed');
    await tradingSettingsStore.setOneClickTradingEnabled(isOn, analyticsProperties);
  } catch (error) {
    logger.error('[saveOneTapTrading] Failed to save trading settings:', error);
    const { disabled, enabled } = localeStore.strings.tradingSettingsScreen.toast;
    showSettingError(stores, { description: isOn ? enabled : disabled });
    return false;
  }
  if (isOn) {
    // From here on a tap trades. Whatever else fails, nobody may be told that it does not.
    await tradingSettingsStore
      .setQuickTradeEnabled(true)
      .catch((error) => logger.error('[saveOneTapTrading] Quick trade could not be turned on:', error));
  }
  return true;
};
