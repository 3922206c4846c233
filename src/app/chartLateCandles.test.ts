import { when } from 'mobx';
import { expect, test, vi } from 'vitest';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { openChart } from '../../test/openChart';
import { setFaults, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const { CANDLE_TYPE_WEEK_1 } = ProtoOrvoCandleType;
const PATIENCE = { timeout: 5000 };
const nextTurn = () => new Promise((resolve) => setTimeout(resolve));

/** A daily chart whose page is ready, and whose candles come only when the test lets them. */
const open = async () => {
  const app = await startStores();
  const stores = app.foregroundStore;
  await stores.initializer.start();
  const { connectorHttpClient: client, connectorWebSocketClient: socket } = app.networkStore;
  // A socket that connects later would make the chart catch up by itself.
  await when(() => !stores.symbolListStore.isEmpty && socket.state === 'connected', PATIENCE);
  stores.chartSettingsStore.setChartTimeInterval(ProtoOrvoCandleType.CANDLE_TYPE_DAY_1);
  const { getChartBars } = client;
  const waiting: (() => void)[] = [];
  const requests = vi.spyOn(client, 'getChartBars').mockImplementation(async (request) => {
    await new Promise<void>((resolve) => waiting.push(resolve));
    return getChartBars(request);
  });
  const euro = openChart(app, 'EURUSD');
  await euro.startPage('loading');
  const answer = async () => {
    for (const release of waiting.splice(0)) release();
    await Promise.allSettled(requests.mock.results.map(({ value }) => value));
    await nextTurn();
  };
  return { app, socket, stores, requests, answer, ...euro };
};

test('neither the missed candles of the interval before nor their drawing count for the new one', async () => {
  const { stores, chart, say, sent, requests, answer } = await open();
  await answer();
  chart.onAppBackground();
  chart.onAppForeground();
  stores.chartSettingsStore.setChartTimeInterval(CANDLE_TYPE_WEEK_1);
  expect(requests).toHaveBeenCalledTimes(3);
  say({ candlesLoaded: true });
  expect(chart.status).toBe('loading');
  await answer();
  expect([chart.status, sent('bars')]).toEqual(['shown', []]);
});

test('a first page that comes while the chart is covered waits until it is shown', async () => {
  const { chart, sent, answer, until } = await open();
  chart.onScreenFocusChange(false);
  await answer();
  expect(sent('initialBars')).toEqual([]);
  chart.onScreenFocusChange(true);
  await until('shown');
});

test('a first page that waits is never drawn as another interval', async () => {
  const { stores, chart, sent, answer } = await open();
  chart.onScreenFocusChange(false);
  await answer();
  stores.chartSettingsStore.setChartTimeInterval(CANDLE_TYPE_WEEK_1);
  for (const isShown of [true, false, true]) chart.onScreenFocusChange(isShown);
  expect(sent('initialBars')).toEqual([]);
});

test('a covered chart asks for no missed candles, and tells of no failure over another screen', async () => {
  const { app, chart, say, requests, answer } = await open();
  await answer();
  const show = vi.fn();
  app.toastStore.onMounted({ show, hide: () => {} } as never);
  const down = Promise.withResolvers<never>();
  requests.mockClear().mockReturnValueOnce(down.promise);
  say({ scrollEnded: true });
  await nextTurn();
  chart.onScreenFocusChange(false);
  chart.onAppBackground();
  chart.onAppForeground();
  down.reject(new Error('Down'));
  await answer();
  expect([requests.mock.calls.length, show.mock.calls]).toEqual([1, []]);
});

test('an older page that is on its way is not asked for again', async () => {
  const { say, sent, answer } = await open();
  await answer();
  for (let turn = 0; turn < 2; turn++) {
    say({ scrollEnded: true });
    await nextTurn();
  }
  await answer();
  expect(sent('bars')).toHaveLength(1);
});

test('a chart that has gone takes no late answer and asks for nothing more', async () => {
  const { stores, chart, messages, requests, answer } = await open();
  chart.initializer.clear();
  messages.length = 0;
  await answer();
  stores.chartSettingsStore.setChartTimeInterval(CANDLE_TYPE_WEEK_1);
  expect([messages, requests.mock.calls.length]).toEqual([[], 1]);
});

test('a chart that has gone does not catch up when the socket returns', async () => {
  const { socket, chart, requests, answer } = await open();
  await answer();
  chart.initializer.clear();
  const hasReturned = new Promise<void>((resolve) => socket.onConnect(() => resolve()));
  await setFaults({ dropSockets: true });
  await hasReturned;
  expect(requests).toHaveBeenCalledOnce();
});

test('digits that come after the candles still reach the page', async () => {
  const app = await startStores();
  await app.foregroundStore.chartSettingsStore.initializer.start();
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  expect(euro.sent('decimalPlaces')).toEqual([]);
  await app.foregroundStore.initializer.start();
  await expect.poll(() => euro.sent('decimalPlaces'), PATIENCE).toEqual([5]);
});
