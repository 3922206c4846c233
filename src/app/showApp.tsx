import { registerRootComponent } from 'expo';
import { when } from 'mobx';
import { LogBox } from 'react-native';
import { HomeScreen } from '#/features/home/screens/home/HomeScreen';
import type { KelvoConfigurationStart } from '#/network/regions/startKelvoConfiguration';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { getRootStore } from '#/root/getRootStore';
import { App } from './App';
import { opensOnHome } from './firstScreen';
import type { RootStore } from './RootStore';

/** Its prices travel while the screen is drawn. */
const loadHomePricesAhead = async (rootStore: RootStore): Promise<void> => {
  const { foregroundStore } = rootStore;
  const { subscribeWatchlistAhead } = await loadPersistently(
    () => import('#/features/home/logic/subscribeWatchlistAhead'),
  );
  if (foregroundStore.isRetired) return;
  foregroundStore.websocketSymbolDataProvider.initializer.start();
  foregroundStore.marketDataStore.initializer.start();
  const stop = subscribeWatchlistAhead(foregroundStore);
  when(() => rootStore.foregroundStore !== foregroundStore, stop);
};

/** For whoever is signed in. The accounts are still being asked for. */
const loadHomeScreenAhead = (): void => {
  const rootStore = getRootStore();
  const { authStore, featureFlagsStore } = rootStore;
  when(
    () => authStore.isAuthorized,
    () => HomeScreen.preload(),
  );
  when(
    () => authStore.isAuthorized && rootStore.activeAccount !== undefined,
    () => {
      const hasWatchlists = featureFlagsStore.get('HOME_SCREEN_WATCHLIST_WIDGET_2026_04').payload;
      if (hasWatchlists) loadHomePricesAhead(rootStore);
    },
  );
};

export const showApp = (regionalStart: KelvoConfigurationStart): void => {
  LogBox.ignoreAllLogs();
  if (opensOnHome()) loadHomeScreenAhead();
  registerRootComponent(() => <App regionalStart={regionalStart} />);
};
