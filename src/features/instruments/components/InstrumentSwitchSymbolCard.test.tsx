/*
 * Draws the card over a real `MarketDataStore` and reads back its price, its change and the colour
 * of that change. Prices enter through `onSymbolData`, as ticks would, and reach the card through
 * the root store registered here. That store is shared by all the tests, so prices outlast the
 * test that pushed them.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { InSight } from '#/platform/scrolling/inSight';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { createFakeSymbolDataProvider } from '../../../../test/doubles/createFakeSymbolDataProvider';
import { numericalFormatter } from '../logic/numericalFormatter';
import { MarketDataStore } from '../stores/MarketDataStore';
import { InstrumentSwitchSymbolCard } from './InstrumentSwitchSymbolCard';

/**
 * A close of 1.25 gives round percentages: 1.375 lies 10% above it and 1 lies 20% below.
 */
const listed = createFakeSymbol({ name: 'EURUSD', digits: 5, closePrice: 1.25 });
/**
 * Without `closePrice`, `getLastClose` gives undefined and there is nothing to reckon a change
 * from.
 */
const withoutClose = createFakeSymbol({ name: 'NEW', digits: 2 });
const symbolListStore = {
  get: (name: string) => [listed, withoutClose].find((symbol) => symbol.name === name),
  getLastClose: (name: string) => symbolListStore.get(name)?.closePrice,
  isMarketClosed: () => false,
};
const numericFormatterStore = { formatNumber: numericalFormatter };
const marketDataStore = new MarketDataStore({
  symbolDataProvider: createFakeSymbolDataProvider(),
  symbolListStore,
  featureFlagsStore: { get: () => undefined },
  numericFormatterStore,
});
const foregroundStore = { marketDataStore, numericFormatterStore, symbolListStore };
registerRootStoreFactory(() => ({ foregroundStore }) as unknown as RootStore);

const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

const GREEN = 'rgba(0, 133, 0, 1.00)';
const RED = 'rgba(214, 49, 59, 1.00)';
const PLAIN = 'rgba(3, 20, 46, 1.00)';

/**
 * The `-3` is the `index` that each test gives its card, so another index there would make these
 * lookups throw.
 */
const readFigures = () => {
  const [price, change] = ['price', 'priceChangePercentage'].map((id) =>
    screen.getByTestId(`instrumentScreen.header.expanded.cards.item.${id}-3`),
  );
  return [price!.textContent, change!.textContent, getComputedStyle(change!).color];
};

afterEach(cleanup);

it('follows the live price, and colours a change that can be seen', () => {
  render(<InstrumentSwitchSymbolCard symbol={listed} index={3} onItemPressed={() => {}} />, { wrapper });
  // Holds only while no EURUSD price has been pushed, so this test has to come before others that
  // push one.
  expect(readFigures()).toEqual(['-', '', PLAIN]);
  // The last bid is the edge case: (1.24999 - 1.25) / 1.25 is -0.0008%, which is shown as 0.00%.
  // With no digit from 1 to 9 in that text, the card leaves it plain although the price did fall.
  const figures = [1.375, 1, 1.25, 1.24999].map((bid) => {
    const time = new Date().toISOString();
    // `act` lets the observer draw again before the figures are read.
    act(() => marketDataStore.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid, ask: bid }] }));
    return readFigures();
  });
  expect(figures).toEqual([
    ['1.37500', '10.00%', GREEN],
    ['1.00000', '-20.00%', RED],
    ['1.25000', '0.00%', PLAIN],
    ['1.24999', '0.00%', PLAIN],
  ]);
});

it('has no change without a previous close, and leads to its instrument', () => {
  const open = vi.fn();
  const event = [{ symbol: 'NEW', time: new Date().toISOString(), bid: 20, ask: 21 }];
  // Pushed before the card is drawn, so the very first drawing has a price, with the two decimals
  // of `digits`.
  marketDataStore.onSymbolData({ event });
  render(<InstrumentSwitchSymbolCard symbol={withoutClose} index={3} onItemPressed={open} />, { wrapper });
  expect(readFigures()).toEqual(['20.00', '', PLAIN]);
  fireEvent.click(screen.getByText('NEW'));
  // The handler gets the symbol object that was passed in, not just its name.
  expect(open.mock.calls).toEqual([[withoutClose]]);
});

it('keeps its last price out of sight, and follows none', () => {
  const draw = (isInSight: boolean) => (
    <InSight value={isInSight}>
      <InstrumentSwitchSymbolCard symbol={listed} index={3} onItemPressed={() => {}} />
    </InSight>
  );
  const { rerender } = render(draw(true), { wrapper });
  const push = (bid: number) =>
    act(() => marketDataStore.onSymbolData({ event: [{ symbol: 'EURUSD', time: '', bid, ask: bid }] }));
  push(1.5);
  rerender(draw(false));
  push(2);
  // The tick to 2 came while the card was out of sight, so 1.5 still stands.
  expect(readFigures()[0]).toBe('1.50000');
  rerender(draw(true));
  // No new tick is pushed here: back in sight, the card picks up the price that arrived meanwhile.
  expect(readFigures()[0]).toBe('2.00000');
});
