import { registerRootComponent } from 'expo';
import { when } from 'mobx';
import { LogBox } from 'react-native';
import { HomeScreen } from '#/features/home/screens/home/HomeScreen';
import type { KelvoConfigurationStart } from '#/network/regions/startKelvoConfiguration';
import { getRootStore } from '#/root/getRootStore';
import { App } from './App';
import { opensOnHome } from './firstScreen';

/** The screen of whoever is signed in travels while the accounts are still being asked for. */
const loadHomeAhead = (): void => {
  const { authStore } = getRootStore();
  when(
    () => authStore.isAuthorized,
    () => HomeScreen.preload(),
  );
};

export const showApp = (regionalStart: KelvoConfigurationStart): void => {
  LogBox.ignoreAllLogs();
  if (opensOnHome()) loadHomeAhead();
  registerRootComponent(() => <App regionalStart={regionalStart} />);
};
