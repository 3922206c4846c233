/*
 * Joins the app's chart view model to the real page and checks that dragged prices survive the
 * round trip. A drag travels from the page through the bridge to a callback, which writes it into
 * `screen.order`; an autorun then hands the changed order back to the chart, which tells the page.
 * `editOrder` sets up that circle and must finish before a test touches the chart. Two promises,
 * `toPage` and `toApp`, carry the messages in order, and the second can be held back to imitate a
 * slow page.
 */
import { autorun, observable, runInAction, when } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { ChartOrder } from '#/features/charts/logic/ChartOrder';
import { WebViewBridge } from '#/features/charts/logic/WebViewBridge';
import { ChartViewModel } from '#/features/charts/view-models/ChartViewModel';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { darkTheme, lightTheme, type UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { desk, setFlags, startStores, withSandbox } from '../startStores';
import { openChartPage } from './openChartPage.ts';
import { takePointer } from './takePointer.ts';

withSandbox();

const PATIENCE = { timeout: 10_000 };

/**
 * The take profit has no price and is not on, so the chart begins with a button for it instead of
 * a tag.
 */
const LIMIT_ORDER: ChartOrder = {
  side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  type: ProtoOrvoOrderType.ORDER_TYPE_LIMIT,
  price: 2400,
  priceValueSource: 'dealTicket',
  priceErrors: '',
  stopLoss: { price: '2350.5', isOn: true, stopLossSource: 'dealTicket' },
  takeProfit: { price: '-', takeProfitSource: 'dealTicket' },
};

/** The app's chart with the real page, in German, on a screen that edits an order in gold. */
const editOrder = async () => {
  await setFlags({ NUMBER_PUNCTUATION_2025_08: { enabled: true } });
  await desk.pinPrice('XAUUSD', 2410, 2410.5);
  const app = await startStores();
  const stores = app.foregroundStore;
  await stores.initializer.start();
  app.localeStore.onLocaleChange('de');
  const { numericFormatterStore: numbers, symbolListStore } = stores;
  // The tests expect German prices such as 2.400,00, so the locale and its punctuation must be
  // ready before the chart is created.
  await when(() => app.localeStore.isReady && numbers.hasPunctuation && !symbolListStore.isEmpty, PATIENCE);

  // Only assigning `order` or `theme` is noticed, not a change inside the order. `change`
  // therefore builds a new object each time.
  const screen = observable.object<{ order: ChartOrder; theme: UIKitTheme }>(
    { order: LIMIT_ORDER, theme: lightTheme },
    undefined,
    { deep: false },
  );
  const change = (part: ChartOrder) =>
    runInAction(() => {
      screen.order = { ...screen.order, ...part };
    });
  const callbacks = {
    onPriceChange: vi.fn((price: number | undefined) => change({ price, priceValueSource: 'chart' })),
    onStopLossChange: vi.fn((text: string) =>
      change({ stopLoss: { ...screen.order.stopLoss, price: numbers.normalizeNumericInput(text) } }),
    ),
    onToggleOnProtection: vi.fn((kind: 'sl' | 'tp', isOn: boolean) => {
      const key = kind === 'sl' ? 'stopLoss' : 'takeProfit';
      change({ [key]: { ...screen.order[key], isOn } });
    }),
    onConfirmCancelOrder: vi.fn(),
  };
  const webViewBridge = new WebViewBridge();
  const chart = new ChartViewModel(stores, {
    webViewBridge,
    symbol: 'XAUUSD',
    parentComponent: 'modifyOrder',
  });
  chart.setCallbacks(callbacks);
  chart.initializer.start();
  // The last autorun reads `isChartReady` first, so it sends nothing before the chart is ready and
  // runs by itself once it is.
  const stops = [
    chart.initializer.clear,
    autorun(() => chart.setTheme(screen.theme)),
    autorun(() => chart.isChartReady && chart.onOrderChange(screen.order, screen.theme)),
  ];

  let toPage: Promise<unknown> = Promise.resolve();
  let toApp: Promise<unknown> = Promise.resolve();
  const shown = await openChartPage({
    start: null,
    language: 'de',
    // The bridge has to be attached before the page opens, or its first messages would find no way
    // to the app.
    prepare: async (page) => {
      webViewBridge.attach({
        postMessage: (text) => {
          // Chaining on the previous post keeps the messages in order although each `evaluate` is
          // asynchronous.
          toPage = toPage.then(() => page.evaluate((data) => frames[0]?.postMessage(data, '*'), text));
        },
      });
      await page.exposeFunction('tellApp', (text: string) => toApp.then(() => webViewBridge.onMessage(text)));
      // The script runs in the chart's frame too, but only the host window receives what the chart
      // posts. The host also stays when the frame alone reloads.
      await page.addInitScript(
        `if (window === top) addEventListener('message', ({ data }) => tellApp(data))`,
      );
    },
  });
  // The autoruns stop first so that they queue nothing new, then the queue runs empty, and only
  // then may the page close.
  onTestFinished(async () => {
    for (const stop of stops) stop();
    await toPage;
    await shown.close();
  });
  await when(() => chart.status === 'shown', PATIENCE);

  const tag = (name: string) => shown.frame.getByRole('slider', { name });
  return {
    chart,
    screen,
    callbacks,
    change,
    tag,
    frame: shown.frame,
    mouse: await takePointer(shown, 'mouse'),
    button: (name: string) => shown.frame.getByRole('button', { name, exact: true }),
    priceOn: (name: string) => tag(name).locator('.order-price').innerText(),
    /** Until the page has drawn all that the app has said. */
    settle: () => toPage.then(shown.settle),
    /** What the page says waits, as on a busy phone, until the returned function is called. */
    delayPage: () => {
      // Messages that arrive from now on wait for this promise and are delivered in their old
      // order when it resolves.
      const { promise, resolve } = Promise.withResolvers<void>();
      toApp = promise;
      return resolve;
    },
  };
};

/**
 * Turns '2.400,00' into 2400. Only the first dot is removed, so this holds for prices below a
 * million.
 */
const toNumber = (german: string) => Number(german.replace('.', '').replace(',', '.'));

test('the screen gets the prices that the tags show, and they outlast another theme and another page', async () => {
  const { chart, screen, callbacks, frame, mouse, tag, button, priceOn, settle } = await editOrder();
  const readPrices = () => Promise.all([priceOn('Kauf'), priceOn('SL')]);
  expect(await readPrices()).toEqual(['2.400,00', '2.350,50']);

  const dragged: string[] = [];
  for (const [name, distance] of [
    ['Kauf', -23],
    ['SL', 17],
  ] as const) {
    await mouse.press(tag(name));
    await mouse.moveBy(0, distance);
    // Read before the pointer is lifted: the price shown during the drag is the one that the app
    // must receive.
    dragged.push(await priceOn(name));
    await mouse.lift();
  }
  const [price, stopLoss] = dragged.map(toNumber);
  // The stop loss was dragged last, so once its call is in, the price's call is in as well and
  // needs no polling.
  await expect.poll(() => callbacks.onStopLossChange.mock.calls).toEqual([[dragged[1]]]);
  expect(callbacks.onPriceChange.mock.calls).toEqual([[price]]);
  expect(Number(screen.order.stopLoss?.price)).toBe(stopLoss);

  runInAction(() => {
    screen.theme = darkTheme;
  });
  await settle();
  expect(await readPrices()).toEqual(dragged);

  await frame.evaluate(() => location.reload());
  // The status may still be that of the first page, so the count of starts tells that the reloaded
  // one is meant.
  await when(() => chart.pageStarts === 2 && chart.status === 'shown', PATIENCE);
  await settle();
  expect(await readPrices()).toEqual(dragged);

  await mouse.tap(button('TP'));
  await expect.poll(() => priceOn('TP')).toBe('-');
  await mouse.tap(button('Entfernen: SL'));
  await mouse.tap(button('Entfernen: Kauf'));
  await expect.poll(() => callbacks.onConfirmCancelOrder.mock.calls).toEqual([[]]);
  expect(callbacks.onToggleOnProtection.mock.calls).toEqual([
    ['tp', true],
    ['sl', false],
  ]);
  // Removing the main line only asks the app to confirm, so its tag stays, while the stop loss is
  // gone at once.
  expect([await priceOn('Kauf'), await tag('SL').count()]).toEqual([dragged[0], 0]);
  expect(callbacks.onPriceChange).toHaveBeenCalledOnce();
});

test('an order that was sent before the app heard of a drag does not leave the line at the old price', async () => {
  const { screen, change, mouse, tag, priceOn, settle, delayPage } = await editOrder();
  const letThrough = delayPage();
  await mouse.drag(tag('Kauf'), 0, -30);
  const dragged = await priceOn('Kauf');
  // The app has not heard of the drag, so this order still carries 2400 and reaches the page after
  // the line has moved.
  change({ stopLoss: { ...screen.order.stopLoss, estimatedLoss: '-49,50 $' } });
  await settle();

  letThrough();
  await expect.poll(() => screen.order.price).toBe(toNumber(dragged));
  await settle();
  expect(await priceOn('Kauf')).toBe(dragged);
});
