import { runInAction } from 'mobx';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { TRADING_SETTINGS_KEY, tradingSettingsInstance } from '#/state/persisted/storageRegistry';
import { schemaMigrations, TRADING_SETTINGS_VERSION, type TradingSettings } from '../logic/schemaMigrations';

/** One record for all users and accounts of the device. */
export const tradingSettingsState = proxyWithStorage<TradingSettings>({
  instance: tradingSettingsInstance,
  key: TRADING_SETTINGS_KEY,
  defaultState: {
    isContentOptimised: false,
    isFirstTimeOptimised: false,
    isPortfolioMasking: false,
    oneClickTrading: { demo: false, live: false },
    version: TRADING_SETTINGS_VERSION,
  },
  migrations: schemaMigrations,
  currentVersion: TRADING_SETTINGS_VERSION,
});

/** Holds for this run even when it cannot be stored. */
export const changeTradingSettings = (change: Partial<TradingSettings>): void => {
  runInAction(() => Object.assign(tradingSettingsState, change));
};

/** Throws, and changes nothing, when the change cannot be stored. */
export const saveTradingSettings = (change: Partial<TradingSettings>): void => {
  tradingSettingsInstance.set(TRADING_SETTINGS_KEY, JSON.stringify({ ...tradingSettingsState, ...change }));
  changeTradingSettings(change);
};

/** Whoever logs in next on this device has not agreed to trade without being asked. */
export const revokeOneTapTrading = (): void =>
  saveTradingSettings({ oneClickTrading: { demo: false, live: false } });
