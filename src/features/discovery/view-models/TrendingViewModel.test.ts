/*
 * Takes one TrendingViewModel through six choices against a mocked service, and compares what each
 * request asked for. The choices build on each other, since the filters stay as the previous one
 * left them.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { PersistTTLStore } from '#/state/PersistTTLStore';
import { type TrendingDependencies, TrendingViewModel } from './TrendingViewModel';

it('each choice asks once, by a period that goes with its ranking', async () => {
  const fetchTrending = vi.fn<TrendingDependencies['trendingService']['fetchTrending']>(async () => ({
    // The second one is not among the account's.
    symbols: [{ takerSymbolName: 'A' }, { takerSymbolName: 'GONE' }],
    mlInstanceId: { uuids: [] },
  }));
  const stores = {
    analyticsStore: { track: vi.fn() },
    chartsPreviewStore: { onNewSymbolsRequest: async () => {} },
    symbolTreeStore: {
      initializer: { isInited: true },
      isEmpty: false,
      availableSymbols: new Set(['A', 'B']),
    },
    trendingService: { fetchTrending },
  } as unknown as TrendingDependencies;
  // The storage behind the cache has nothing to give back, so no list comes from an earlier run.
  const model = new TrendingViewModel(stores, {
    persistStore: new PersistTTLStore({
      storage: { tag: '', getSync: () => undefined, setSync: () => {} },
      ttl: 1000,
    }),
  });
  const { initializer } = model.chartsPreviewViewModel;
  // Registered before the start, so that the model is stopped even if an expectation fails.
  onTestFinished(initializer.clear);
  await initializer.start();

  // Functions, so that a choice is made when the loop reaches it. 'volume_change' turns 6_hours
  // into from_market_open, and 'deals' after it goes to 30_minutes.
  const choices = [
    () => model.onSelectTimeFilter('6_hours'),
    () => model.onSelectTrendingFilter('traders'),
    () => model.onSelectTrendingFilter('volume_change'),
    () => model.onSelectTrendingFilter('deals'),
    () => model.onSelectMarketType('Equity'),
    // The one that is set reads its list again.
    () => model.onSelectTimeFilter('30_minutes'),
  ];
  for (const choose of choices) {
    choose();
    // Each reply leads to the same A, so it is the number and the arguments of the calls that tell
    // the choices apart.
    await vi.waitFor(() => expect(model.chartsPreviewViewModel.visibleSymbols).toEqual(['A']));
  }
  // Seven in all: the first load and one for each of the six choices, including the last, which
  // changes no filter.
  await vi.waitFor(() => expect(fetchTrending).toHaveBeenCalledTimes(1 + choices.length));
  expect(
    fetchTrending.mock.calls.map(([{ rankBy, period, symbolTypes }]) => `${rankBy} ${period} ${symbolTypes}`),
  ).toEqual([
    'volume 24_hours All',
    'volume 6_hours All',
    'traders 6_hours All',
    'volume_change from_market_open All',
    'deals 30_minutes All',
    'deals 30_minutes Equity',
    'deals 30_minutes Equity',
  ]);
});
