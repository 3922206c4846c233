/*
 * Draws the row over a real `MarketDataStore` with a fake provider, and checks what it shows, when
 * it is subscribed and what a tap sets off. `show` makes a new price store, navigation object and
 * row for each test, and returns handles to push a price, tap or move focus. The root store and
 * its three spies are shared, so the spies are cleared before each test.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentProps } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { Text } from '#/platform/text/Text';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { createFakeSymbolDataProvider } from '../../../../test/doubles/createFakeSymbolDataProvider';
import { numericalFormatter } from '../logic/numericalFormatter';
import { MarketDataStore } from '../stores/MarketDataStore';
import { SymbolRowComponent } from './SymbolRowComponent';

/**
 * With a close of 400, a bid of 404 is a change of +4.00 or +1.00%.
 */
const gold = createFakeSymbol({ name: 'XAUUSD', description: 'Gold', digits: 2, closePrice: 400 });
const symbolListStore = {
  // Knows gold alone; any other name gives undefined, which the test with `NOBODY` relies on.
  get: (name: string) => (name === gold.name ? gold : undefined),
  getLastClose: (name: string) => symbolListStore.get(name)?.closePrice,
  isMarketClosed: () => false,
};
const [track, addRecentlyViewedSymbol, navigate] = [vi.fn(), vi.fn(), vi.fn()];
const foregroundStore = {
  symbolListStore,
  analyticsStore: { track },
  recentlyViewedSymbolsStore: { addRecentlyViewedSymbol },
  mobileSymbolTreeStore: { findCategoryBySymbol: () => 'Commodities' },
};
registerRootStoreFactory(() => ({ foregroundStore }) as unknown as RootStore);

const show = ({
  name = gold.name,
  ...props
}: Partial<ComponentProps<typeof SymbolRowComponent>> & { name?: string } = {}) => {
  // Handed to the fake provider, so that the tests can read from it which names are subscribed.
  const subscribed = new Set<string>();
  const prices = new MarketDataStore({
    symbolDataProvider: createFakeSymbolDataProvider(subscribed),
    symbolListStore,
    featureFlagsStore: { get: () => undefined },
    numericFormatterStore: { formatNumber: numericalFormatter },
  });
  let isFocused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    navigate,
    isFocused: () => isFocused,
    // The event name is ignored, so every listener runs on each change of focus, and `isFocused`
    // tells which way it went.
    addListener: (_: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  const { container } = render(
    <NavigationContext value={navigation as never}>
      <SymbolRowComponent
        store={() => prices.get(name)}
        location="Discover"
        screenId="Discover - Search"
        entryType="discover"
        PricesPlaceholderComponent={<Text>waiting</Text>}
        {...props}
      />
    </NavigationContext>,
  );
  return {
    subscribed,
    read: () => container.textContent,
    // Finds the row by its placeholder, so it works only until the first price or the end of the
    // wait.
    tap: () => fireEvent.click(screen.getByText('waiting')),
    tick: (bid: number) =>
      act(() => prices.onSymbolData({ event: [{ symbol: name, time: '', bid, ask: bid + 1 }] })),
    setFocused: (value: boolean) =>
      act(() => {
        // Set before the listeners run, so that one asking `isFocused` gets the new answer.
        isFocused = value;
        // Goes through a copy, because a listener may be added or removed while the others are
        // being called.
        for (const listener of [...listeners]) listener();
      }),
  };
};

beforeEach(() => {
  // In place before the row is drawn, so that a wait started by the row runs on the fake clock.
  vi.useFakeTimers();
  vi.clearAllMocks();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

it('stops waiting for a price that does not come, and shows it when it does', () => {
  const row = show();
  expect(row.read()).toBe('waiting');
  act(() => vi.advanceTimersByTime(3000));
  // The wait is over without a price: dashes stand for bid and ask after the name, and one more
  // for the change after the description.
  expect(row.read()).toBe('XAUUSD--Gold-');
  row.tick(404);
  expect(row.read()).toBe('XAUUSD404.00405.00Gold+1.00%+4.00');
});

it('a change with a minus sign has the colour of a loss, also beside 0.00%', () => {
  const row = show();
  const readColors = (...texts: string[]) =>
    texts.map((text) => getComputedStyle(screen.getByText(text)).color);
  row.tick(396);
  const [loss] = readColors('-4.00');
  // The change is -0.01, but as a percentage -0.0025, which reads 0.00%. Both texts must still
  // have the colour seen at 396.
  row.tick(399.99);
  expect(readColors('0.00%', '-0.01')).toEqual([loss, loss]);
});

it('keeps its last prices, and no subscription, while its screen is covered', () => {
  const row = show();
  row.tick(404);
  row.setFocused(false);
  row.tick(408);
  // The names in the set are spread in after the text, so an array of one entry also proves that
  // nothing is subscribed.
  expect([row.read(), ...row.subscribed]).toEqual([expect.stringContaining('404.00')]);
  row.setFocused(true);
  // No tick came after the return: the row catches up with 408, and its name is in the set again.
  expect([row.read(), ...row.subscribed]).toEqual([expect.stringContaining('408.00'), 'XAUUSD']);
});

it('opens the chart of its instrument, remembers it and reports the tap', () => {
  // No price has come yet, so this also shows that a waiting row can be tapped.
  show({ isAiPowered: true }).tap();
  const context = { location: 'Discover', journey: 'Discover - Instrument screen' };
  expect(addRecentlyViewedSymbol.mock.calls).toEqual([[gold]]);
  expect(track.mock.calls).toEqual([
    [
      'Instrument Clicked',
      {
        ...context,
        instrument_name: 'XAUUSD',
        type: 'Click',
        symbol_types: gold.type,
        screen_id: 'Discover - Search',
        is_ai_powered: true,
      },
    ],
  ]);
  // The route gets the same `location` and `journey` as the report. `toMatchObject` lets further
  // parameters pass unnoticed.
  const params = { ...context, symbolId: 'XAUUSD', entryType: 'discover', symbolCategory: 'Commodities' };
  expect(navigate.mock.calls).toMatchObject([
    ['InstrumentStack', { screen: 'InstrumentTabs', params: { screen: 'Chart', params } }],
  ]);
});

it('a tap does nothing for an instrument that the account does not know', () => {
  // The row is still drawn, but `symbolListStore` has no such symbol, so the tap is neither
  // remembered, reported nor followed.
  show({ name: 'NOBODY' }).tap();
  expect([addRecentlyViewedSymbol, track, navigate].flatMap(({ mock }) => mock.calls)).toEqual([]);
});

it('takes taps only once its list stands still', () => {
  const isScrolling = observable.box(true);
  // Passed as a function, so the box is read inside an observer below, and setting it to false is
  // enough to switch the taps on.
  const row = show({ isLoading: () => isScrolling.get() });
  row.tap();
  expect(navigate).not.toHaveBeenCalled();
  act(() => runInAction(() => isScrolling.set(false)));
  row.tap();
  expect(navigate).toHaveBeenCalledOnce();
});
