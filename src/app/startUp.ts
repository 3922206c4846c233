import { when } from 'mobx';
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
import { awaitFirstLists } from './firstLists';
import { opensOnDiscover, opensOnHome } from './firstScreen';
import { RootStore } from './RootStore';

/** For a guest whose first screen is Discover: what it shows is asked for while the screens are still on their way. */
const loadDiscoverAhead = (rootStore: RootStore): void => {
  const { authStore, featureFlagsStore } = rootStore;
  when(
    () => featureFlagsStore.ready && !authStore.isLoading,
    () => {
      if (authStore.isAuthorized) return;
      const { discoveryStore, marketDataStore, websocketSymbolDataProvider } = rootStore.foregroundStore;
      websocketSymbolDataProvider.initializer.start();
      marketDataStore.initializer.start();
      discoveryStore.sectionsInitializer.start();
    },
  );
  awaitFirstLists(() => {
    const { discoveryStore, marketDataStore, symbolListStore } = rootStore.foregroundStore;
    const { getRequestState } = discoveryStore.trendingViewModel.chartsPreviewViewModel;
    return (
      authStore.isAuthorized ||
      (!symbolListStore.isEmpty && marketDataStore.hasData && getRequestState !== 'loading')
    );
  });
};

/** Loads for the watchlist on Home, once there is an account and the screen will show one. */
export const loadForHomeWatchlist = (load: (rootStore: RootStore) => void): void => {
  const rootStore = getRootStore();
  const { authStore, featureFlagsStore } = rootStore;
  when(
    () => authStore.isAuthorized && rootStore.activeAccount !== undefined,
    () => {
      if (featureFlagsStore.get('HOME_SCREEN_WATCHLIST_WIDGET_2026_04').payload) load(rootStore);
    },
  );
};

const startStores = (): KelvoConfigurationStart => {
  const rootStore = getRootStore();
  const regionalStart = startKelvoConfiguration(rootStore);
  rootStore.initializer.start();
  // The first screen waits for the catalogue, so it is asked for before anything is drawn.
  rootStore.foregroundStore.symbolTreeStore.initializer.start();
  rootStore.foregroundStore.symbolListStore.initializer.start();
  if (opensOnDiscover()) loadDiscoverAhead(rootStore);
  if (opensOnHome())
    loadForHomeWatchlist(({ foregroundStore }) => foregroundStore.watchlistStore.loadAhead());
  return regionalStart;
};

/** What must be in force before anything is drawn. The stores are under way when this returns. */
export const startUp = (): KelvoConfigurationStart => {
  splashScreen.keep();
  setLogTarget(createConsoleTarget(env.MINIMUM_LOG_LEVEL));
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
