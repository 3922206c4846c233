import { LogBox } from 'react-native';
import { createConsoleTarget } from '#/features/diagnostics/stores/createConsoleTarget';
import { askToOpenWindow } from '#/features/overlays/logic/askToOpenWindow';
import { logger, setLogTarget } from '#/logging/logger';
import { env } from '#/network/config/env';
import {
  type KelvoConfigurationStart,
  startKelvoConfiguration,
} from '#/network/regions/startKelvoConfiguration';
import { reachability } from '#/platform/connection/reachability';
import { splashScreen } from '#/platform/lifecycle/splashScreen';
import { blockedWindow } from '#/platform/web-pages/blockedWindow';
import { getRootStore, registerRootStoreFactory } from '#/root/getRootStore';
import { RootStore } from './RootStore';

const startStores = (): KelvoConfigurationStart => {
  const rootStore = getRootStore();
  const regionalStart = startKelvoConfiguration(rootStore);
  rootStore.initializer.start();
  // The first screen waits for the catalogue, so it is asked for before anything is drawn.
  rootStore.foregroundStore.symbolTreeStore.initializer.start();
  rootStore.foregroundStore.symbolListStore.initializer.start();
  return regionalStart;
};

/** What must be in force before anything is drawn. The stores are under way when this returns. */
export const startUp = (): KelvoConfigurationStart => {
  splashScreen.keep();
  setLogTarget(createConsoleTarget(env.MINIMUM_LOG_LEVEL));
  LogBox.ignoreAllLogs();
  registerRootStoreFactory(() => new RootStore());
  reachability.configure(env.REACHABILITY_URL);
  blockedWindow.askForTap = askToOpenWindow;
  try {
    return startStores();
  } catch (error) {
    logger.error('[startUp] The stores cannot be built', error);
    // The first view asks for the stores, and then the error boundary takes over. A second attempt might succeed,
    // but nobody would start those stores, and the splash would stay for ever.
    registerRootStoreFactory(() => {
      throw error;
    });
    return { isLoaded: true };
  }
};
