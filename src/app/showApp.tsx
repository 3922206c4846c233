import { registerRootComponent } from 'expo';
import { when } from 'mobx';
import { LogBox } from 'react-native';
import { HomeScreen } from '#/features/home/screens/home/HomeScreen';
import type { KelvoConfigurationStart } from '#/network/regions/startKelvoConfiguration';
import { getRootStore } from '#/root/getRootStore';
import { App } from './App';
import { opensOnHome } from './firstScreen';

/** For whoever is signed in: the screen travels while the accounts are still being asked for, and its prices meanwhile. */
const loadHomeAhead = (): void => {
  const rootStore = getRootStore();
  const { authStore, featureFlagsStore } = rootStore;
  when(
    () => authStore.isAuthorized,
    () => HomeScreen.preload(),
  );
  when(
    () => authStore.isAuthorized && rootStore.activeAccount !== undefined,
    async () => {
      if (!featureFlagsStore.get('HOME_SCREEN_WATCHLIST_WIDGET_2026_04').payload) return;
      const { foregroundStore } = rootStore;
      const { subscribeWatchlistAhead } = await import('#/features/home/logic/subscribeWatchlistAhead');
      if (foregroundStore.isRetired) return;
      foregroundStore.websocketSymbolDataProvider.initializer.start();
      foregroundStore.marketDataStore.initializer.start();
      subscribeWatchlistAhead(foregroundStore);
    },
  );
};

export const showApp = (regionalStart: KelvoConfigurationStart): void => {
  LogBox.ignoreAllLogs();
  if (opensOnHome()) loadHomeAhead();
  registerRootComponent(() => <App regionalStart={regionalStart} />);
};
