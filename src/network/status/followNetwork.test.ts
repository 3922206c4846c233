import { observe } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { changeReachability } from '#/platform/connection/reachability.node';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { followNetwork } from './followNetwork';
import { NetworkInfoStore } from './NetworkInfoStore';
import { networkActions, networkState, setMockNetworkErrorReader } from './networkState';

const [online, offline] = [true, false].map((is) => ({ isConnected: is, isInternetReachable: is }));
let stop = () => {};

beforeEach(async () => {
  vi.useFakeTimers();
  changeReachability(online!);
  stop = followNetwork();
  await vi.advanceTimersByTimeAsync(0);
});

afterEach(() => {
  stop();
  setMockNetworkErrorReader(() => false);
  networkActions.setNetworkStatus(true);
  vi.useRealTimers();
});

it('knows the network while the app is seen, and looks again when it comes back', async () => {
  const store = new NetworkInfoStore({
    isNetworkConnected: () => networkState.isNetworkConnected,
    subscribe: (listener) => observe(networkState, listener),
  });
  await store.initializer.start();

  changeReachability({ isConnected: true, isInternetReachable: null });
  expect(store.isNetworkReachable).toBe(true);
  changeReachability({ isConnected: true, isInternetReachable: false });
  expect(store.isNetworkReachable).toBe(false);
  changeReachability(online!);
  expect(store.isNetworkReachable).toBe(true);

  changeAppState('background');
  changeReachability(offline!);
  expect(store.isNetworkReachable).toBe(true);
  changeAppState('active');
  await vi.advanceTimersByTimeAsync(0);
  expect(store.isNetworkReachable).toBe(false);
});

it('asks for the sheet once, and again half a minute after each time it is closed', () => {
  changeReachability(offline!);
  expect(networkState.shouldModalShow).toBe(true);

  networkActions.closeNetworkModal();
  changeReachability(offline!);
  vi.advanceTimersByTime(29_999);
  expect(networkState.shouldModalShow).toBe(false);
  vi.advanceTimersByTime(1);
  expect(networkState.shouldModalShow).toBe(true);

  networkActions.closeNetworkModal();
  changeReachability(online!);
  vi.advanceTimersByTime(30_000);
  expect(networkState.shouldModalShow).toBe(false);

  setMockNetworkErrorReader(() => true);
  networkActions.closeNetworkModal();
  vi.advanceTimersByTime(30_000);
  expect([networkActions.getNetworkStatus(), networkState.shouldModalShow]).toEqual([false, true]);
});
