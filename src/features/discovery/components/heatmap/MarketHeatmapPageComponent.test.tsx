/*
 * Runs the heatmap page against a real MarketDataStore over a fake data provider, which keeps the
 * current subscriptions in a shared set. Ticks go straight into the store, the clock is a fake
 * one, and text and colour are read from the rendered tiles. The single test is one story whose
 * steps build on each other: no price, first prices, out of sight, and back again.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { InSight } from '#/platform/scrolling/inSight';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { createFakeSymbolDataProvider } from '../../../../../test/doubles/createFakeSymbolDataProvider';
import { MarketHeatmapPageComponent } from './MarketHeatmapPageComponent';

const subscribed = new Set<string>();
const marketDataStore = new MarketDataStore({
  symbolDataProvider: createFakeSymbolDataProvider(subscribed),
  symbolListStore: {
    get: (name) => createFakeSymbol({ name, digits: 2, closePrice: 100 }),
    // With a last close of 100, a bid of 102 is a change of +2.00% and one of 98 is -2.00%.
    getLastClose: () => 100,
    isMarketClosed: (name) => name === 'CLOSED',
  },
  featureFlagsStore: { get: () => undefined },
  numericFormatterStore: { formatNumber: numericalFormatter },
});
// The tiles find the store through useStores, so this has to be registered before anything is
// rendered.
registerRootStoreFactory(() => ({ foregroundStore: { marketDataStore } }) as unknown as RootStore);

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const tiles = ['GOLD', 'CLOSED'].map((symbol) => ({ symbol, start: 0, top: 0, width: 100, height: 64 }));

const draw = (isInSight: boolean) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <InSight value={isInSight}>
      <MarketHeatmapPageComponent tiles={tiles} height={64} onTilePress={() => {}} />
    </InSight>
  </SafeAreaInsetsContext>
);

const tick = (symbol: string, bid: number) =>
  act(() =>
    marketDataStore.onSymbolData({
      event: [{ symbol, bid, ask: bid, time: new Date().toISOString() }],
    }),
  );

const wait = (seconds: number) => act(() => vi.advanceTimersByTime(seconds * 1000));

const read = (symbol: string) => {
  const text = screen.getByText(symbol);
  return {
    text: text.parentElement!.textContent,
    color: getComputedStyle(text.parentElement!).backgroundColor,
  };
};

it('shows only changes that it knows, and follows prices only while it can be seen', () => {
  const { rerender } = render(draw(true));
  expect([...subscribed].sort()).toEqual(['CLOSED', 'GOLD']);
  const unknown = read('GOLD');
  expect(unknown.text).toBe('GOLD--%');

  tick('GOLD', 102);
  tick('CLOSED', 102);
  const risen = read('GOLD');
  expect(risen.text).toBe('GOLD+2.00%');
  expect(read('CLOSED').text).toBe('CLOSED+2.00%');
  screen.getByRole('link', { name: /^Market closed\s*CLOSED/ });
  // CLOSED has risen as much as GOLD, so it is the closed market that sets their colours apart.
  expect(new Set([unknown.color, risen.color, read('CLOSED').color]).size).toBe(3);

  rerender(draw(false));
  wait(60);
  expect(subscribed.size).toBe(0);
  // The store gets this price without a subscription, yet the tile out of sight keeps its last
  // look.
  tick('GOLD', 98);
  expect(read('GOLD')).toEqual(risen);

  // What is known stays until the next price has had time to come.
  rerender(draw(true));
  // Two seconds are within the three that a page waits for prices, so the last change still
  // stands.
  wait(2);
  expect(read('GOLD').text).toBe('GOLD-2.00%');
  wait(10);
  // After twelve seconds GOLD has had no new price and goes back to unknown. CLOSED keeps its
  // change, as a closed market is not a stale one.
  expect(read('GOLD')).toEqual(unknown);
  expect(read('CLOSED').text).toBe('CLOSED+2.00%');
});
