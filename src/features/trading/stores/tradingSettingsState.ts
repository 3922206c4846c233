import { runInAction } from 'mobx';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { TRADING_SETTINGS_KEY } from '#/state/persisted/storageRegistry';
import { userStore } from '#/state/persisted/userStore';
import { schemaMigrations, TRADING_SETTINGS_VERSION, type TradingSettings } from '../logic/schemaMigrations';

/** One record for all accounts of a user: nobody trades with one tap on somebody else's consent. */
export const tradingSettingsState = proxyWithStorage<TradingSettings>({
  instance: userStore,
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
  userStore.set(TRADING_SETTINGS_KEY, JSON.stringify({ ...tradingSettingsState, ...change }));
  changeTradingSettings(change);
};
