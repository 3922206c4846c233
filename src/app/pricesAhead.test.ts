import { when } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { getRootStore, setRootStore } from '#/root/getRootStore';
import { desk, signIn, startStores, withSandbox } from '../../test/startStores';
import { areFirstListsIn } from './firstLists';
import { showApp } from './showApp';
import { startUp } from './startUp';

const first = vi.hoisted(() => ({ screen: 'Home' }));
vi.mock('./firstScreen', () => ({
  opensOnDiscover: () => first.screen === 'Discover',
  opensOnHome: () => first.screen === 'Home',
}));
// Nothing is drawn.
vi.mock('expo', () => ({ registerRootComponent: () => {} }));
vi.mock('react-native', () => ({ LogBox: { ignoreAllLogs: () => {} } }));
vi.mock('./App', () => ({ App: () => null }));
vi.mock('#/features/home/screens/home/HomeScreen', () => ({ HomeScreen: { preload: () => {} } }));
vi.mock('#/features/diagnostics/stores/createConsoleTarget', () => ({ createConsoleTarget: () => () => {} }));

withSandbox();

const open = (screen: string) => {
  first.screen = screen;
  setRootStore(undefined as never);
  showApp(startUp());
  const app = getRootStore();
  onTestFinished(() => {
    app.initializer.clear();
    app.foregroundStore.retire();
    app.networkStore.connectorWebSocketClient.disconnect();
  });
  return app;
};

const switchAccount = (app: ReturnType<typeof open>) => {
  const { foregroundStore } = app;
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  expect(app.foregroundStore).not.toBe(foregroundStore);
};

it("a guest's first lists and their prices come before anything is drawn", async () => {
  await desk.disturbCalls({ SYMBOL_LIST: { lateMs: 500 } });
  const app = open('Discover');
  expect(areFirstListsIn()).toBe(false);
  await when(areFirstListsIn, { timeout: 5000 });
  const { marketDataStore, symbolListStore } = app.foregroundStore;
  expect([marketDataStore.hasData, symbolListStore.isEmpty]).toEqual([true, false]);
});

it("a client who begins on Discover does not wait for a guest's lists", async () => {
  await signIn(await startStores());
  open('Discover');
  expect(areFirstListsIn()).toBe(false);
  await when(areFirstListsIn, { timeout: 5000 });
});

it("the prices of Home's watchlist come before anything is drawn, and end with their account", async () => {
  await signIn(await startStores());
  const app = open('Home');
  const { marketDataStore, websocketSymbolDataProvider } = app.foregroundStore;
  const add = vi.spyOn(websocketSymbolDataProvider, 'addAhead');
  await when(() => marketDataStore.hasData, { timeout: 5000 });
  expect(marketDataStore.watchedSymbols).toContain('EURUSD');
  const remove = vi.spyOn(websocketSymbolDataProvider, 'delete');
  switchAccount(app);
  expect(remove.mock.calls.flat()).toEqual(add.mock.lastCall![0]);
});

it('an account that is left while that code travels is asked for no prices', async () => {
  await signIn(await startStores());
  const app = open('Home');
  const { foregroundStore } = app;
  await when(() => app.authStore.isAuthorized && app.activeAccount !== undefined);
  switchAccount(app);
  await import('#/features/home/logic/subscribeWatchlistAhead');
  await new Promise((resolve) => setTimeout(resolve));
  expect(foregroundStore.websocketSymbolDataProvider.initializer.isInited).toBe(false);
});
