import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import type { ToastOptions } from '#/toasts/logic/toastOptions';
import { brokerNow } from '../../sandbox/people/tokens';
import { openChart } from '../../test/openChart';
import {
  clearFaults,
  desk,
  movePhoneClock,
  setFaults,
  startStores,
  withSandbox,
} from '../../test/startStores';

withSandbox();

const { CANDLE_TYPE_MINUTE_1, CANDLE_TYPE_MINUTE_5, CANDLE_TYPE_HOUR_1, CANDLE_TYPE_WEEK_1 } =
  ProtoOrvoCandleType;
const MINUTE = 60_000;
const PATIENCE = { timeout: 5000 };

const start = async (interval: ProtoOrvoCandleType = ProtoOrvoCandleType.CANDLE_TYPE_DAY_1) => {
  const app = await startStores();
  const stores = app.foregroundStore;
  await stores.initializer.start();
  stores.chartSettingsStore.setChartTimeInterval(interval);
  const client = app.networkStore.connectorHttpClient;
  const { getChartBars } = client;
  // A socket that connects later would make the chart catch up by itself.
  const socket = app.networkStore.connectorWebSocketClient;
  await when(() => !stores.symbolListStore.isEmpty && socket.state === 'connected', PATIENCE);
  const toasts = vi.fn<(toast: ToastOptions) => void>();
  app.toastStore.onMounted({ show: toasts, hide: () => {} } as never);
  return { app, stores, getChartBars, requests: vi.spyOn(client, 'getChartBars'), toasts };
};

type Opened = ReturnType<typeof openChart>;

const pageBack = async ({ say, sent }: Opened, minCandles?: number) => {
  const count = sent('bars').length;
  say({ scrollEnded: true });
  if (minCandles) say({ zoomEnded: { minCandles } });
  await expect.poll(() => sent('bars').length, PATIENCE).toBe(count + 1);
};

const listTimes = ({ sent }: Opened) =>
  [...sent('bars').reverse(), ...sent('initialBars')].flat().map(({ DT }) => Date.parse(DT));

const listSteps = (times: number[]) => new Set(times.slice(1).map((time, index) => time - times[index]!));

test('candles are asked for before the page is there, and the last one follows the bid', async () => {
  const { app, requests } = await start();
  await desk.pinPrice('XAUUSD', 2400, 2400.5);
  const gold = openChart(app, 'XAUUSD');
  expect(requests).toHaveBeenCalledOnce();
  await when(() => gold.chart.candlesVM.hasSentBars, PATIENCE);
  expect([gold.messages, gold.chart.status]).toEqual([[], 'loading']);

  await gold.startPage();
  expect(gold.messages.find(({ initialBars }) => initialBars)).toMatchObject({
    decimalPlaces: 2,
    hasMoreData: true,
  });
  expect(gold.sent('initialBars')[0]?.at(-1)?.Close).toBe(2400);
  await desk.pinPrice('XAUUSD', 2401, 2401.5);
  await expect
    .poll(() => gold.messages.at(-1), PATIENCE)
    .toEqual({
      latestBar: { Close: 2401, Volume: 1, DT: expect.stringMatching(/^2026-03-11T15:\d\d:00\.000Z$/) },
      lastAsk: { Last: 2401.5, DT: expect.any(String) },
      showAskPrice: false,
    });
});

test('pages of minutes join, though four days hold more of them than one answer', async () => {
  const { app } = await start(CANDLE_TYPE_MINUTE_1);
  const coin = openChart(app, 'US500.247');
  await coin.startPage();
  await pageBack(coin);
  await pageBack(coin);
  expect(listTimes(coin)).toHaveLength(15_000);
  expect(listSteps(listTimes(coin))).toEqual(new Set([MINUTE]));
});

test.each([
  ['five minutes', CANDLE_TYPE_MINUTE_5, undefined],
  ['hours, in pages shorter than a weekend', CANDLE_TYPE_HOUR_1, 20],
])('paging back through %s gives every candle once', async (_, type, minCandles) => {
  const { app, getChartBars } = await start(type);
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  for (let page = 0; page < 8; page++) await pageBack(euro, minCandles);
  const times = listTimes(euro);
  const { candle } = await getChartBars({
    accountId: '',
    symbols: ['EURUSD'],
    type,
    fromTime: 0,
    toTime: times.at(-1)! / 1000 + 1,
  });
  expect(times.slice(-5000)).toEqual(candle.slice(-times.length).map(({ time }) => Date.parse(time)));
  expect(euro.sent('hasMoreData')).not.toContain(false);
});

test.each(['missing', 'unsorted', 'doubled', 'zero'])(
  '%s candles reach the page in order',
  async (candles) => {
    const { app } = await start();
    await setFaults({ candles });
    const euro = openChart(app, 'EURUSD');
    await euro.startPage();
    expect(Math.min(...listSteps(listTimes(euro)))).toBeGreaterThan(0);
    expect(listTimes(euro).length).toBeGreaterThan(100);
    expect(euro.sent('initialBars')[0]?.filter(({ Close }) => Close === 0)).toEqual([]);
  },
);

test('an answer that comes after the interval has changed is dropped, and so is its failure', async () => {
  const { app, stores, requests, getChartBars, toasts } = await start(CANDLE_TYPE_HOUR_1);
  const late = Promise.withResolvers<void>();
  requests.mockImplementationOnce((request) => late.promise.then(() => getChartBars(request)));
  requests.mockImplementationOnce(() => late.promise.then(() => Promise.reject(new Error('Late'))));
  const euro = openChart(app, 'EURUSD');
  stores.chartSettingsStore.setChartTimeInterval(CANDLE_TYPE_MINUTE_5);
  stores.chartSettingsStore.setChartTimeInterval(CANDLE_TYPE_WEEK_1);
  await euro.startPage();
  late.resolve();
  await Promise.allSettled(requests.mock.results.map(({ value }) => value));
  await new Promise((resolve) => setTimeout(resolve));
  expect(euro.sent('periodicity')).toEqual([{ period: 1, interval: 1, timeUnit: 'week' }]);
  expect([euro.chart.status, toasts.mock.calls]).toEqual(['shown', []]);
});

test('a covered chart rests, keeps its own instrument, and gets only what it has missed', async () => {
  const { app, stores, requests } = await start();
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  await expect.poll(() => stores.marketDataStore.watchedSymbols).toEqual(['EURUSD']);
  euro.chart.onScreenFocusChange(false);
  euro.messages.length = 0;
  const gold = openChart(app, 'XAUUSD');
  await gold.startPage();
  await expect.poll(() => stores.marketDataStore.watchedSymbols).toEqual(['XAUUSD']);
  expect(euro.messages).toEqual([]);

  euro.chart.onScreenFocusChange(true);
  await expect.poll(() => euro.sent('bars')[0]?.[0]?.Close).toBeLessThan(2);
  expect(euro.sent('initialBars')).toEqual([]);

  euro.chart.onScreenFocusChange(false);
  requests.mockClear();
  stores.chartSettingsStore.setChartTimeInterval(CANDLE_TYPE_WEEK_1);
  expect(requests.mock.calls.map(([{ symbols }]) => symbols)).toEqual([['XAUUSD']]);
  euro.chart.onScreenFocusChange(true);
  await euro.until('shown');
  expect(euro.sent('periodicity')).toMatchObject([{ timeUnit: 'week' }]);
  expect(euro.sent('initialBars')[0]?.at(-1)?.Close).toBeLessThan(2);
});

test('a failed load says so, though another chart has asked since, and another try mends it', async () => {
  const { app, requests, toasts } = await start();
  const track = vi.spyOn(app.analyticsStore, 'track');
  requests.mockRejectedValueOnce(new Error('Down'));
  const euro = openChart(app, 'EURUSD', 'modifyOrder');
  await Promise.all([euro.startPage('failed'), openChart(app, 'XAUUSD').startPage()]);
  const text = 'We couldn’t load the chart’s historical data';
  expect(toasts.mock.calls).toMatchObject([[{ id: 'chart-candles-toast', title: text }]]);
  expect(track).toHaveBeenCalledWith('Error Viewed', {
    type: 'Screen',
    error_text: text,
    screen_id: 'Portfolio - Modify Order',
    location: 'Order Modification Modal',
    symbol: 'EURUSD',
  });

  const { frameKey } = euro.chart;
  euro.chart.onReload();
  await euro.until('shown');
  expect(euro.chart.frameKey).toBe(frameKey);
});

test('a chart that could not be loaded comes back with the connection', async () => {
  const { app, requests } = await start();
  requests.mockRejectedValueOnce(new Error('Down'));
  const euro = openChart(app, 'EURUSD');
  await euro.startPage('failed');
  await setFaults({ dropSockets: true });
  await euro.until('shown');
});

test('an older page that has failed says so, and is asked for again at the edge', async () => {
  const { app, requests, toasts } = await start();
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  const down = Promise.withResolvers<never>();
  requests.mockClear().mockReturnValueOnce(down.promise);
  euro.say({ scrollEnded: true });
  await when(() => euro.chart.candlesVM.isLoadingMore, PATIENCE);
  down.reject(new Error('Down'));
  await expect.poll(() => toasts.mock.calls).toHaveLength(1);
  expect([euro.chart.status, euro.sent('hasMoreData').includes(false)]).toEqual(['shown', false]);

  await pageBack(euro);
  const [failed, ...later] = requests.mock.calls.map(([request]) => request);
  expect(later).toContainEqual(failed);
});

test('a chart that begins under another screen, as after a switch of account, waits until it is shown', async () => {
  const { app, requests } = await start();
  const euro = openChart(app, 'EURUSD', 'instrument', { isScreenFocused: false });
  await euro.startPage('loading');
  expect(requests).not.toHaveBeenCalled();
  euro.chart.onScreenFocusChange(true);
  await euro.until('shown');
});

test('every chart makes up for the background and for a lost socket, and keeps trying', async () => {
  const { app, toasts } = await start(CANDLE_TYPE_MINUTE_1);
  const charts = [openChart(app, 'EURUSD'), openChart(app, 'XAUUSD')];
  await Promise.all(charts.map(({ startPage }) => startPage()));
  await expect.poll(() => charts.every(({ sent }) => sent('latestBar').length > 0), PATIENCE).toBe(true);
  const lastTimes = charts.map(({ sent }) => sent('initialBars')[0]?.at(-1)?.DT);
  const countAnswers = () => charts.map(({ sent }) => sent('bars').length);
  for (const { messages } of charts) messages.length = 0;

  for (const { chart } of charts) chart.onAppBackground();
  await setFaults({ http502: true });
  for (const { chart } of charts) chart.onAppForeground();
  await expect.poll(() => toasts.mock.lastCall?.[0].title).toBe('We couldn’t load the chart’s latest data');
  await clearFaults();
  await expect.poll(countAnswers, PATIENCE).toEqual([1, 1]);
  expect(charts.map(({ sent }) => sent('bars')[0]?.[0]?.DT)).toEqual(lastTimes);

  await setFaults({ dropSockets: true });
  await expect.poll(countAnswers, { timeout: 10_000 }).toEqual([2, 2]);
});

test('a chart that has missed more than one answer holds starts afresh', async () => {
  const { app, requests, getChartBars } = await start(CANDLE_TYPE_MINUTE_1);
  const weekAgo = Date.now() / 1000 - 7 * 86_400;
  requests.mockImplementationOnce((request) =>
    getChartBars({ ...request, fromTime: weekAgo - 600, toTime: weekAgo }),
  );
  const coin = openChart(app, 'US500.247');
  await coin.startPage();
  coin.chart.onAppBackground();
  coin.chart.onAppForeground();
  await expect.poll(() => coin.sent('initialBars').length, PATIENCE).toBe(2);
  expect(coin.sent('bars')).toEqual([]);
});

test('a phone whose clock is slow gets the candles up to the live price', async () => {
  const { app } = await start(CANDLE_TYPE_MINUTE_1);
  movePhoneClock(-60 * MINUTE);
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  // An answer repeats the last candle of the one before.
  const readTimes = () => [
    ...new Set([...euro.sent('initialBars'), ...euro.sent('bars')].flat().map(({ DT }) => Date.parse(DT))),
  ];
  const isUpToDate = () => brokerNow() - readTimes().at(-1)! < 2 * MINUTE;
  await expect.poll(() => [isUpToDate(), ...listSteps(readTimes())], PATIENCE).toEqual([true, MINUTE]);
});

/** A chart of minutes whose prices come by hand, stamped so long after the start. */
const openWithoutStream = async (phoneClockMs: number) => {
  const { app, stores, requests } = await start(CANDLE_TYPE_MINUTE_1);
  await setFaults({ silence: true });
  const startedAt = Date.now();
  movePhoneClock(phoneClockMs);
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  return {
    euro,
    quote: (ms: number) => {
      const time = new Date(startedAt + ms).toISOString();
      stores.marketDataStore.onSymbolData({
        event: [{ symbol: 'EURUSD', bid: 1.1, ask: 1.2, time }],
      } as never);
      return vi.waitFor(() => expect(requests.mock.settledResults.at(-1)?.type).toBe('fulfilled'), PATIENCE);
    },
    readAskedUntil: () => requests.mock.lastCall![0].toTime * 1000 - startedAt,
  };
};

test('a slow phone that returns leaves no gap, though the first price overtakes the missed candles', async () => {
  const { euro, quote, readAskedUntil } = await openWithoutStream(-60 * MINUTE);
  await quote(0);
  euro.chart.onAppBackground();
  euro.chart.onAppForeground();
  await quote(10 * MINUTE);
  await expect.poll(readAskedUntil).toBeGreaterThanOrEqual(10 * MINUTE);
});

test('a market that opens late by the phone’s clock gets the candles of the prices that drew none', async () => {
  const sinceSaturday = 4 * 24 * 60 * MINUTE;
  const { euro, quote, readAskedUntil } = await openWithoutStream(-sinceSaturday);
  for (const ms of [0, MINUTE, 2 * MINUTE]) await quote(ms);
  expect(euro.sent('latestBar')).toEqual([]);
  movePhoneClock(sinceSaturday);
  await expect.poll(readAskedUntil, PATIENCE).toBeGreaterThanOrEqual(2 * MINUTE);
  expect(euro.sent('latestBar').at(-1)?.Close).toBe(1.1);
});
