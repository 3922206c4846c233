import { afterEach, describe, expect, test, vi } from 'vitest';
import { toChartCallbacks } from '#/features/charts/components/host/legacy/toChartCallbacks';
import type { ChartParentComponent } from '#/features/charts/logic/ChartParentComponent';
import { PAGE_PATIENCE_MS } from '#/features/charts/logic/PageWatch';
import type { ChartViewModel } from '#/features/charts/view-models/ChartViewModel';
import { ProtoOrvoCandleType, ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { openChart } from '../../test/openChart';
import { readLog, setFlags, startStores, withSandbox } from '../../test/startStores';

withSandbox();
afterEach(() => void vi.useRealTimers());

const start = async () => {
  const app = await startStores();
  await app.foregroundStore.initializer.start();
  return app;
};

const listKeys = ({ messages }: ReturnType<typeof openChart>) =>
  messages.map((message) => Object.keys(message)[0]);

const EVERYTHING = [
  'chartType',
  'strings',
  'tradingFromChartFlags',
  'chartTheme',
  'initialBars',
  'indicators',
  'crosshair',
];

test('a page that starts anew is told everything again', async () => {
  const euro = openChart(await start(), 'EURUSD');
  await euro.startPage();
  expect(listKeys(euro)).toEqual(expect.arrayContaining(EVERYTHING));
  expect(listKeys(euro).indexOf('chartTheme')).toBeLessThan(listKeys(euro).indexOf('initialBars'));

  euro.messages.length = 0;
  euro.say({ webViewLoaded: true });
  expect(euro.chart.status).toBe('loading');
  euro.say({ chartLoaded: true });
  await euro.until('shown');
  expect(listKeys(euro)).toEqual(expect.arrayContaining(EVERYTHING));
});

test.each<[string, (opened: ReturnType<typeof openChart>) => void, string]>([
  [
    'cannot be loaded',
    ({ chart }) => chart.bridge.onError({ code: -1, description: 'Gone' }),
    'onError: -1 - Gone',
  ],
  [
    'throws at its start',
    ({ say }) => say({ webViewError: { message: 'Boom', details: 'here' } }),
    'Boom - here',
  ],
  ['never answers', () => vi.advanceTimersByTime(PAGE_PATIENCE_MS), 'has not reported webViewLoaded'],
])('a page that %s is a failure, and another try has a new frame', async (_, fail, logged) => {
  const app = await start();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const euro = openChart(app, 'EURUSD');
  fail(euro);
  vi.useRealTimers();
  expect(euro.chart.status).toBe('failed');
  expect(readLog()).toContain(`Chart Webview ${logged}`);

  const { frameKey } = euro.chart;
  euro.chart.onReload();
  expect(euro.chart.frameKey).not.toBe(frameKey);
  expect(euro.chart.status).toBe('loading');
  await euro.startPage();
  expect(euro.sent('initialBars')).toHaveLength(1);
});

test('the time in the background does not count against the page, and a late page is shown after all', async () => {
  const app = await start();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const euro = openChart(app, 'EURUSD');
  euro.chart.onAppBackground();
  vi.advanceTimersByTime(PAGE_PATIENCE_MS);
  expect(euro.chart.status).toBe('loading');
  euro.chart.onAppForeground();
  vi.advanceTimersByTime(PAGE_PATIENCE_MS);
  vi.useRealTimers();
  expect(euro.chart.status).toBe('failed');

  await euro.startPage();
  euro.say({ webViewError: { message: 'A tag', details: 'broke' } });
  expect(euro.chart.status).toBe('shown');
});

type Host = 'newer' | 'older';

/** A chart with a screen that notes all that it is told. */
const openHeard = async (
  host: Host,
  parent: ChartParentComponent,
  olderCallbacks: ('updateOrder' | 'setActiveDragLine')[] = [],
) => {
  const app = await start();
  const euro = openChart(app, 'EURUSD', parent);
  await euro.startPage();
  const heard: [string, ...unknown[]][] = [];
  const hear =
    (name: string) =>
    (...values: unknown[]) =>
      heard.push([name, ...values]);
  const screen = {
    symbol: 'EURUSD',
    parentComponent: parent,
    onPriceChange: hear('price'),
    onStopLossChange: hear('stopLoss'),
    onTakeProfitChange: hear('takeProfit'),
    onToggleOnProtection: hear('switch'),
    onConfirmCancelOrder: hear('cancel'),
    onConfirmClosePosition: hear('close'),
    onCrosshairPlusClick: hear('plus'),
    ...Object.fromEntries(olderCallbacks.map((name) => [name, hear(name)])),
  };
  euro.chart.setCallbacks(host === 'older' ? toChartCallbacks(screen, app.foregroundStore) : screen);
  return { app, euro, heard };
};

const PRICES = { crosshairPrice: 1.05, currentPrice: 1.08 };
const LIMIT_ORDER = {
  side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  type: ProtoOrvoOrderType.ORDER_TYPE_LIMIT,
  price: 1.08,
};

describe.each<Host>(['newer', 'older'])('on the %s chart', (host) => {
  test.each([
    ['en', '1.07000', '1.10000'],
    ['de', '1,07000', '1,10000'],
  ] as const)(
    'what is done to the lines reaches the screen, in the digits of the instrument (%s)',
    async (locale, stopLoss, takeProfit) => {
      const { app, euro, heard } = await openHeard(host, 'modifyOrder');
      app.localeStore.onLocaleChange(locale);
      euro.chart.onOrderChange(LIMIT_ORDER, lightTheme);

      euro.say({ priceLineMoved: { price: 1.0812345 } });
      euro.say({ priceLineMoved: { stopLoss: '1.07' } });
      euro.say({ priceLineMoved: { takeProfit: 1.1 } });
      euro.say({ priceLineMoved: { stopLoss: 0.000001 } });
      euro.say({ priceLineMoved: { takeProfit: 'soon' } });
      euro.say({ stopLossPriceLineToggled: { isOn: true } });
      euro.say({ takeProfitPriceLineToggled: { isOn: false } });
      expect(heard).toEqual([
        ['price', 1.08123],
        ['stopLoss', stopLoss],
        ['takeProfit', takeProfit],
        ['switch', 'sl', true],
        ['switch', 'tp', false],
      ]);
    },
  );

  test.each([
    ['modifyOrder', ['cancel']],
    ['modifyPosition', ['close']],
    ['instrument', ['plus', PRICES]],
  ] as const)(
    'of the bin and the plus, %s hears only %j, and nothing once it has gone',
    async (parent, call) => {
      const { euro, heard } = await openHeard(host, parent);
      const pressBoth = () => {
        euro.say({ mainPriceLineConfirmCancel: true });
        euro.say({ crosshairPlusIconClicked: PRICES });
      };
      pressBoth();
      expect(heard).toEqual([call]);
      euro.chart.initializer.clear();
      pressBoth();
      expect(heard).toEqual([call]);
    },
  );
});

test('the older sheet of an order knows the line under the finger, and gets its price by the type', async () => {
  await setFlags({ MANAGE_PENDING_ORDER_MVVM_2026_06: false });
  const { app, euro, heard } = await openHeard('older', 'modifyOrder', ['updateOrder', 'setActiveDragLine']);
  const { featureFlagsStore } = app;
  await expect.poll(() => featureFlagsStore.get('MANAGE_PENDING_ORDER_MVVM_2026_06').payload).toBe(false);
  euro.chart.onOrderChange(LIMIT_ORDER, lightTheme);
  euro.say({ draggedLine: 'price' });
  euro.say({ priceLineMoved: { price: 1.0812345 } });
  euro.say({ draggedLine: '' });
  euro.say({ draggedLine: 'stopLoss' });
  euro.say({ mainPriceLineRemoved: true });
  expect(heard).toEqual([
    ['setActiveDragLine', 'price'],
    ['updateOrder', { limitPrice: 1.08123 }],
    ['setActiveDragLine', undefined],
    ['setActiveDragLine', 'sl'],
  ]);
});

test('a new order takes its price from the crosshair and the line, and loses it with the bin', async () => {
  const { app, euro, heard } = await openHeard('older', 'orderEntry', ['updateOrder']);
  const { chartSettingsStore } = app.foregroundStore;
  chartSettingsStore.enableCrosshair();
  euro.say({ crosshairPlusIconClicked: PRICES });
  expect(chartSettingsStore.crosshair.enabled).toBe(false);
  euro.say({ priceLineMoved: { price: 1.06 } });
  euro.say({ mainPriceLineRemoved: true });
  const changes = heard.flatMap(([name, change]) => (name === 'updateOrder' ? [change] : []));
  expect(changes).toEqual([{ price: 1.05 }, { price: 1.06 }, { price: undefined }]);
});

test('a chart that goes while its page starts reports no failure', async () => {
  const app = await start();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  openChart(app, 'EURUSD').chart.initializer.clear();
  vi.advanceTimersByTime(PAGE_PATIENCE_MS);
  vi.useRealTimers();
  expect(readLog()).not.toContain('Chart Webview');
});

test.each<[string, (chart: ChartViewModel) => void]>([
  ['is covered', (chart) => chart.onScreenFocusChange(false)],
  ['has gone', (chart) => chart.initializer.clear()],
])('the lines of trades rest on a chart that %s', async (_, leave) => {
  const euro = openChart(await start(), 'EURUSD');
  await euro.startPage();
  const none = { data: [], toggleStates: {} };
  const trades = { symbol: euro.chart.symbolInfo!, accountCurrency: 'USD', position: none, order: none };
  euro.chart.tfcVM.onTradesChange(trades);
  leave(euro.chart);
  euro.chart.tfcVM.onTradesChange({ ...trades });
  expect(euro.sent('trades')).toHaveLength(1);
});

test("the crosshair's price is kept for its instrument and the bet on it, and gives way to an order", async () => {
  const app = await start();
  const [euro, bet, gold] = [openChart(app, 'EURUSD'), openChart(app, 'EURUSD_SB'), openChart(app, 'XAUUSD')];
  await Promise.all([euro, bet, gold].map(({ startPage }) => startPage()));
  euro.say({ crosshairPriceUpdated: { price: 1.0873449 } });
  expect([euro, bet, gold].map(({ sent }) => sent('crosshair').at(-1))).toEqual([
    { isOn: true, price: 1.08734 },
    { isOn: true, price: 1.08734 },
    { isOn: true },
  ]);

  // A guest's list has no bets, so their digits are not known.
  bet.say({ crosshairPriceUpdated: { price: 1.0873 } });
  expect([euro, bet].map(({ sent }) => sent('crosshair').at(-1)?.price)).toEqual([undefined, 1.0873]);

  euro.chart.onOrderChange({ price: 0 }, lightTheme);
  expect(euro.sent('crosshair').at(-1)?.isOn).toBe(false);
});

test.each<[string, (app: Awaited<ReturnType<typeof start>>, chart: ChartViewModel) => unknown]>([
  ['another instrument', (app) => openChart(app, 'XAUUSD').startPage()],
  [
    'another interval',
    ({ foregroundStore }) =>
      foregroundStore.chartSettingsStore.setChartTimeInterval(ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_1),
  ],
  ['another screen', (_, chart) => chart.onScreenFocusChange(false)],
])('the crosshair ends with %s', async (_, leave) => {
  const app = await start();
  const euro = openChart(app, 'EURUSD');
  await euro.startPage();
  euro.say({ crosshairToggled: { isOn: true, price: 1.08 } });
  const { chartSettingsStore } = app.foregroundStore;
  expect(chartSettingsStore.crosshair.enabled).toBe(true);
  await leave(app, euro.chart);
  expect(chartSettingsStore.crosshair.enabled).toBe(false);
});
