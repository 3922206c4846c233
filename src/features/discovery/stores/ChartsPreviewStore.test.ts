/*
 * Runs the store against a fake connector and fake instruments, on fake timers, so that the
 * gathering time, the age of a chart and the retries pass without real waiting. Tests ask for
 * names, move the clock, and then compare what was asked of the connector with the charts that are
 * kept. Those that expect retries start the initializer first, since the store schedules none
 * before that.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DAYS_OF_WEEK } from '#/features/instruments/logic/tradingSessions';
import { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import {
  ProtoOrvoCandle,
  type ProtoOrvoCandlesReq,
  ProtoOrvoCandlesRes,
} from '#/protocol/generated/market-data';
import { ChartsPreviewStore } from './ChartsPreviewStore';

const candle = (symbol: string, minute: number, close: number) =>
  ProtoOrvoCandle.create({ symbol, close, time: new Date(minute * 60_000).toISOString() });

const CHART = [
  { date: 60_000, value: 1 },
  { date: 120_000, value: 2 },
];

/**
 * `symbol` and `list` are read again at each use, so a test that changes its own object after this
 * call changes what the store sees.
 */
const setUp = ({
  symbol = {},
  list = { isEmpty: false },
}: {
  symbol?: Partial<ProtoOrvoSymbol>;
  list?: { isEmpty: boolean };
} = {}) => {
  const getChartBars = vi.fn(async ({ symbols }: ProtoOrvoCandlesReq) =>
    ProtoOrvoCandlesRes.create({
      candle: symbols.flatMap((name) => [candle(name, 1, 1), candle(name, 2, 2)]),
    }),
  );
  const store = new ChartsPreviewStore({
    activeTradingAccountStore: { requestAccountId: 'ann' },
    networkStore: { connectorHttpClient: { getChartBars } },
    symbolListStore: {
      get: (name) => (name === 'Delisted' ? undefined : ProtoOrvoSymbol.create({ name, ...symbol })),
      getLastClose: () => symbol.closePrice,
      isMarketClosed: (name) => name === 'Closed',
      get isEmpty() {
        return list.isEmpty;
      },
      initializer: { isInited: true },
    },
  });
  const getAsked = () => getChartBars.mock.calls.map(([{ symbols }]) => symbols.join());
  // Moves past the 50 ms of gathering, then waits for the answer. With a request that stays open
  // it would hang, so such tests call the store directly.
  const ask = async (...request: Parameters<typeof store.onNewSymbolsRequest>) => {
    const end = store.onNewSymbolsRequest(...request);
    await vi.advanceTimersByTimeAsync(100);
    return end;
  };
  return { store, getChartBars, getAsked, ask, charts: store.chartsBySymbol };
};

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('asks once for what several lists show, and not again until a refresh', async () => {
  const { store, getAsked, ask, charts } = setUp();
  // Not awaited, so the next call falls into the same round. There Tesla is already under way, and
  // so is DAX by its second mention.
  store.onNewSymbolsRequest(['EURUSD', 'Tesla']);
  await ask(['Tesla', 'DAX', 'DAX']);
  expect(getAsked()).toEqual(['EURUSD,Tesla,DAX']);
  expect(charts.get('DAX')).toEqual(CHART);

  await ask(['DAX', 'Tesla']);
  expect(getAsked()).toHaveLength(1);
  await ask(['DAX'], { isRefresh: true });
  expect(getAsked()).toEqual(['EURUSD,Tesla,DAX', 'DAX']);
});

it('asks again for what comes back into a list with a chart of yesterday, and shows none until then', async () => {
  const { store, getChartBars, getAsked, ask, charts } = setUp();
  await ask(['EURUSD', 'Tesla']);
  await vi.advanceTimersByTimeAsync(20 * 3_600_000);
  // Twenty hours exceed the half hour that a chart lasts, so the old one is deleted as soon as
  // EURUSD is gathered. The open request holds the test at the moment before the answer.
  getChartBars.mockReturnValueOnce(new Promise(() => {}));
  store.onNewSymbolsRequest(['EURUSD']);
  await vi.advanceTimersByTimeAsync(100);
  expect(getAsked()).toEqual(['EURUSD,Tesla', 'EURUSD']);
  expect(charts.get('EURUSD')).toBeUndefined();
});

it('joins a request that is under way, also with a refresh', async () => {
  const { store, getChartBars, ask } = setUp();
  getChartBars.mockImplementationOnce(() => new Promise(() => {}));
  store.onNewSymbolsRequest(['EURUSD']);
  await vi.advanceTimersByTimeAsync(100);
  // Not awaited, since it shares the promise of the open request. Tesla begins a round of its own,
  // as the first has stopped gathering.
  store.onNewSymbolsRequest(['EURUSD'], { isRefresh: true });
  await ask(['Tesla']);
  expect(getChartBars).toHaveBeenCalledTimes(2);
});

it('makes points of the candles that have a price, in their order', async () => {
  const { getChartBars, ask, charts } = setUp();
  // NaN and 0 are not prices, and the candle of minute 1 comes last, so two candles must go and
  // the others be sorted to give CHART.
  const candles = [
    candle('EURUSD', 2, 2),
    candle('EURUSD', 3, Number.NaN),
    candle('EURUSD', 4, 0),
    candle('EURUSD', 1, 1),
  ];
  getChartBars.mockResolvedValueOnce(
    ProtoOrvoCandlesRes.create({ candle: [...candles, candle('Other', 1, 1)] }),
  );
  await ask(['EURUSD']);
  expect([...charts]).toEqual([['EURUSD', CHART]]);
});

it('begins the line of a day at the last close, from which its change is counted', async () => {
  // With a session that opens daily at midnight, a request spans no more than a day, which is one
  // condition for a chart of the running day.
  const tradingSessions = DAYS_OF_WEEK.map((day) => ({ event: 'SESSION_OPEN', time: `${day}, 00:00:00Z` }));
  const symbol = { tradingSessions, closePrice: 0.5 };
  const { store, getChartBars, ask } = setUp({ symbol });
  const readChart = (name: string) => store.getChart(name)?.map(({ value }) => value);
  await ask(['EURUSD', 'Closed']);
  // EURUSD begins at 0.5. Closed fails the other condition, an open market, and keeps its bare
  // candles. Tesla has not been asked for.
  expect([readChart('EURUSD'), readChart('Closed'), readChart('Tesla')]).toEqual([
    [0.5, 1, 2],
    [1, 2],
    undefined,
  ]);
  // It is not known before the instruments have been read.
  symbol.closePrice = 3;
  expect(readChart('EURUSD')).toEqual([3, 1, 2]);

  // In its first minute, a market has one candle.
  getChartBars.mockResolvedValueOnce(ProtoOrvoCandlesRes.create({ candle: [candle('Tesla', 1, 1)] }));
  await ask(['Tesla']);
  expect(readChart('Tesla')).toEqual([3, 1]);
});

it('asks once more for an instrument without candles, over more days, and then leaves it without a chart', async () => {
  const { getChartBars, getAsked, ask, charts } = setUp();
  // Both requests get this answer, but the candles of EURUSD are ignored in the second, which asks
  // for Tesla alone.
  getChartBars.mockResolvedValue(
    ProtoOrvoCandlesRes.create({ candle: [candle('EURUSD', 1, 1), candle('EURUSD', 2, 2)] }),
  );
  await ask(['EURUSD', 'Tesla']);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(getAsked()).toEqual(['EURUSD,Tesla', 'Tesla']);
  expect(Object.fromEntries(charts)).toEqual({ EURUSD: CHART, Tesla: [] });
});

it('keeps a chart over a failed refresh, and tries what has failed again until it is there', async () => {
  const { store, getChartBars, ask, charts } = setUp();
  await store.initializer.start();
  await ask(['EURUSD']);
  getChartBars.mockRejectedValueOnce(new Error('Offline'));
  // Both names fail here. EURUSD keeps its points, while Tesla stays without an entry, which means
  // unanswered and not chartless.
  await ask(['EURUSD', 'Tesla'], { isRefresh: true });
  expect(Object.fromEntries(charts)).toEqual({ EURUSD: CHART });

  await vi.advanceTimersByTimeAsync(60_000);
  expect(charts.get('Tesla')).toEqual(CHART);
  expect(getChartBars).toHaveBeenCalledTimes(3);
});

it('waits for the instruments, by whose hours it is known which day a chart is of', async () => {
  const list = { isEmpty: true };
  const { store, getChartBars, ask, charts } = setUp({ list });
  await store.initializer.start();
  await ask(['EURUSD']);
  expect([getChartBars.mock.calls.length, charts.size]).toEqual([0, 0]);
  // As `isInited` is true, the store did not wait for the list but marked EURUSD as failed. It is
  // the retry that finds the instruments.
  list.isEmpty = false;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(charts.get('EURUSD')).toEqual(CHART);
});

it('stops trying when its account is left', async () => {
  const { store, getChartBars, ask } = setUp();
  await store.initializer.start();
  getChartBars.mockRejectedValue(new Error('Offline'));
  await ask(['EURUSD']);
  // One waits to be tried again, and the other fails only then.
  store.onNewSymbolsRequest(['Tesla']);
  // This drops the retry of EURUSD. The round of Tesla still goes out as the second call, but its
  // failure schedules nothing any more.
  store.initializer.clear();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(getChartBars).toHaveBeenCalledTimes(2);
});

it('leaves out an instrument for which the connector would refuse all', async () => {
  const { getAsked, ask, charts } = setUp();
  await ask(['Delisted', 'EURUSD']);
  expect(getAsked()).toEqual(['EURUSD']);
  // Though it was never sent, it gets an empty entry and so counts as answered.
  expect(charts.get('Delisted')).toEqual([]);
});
