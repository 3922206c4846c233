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
import { loadForHomeWatchlist } from './startUp';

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
  when(
    () => getRootStore().authStore.isAuthorized,
    () => HomeScreen.preload(),
  );
  loadForHomeWatchlist(loadHomePricesAhead);
};

export const showApp = (regionalStart: KelvoConfigurationStart): void => {
  LogBox.ignoreAllLogs();
  if (opensOnHome()) loadHomeScreenAhead();
  registerRootComponent(() => <App regionalStart={regionalStart} />);
};
