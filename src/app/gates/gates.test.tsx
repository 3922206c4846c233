import { act, cleanup, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { setLogTarget } from '#/logging/logger';
import { Text } from '#/platform/text/Text';
import { setRootStore } from '#/root/getRootStore';
import { awaitFirstLists } from '../firstLists';
import { ForegroundComponent } from './ForegroundComponent';
import { LoadingSplashScreen } from './LoadingSplashScreen';

const log = vi.fn();
beforeEach(() => {
  log.mockClear();
  setLogTarget(log);
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const change = (action: () => void) => act(() => runInAction(action));

it('the splash waits for region, navigation, connector and, for three seconds, the flags', () => {
  vi.useFakeTimers();
  const stores = observable({
    appLaunchStore: { showLoadingScreen: false },
    authStore: { isLoading: true },
    connectorUrlManagerStore: { connectorDetails: undefined as { wsUrl: string } | undefined },
    featureFlagsStore: { ready: false },
    localeStore: { isReady: true },
    metricsStore: { reportAction: vi.fn() },
    navigationStore: { isInitialized: false },
  });
  setRootStore({ foregroundStore: stores } as unknown as RootStore);
  const draw = (isRegionConfigLoaded: boolean) => (
    <LoadingSplashScreen isRegionConfigLoaded={isRegionConfigLoaded}>
      <Text>Prices</Text>
    </LoadingSplashScreen>
  );
  const isCovered = () => screen.queryByTestId('logo-loader-view') !== null;

  const { rerender } = render(draw(false));
  expect(screen.queryByText('Prices')).toBeNull();
  rerender(draw(true));
  // The flags say which screens there are.
  expect(screen.queryByText('Prices')).toBeNull();

  change(() => {
    stores.authStore.isLoading = false;
    stores.navigationStore.isInitialized = true;
    stores.connectorUrlManagerStore.connectorDetails = { wsUrl: 'ws://localhost' };
  });
  expect(isCovered()).toBe(true);
  act(() => vi.advanceTimersByTime(2999));
  expect(isCovered()).toBe(true);
  act(() => vi.advanceTimersByTime(1));
  expect(screen.queryByText('Prices')).not.toBeNull();
  expect(isCovered()).toBe(false);
  expect(log.mock.calls.filter(([level]) => level === 'warn')).toEqual([
    ['warn', '[LoadingSplashScreen] Feature flag readiness timed out', []],
  ]);

  change(() => {
    stores.connectorUrlManagerStore.connectorDetails = undefined;
  });
  expect(isCovered()).toBe(false);
});

const Screen = ({ onDraw }: { onDraw: () => void }) => {
  useEffect(onDraw, [onDraw]);
  return null;
};

it.each([
  ['with its lists', true],
  ['without them after a moment, once', false],
])('the first screen is drawn %s', (_, isInTime) => {
  vi.useFakeTimers();
  const stores = {
    appLaunchStore: { showLoadingScreen: false },
    authStore: { isLoading: false },
    connectorUrlManagerStore: { connectorDetails: { wsUrl: 'ws://localhost' } },
    featureFlagsStore: { ready: true },
    localeStore: { isReady: true },
    metricsStore: { reportAction: vi.fn() },
    navigationStore: { isInitialized: true },
  };
  setRootStore({ foregroundStore: stores } as unknown as RootStore);
  const lists = observable({ areIn: false });
  awaitFirstLists(() => lists.areIn);
  const onDraw = vi.fn();
  render(
    <LoadingSplashScreen isRegionConfigLoaded>
      <Screen onDraw={onDraw} />
    </LoadingSplashScreen>,
  );
  act(() => vi.advanceTimersByTime(399));
  expect(onDraw).not.toHaveBeenCalled();
  const bringLists = () => change(() => (lists.areIn = true));
  if (isInTime) bringLists();
  else act(() => vi.advanceTimersByTime(1));
  expect(onDraw).toHaveBeenCalledTimes(1);
  bringLists();
  change(() => (lists.areIn = false));
  expect(onDraw).toHaveBeenCalledTimes(1);
});

it("the stores of an account run while its connector is known, and end before the next account's begin", () => {
  const calls: string[] = [];
  const create = (account: string) => ({
    initializer: { start: () => calls.push(`start ${account}`), clear: () => calls.push(`clear ${account}`) },
  });
  const root = observable(
    {
      foregroundStore: create('A'),
      connectorUrlManagerStore: { connectorDetails: undefined as object | undefined },
    },
    {},
    { deep: false },
  );
  setRootStore(root as unknown as RootStore);
  const connectTo = (url: string | undefined) =>
    change(() => {
      root.connectorUrlManagerStore = { connectorDetails: url ? { url } : undefined };
    });

  const { unmount } = render(<ForegroundComponent />);
  expect(calls).toEqual([]);
  connectTo('http://localhost');
  connectTo('http://localhost/moved');
  change(() => {
    root.foregroundStore = create('B');
  });
  connectTo(undefined);
  connectTo('http://localhost');
  unmount();
  expect(calls).toEqual(['start A', 'clear A', 'start B', 'clear B', 'start B', 'clear B']);
});
