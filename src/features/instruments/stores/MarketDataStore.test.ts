import { autorun } from 'mobx';
import { expect, it, vi } from 'vitest';
import { numericalFormatter } from '../logic/numericalFormatter';
import { MarketDataStore } from './MarketDataStore';

const create = () => {
  const symbolDataProvider = { add: vi.fn(), delete: vi.fn(), setSubscription: vi.fn(), watchedSymbols: [] };
  const store = new MarketDataStore({
    symbolDataProvider,
    symbolListStore: { get: () => undefined, isMarketClosed: () => false },
    featureFlagsStore: { get: () => ({ payload: 500 }) },
    numericFormatterStore: { formatNumber: numericalFormatter },
  });
  return { store, symbolDataProvider };
};

const time = '2026-01-05T12:00:00.000Z';

it('shows a batch as one change, in which the later price of an instrument stands', () => {
  const { store } = create();
  const seen: unknown[] = [];
  const stop = autorun(() => {
    const [euro, yen] = [store.get('EURUSD'), store.get('USDJPY')];
    seen.push([euro.formattedBid, euro.formattedAsk, yen.formattedBid, store.hasMarketData('GBPUSD')]);
  });
  store.onSymbolData({
    event: [
      { symbol: 'EURUSD', time, bid: 1.1, ask: 1.2 },
      { symbol: 'GBPUSD', time, bid: 1.3 },
      { symbol: 'USDJPY', time, bid: 150 },
      { symbol: 'EURUSD', time, bid: 1.15 },
    ],
  });
  stop();
  expect(seen).toEqual([
    [undefined, undefined, undefined, false],
    ['1.15', undefined, '150.00', true],
  ]);
});

it.each(['formattedBid', 'delayedFormattedBid', 'isDataFresh'] as const)(
  'subscribes an instrument for as long as somebody observes its %s',
  (field) => {
    const { store, symbolDataProvider } = create();
    store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.1 }] });
    store.get('EURUSD')[field];
    expect(symbolDataProvider.add).not.toHaveBeenCalled();

    const observers = [1, 2].map(() => autorun(() => store.get('EURUSD')[field]));
    store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.2 }] });
    observers[0]?.();
    expect([symbolDataProvider.add.mock.calls, symbolDataProvider.delete.mock.calls]).toEqual([
      [['EURUSD']],
      [],
    ]);
    observers[1]?.();
    expect(symbolDataProvider.delete.mock.calls).toEqual([['EURUSD']]);
  },
);
