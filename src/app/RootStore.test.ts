import { when } from 'mobx';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { pointAppAt } from '../../test/pointAppAt';
import { RootStore } from './RootStore';

let sandbox: RunningSandbox;
let rootStore: RootStore;

beforeEach(async () => {
  sandbox = await startSandbox();
  pointAppAt(sandbox);
  rootStore = new RootStore();
  rootStore.initializer.start();
  await when(() => !rootStore.authStore.isLoading);
});

afterEach(async () => {
  rootStore.foregroundStore.initializer.clear();
  rootStore.networkStore.connectorWebSocketClient.disconnect();
  await sandbox.close();
});

it('brings a live price from the broker to whoever observes it, and subscribes nothing else', async () => {
  const { foregroundStore } = rootStore;
  await foregroundStore.initializer.start();
  const symbol = foregroundStore.marketDataStore.get('US500.247');
  await when(() => symbol.formattedBid !== undefined && symbol.dailyChange !== null, { timeout: 5000 });
  expect(symbol.formattedBid).toMatch(/^\d,\d{3}\.\d$/);
  expect(foregroundStore.marketDataStore.watchedSymbols).toEqual(['US500.247']);
});

it('another connector means new stores for the account; the same one again does not', async () => {
  const { configStore, foregroundStore } = rootStore;
  // They start with the screens.
  expect(foregroundStore.marketDataStore.initializer.isInited).toBe(false);
  await foregroundStore.initializer.start();
  configStore.setConnectorAddress({ BFF_API_ADDRESS: 'http://localhost:1' });
  expect(rootStore.foregroundStore).toBe(foregroundStore);
  configStore.setConnectorAddress({ ANONYMOUS_ORVO_CONNECTOR_ADDRESS: `${sandbox.address}/connector?other` });
  expect(rootStore.foregroundStore).not.toBe(foregroundStore);
  expect(foregroundStore.initializer.isInited).toBe(false);
  expect(rootStore.foregroundStore.networkStore).toBe(foregroundStore.networkStore);
});
