/*
 * Drives the view model over started stores and records what it sends to the chart page, so the
 * tests judge it by its messages. `open` starts a portfolio from the wanted book, gives the model
 * a bridge that pushes into an array, and starts its reactions; `last` then reads the newest
 * message of one kind. Changes made in the test itself are expected in the messages at once, while
 * prices and conversion rates come later and are polled for.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import type { WantedBook } from '../../../../test/deskControls';
import { startPortfolio, watch } from '../../../../test/startPortfolio';
import { desk, withSandbox } from '../../../../test/startStores';
import type { ChartOrder } from '../logic/ChartOrder';
import type { ChartParentComponent } from '../logic/ChartParentComponent';
import { type TradingFromChartCallbacks, TradingFromChartViewModel } from './TradingFromChartViewModel';

withSandbox();

const { colors } = lightTheme;

/**
 * Both the main price and the protections carry a source. With 'dealTicket' the tests expect
 * `overwritePrice` to be true, with 'chart' false.
 */
const ORDER: ChartOrder = {
  side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
  type: ProtoOrvoOrderType.ORDER_TYPE_LIMIT,
  price: '1.12',
  lots: '0.50',
  priceErrors: '',
  priceValueSource: 'dealTicket',
};

const LONG = { symbol: 'EURUSD', side: 'buy', volume: 1 } as const;

type Wanted = TradingFromChartCallbacks & { book?: WantedBook; flags?: Record<string, boolean> };

const open = async (
  parentComponent: ChartParentComponent,
  { book = {}, flags, ...callbacks }: Wanted = {},
) => {
  const { app, stores, track } = await startPortfolio(book, flags);
  const sent: MessageToPage[] = [];
  const webViewBridge = { send: (message: MessageToPage) => sent.push(message) };
  const model = new TradingFromChartViewModel(stores, {
    webViewBridge,
    symbol: 'EURUSD',
    parentComponent,
    ...callbacks,
  });
  // The reactions must run before a test acts, and what `start` resolves to is handed over as the
  // clean-up, so no reaction outlives its test.
  onTestFinished(await model.initializer.start());
  // A message carries just the keys it is about, so the search goes back to the newest one that
  // has the key. It gives undefined when none was sent, which some tests rely on.
  const last = <Key extends keyof MessageToPage>(key: Key) =>
    sent.findLast((message) => key in message)?.[key];
  return { app, stores, track, model, sent, last };
};

test('the lines of trades carry their money, follow a profit that is pushed, and hide it at once in private mode', async () => {
  const protections = { symbol: 'EURUSD', side: 'sell', volume: 0.5 } as const;
  const { app, stores, model, last } = await open('instrument', {
    book: {
      positions: [{ ...protections, openPrice: 1.105, stopLoss: 1.104, takeProfit: 1.09 }],
      orders: [{ ...protections, type: 'stop', price: 1.08, stopLoss: 1.0825 }],
    },
  });
  const { positions, orders } = app.portfolioStore;
  // The ids serve as keys of the toggle states and of the formatted lines, so the order's id is
  // made a string first.
  const [positionId, orderId] = [positions[0]!.positionId, String(orders[0]!.orderId)];
  model.onTradesChange({
    symbol: stores.symbolListStore.get('EURUSD')!,
    accountCurrency: 'USD',
    position: { data: positions, toggleStates: { [positionId]: true } },
    order: { data: orders, toggleStates: { [orderId]: false } },
  });

  // Half a lot is 50,000 units here. The take profit of the sell is (1.105 - 1.09) * 50,000 = 750,
  // and the stop order risks (1.0825 - 1.08) * 50,000 = 125. The position's stop loss lies below
  // its opening price, where a sell has already gained, so there is no loss to show and a dash
  // stands in its place.
  expect(last('trades')).toMatchObject({
    position: {
      toggleStates: { [positionId]: true },
      data: {
        [positionId]: {
          side: 'Sell',
          lots: '0.5',
          price: 1.105,
          pl: '+$240.00',
          stopLoss: { parentId: positionId, price: 1.104, loss: '-' },
          takeProfit: { price: 1.09, profit: '+$750.00' },
        },
      },
    },
    order: {
      toggleStates: { [orderId]: false },
      data: {
        [orderId]: { type: 'Stop', price: 1.08, stopLoss: { loss: '-$125.00' }, takeProfit: undefined },
      },
    },
  });

  await desk.pinPrice('EURUSD', 1.1018, 1.102);
  // A sell is closed at the ask, so the profit becomes (1.105 - 1.102) * 50,000 = 150. It arrives
  // by itself after the price, hence the wait.
  await expect.poll(() => last('trades')?.position.data[positionId]?.pl, { timeout: 4000 }).toBe('+$150.00');

  await stores.portfolioSettingsStore.setMasking(true);
  // There is no polling here on purpose: the masked lines must have been sent by the time
  // `setMasking` resolves. Lots and money are hidden, while the price stays because the line is
  // drawn at it.
  expect(last('trades')?.position.data[positionId]).toMatchObject({
    lots: '•••••',
    price: 1.105,
    pl: '$•••••',
    takeProfit: { profit: '$•••••' },
  });
});

// Both rows cover 0.013 on one lot, which is 1,300 dollars, and 1,300 * 0.8 gives 1,040 pounds.
// The rate of the opposite direction, 1.25, would give 1,625, so a swapped pair of currencies
// fails the test.
test.each<[string, WantedBook, string]>([
  ["a position's take profit", { positions: [{ ...LONG, openPrice: 1.1, takeProfit: 1.113 }] }, '+£1,040.00'],
  [
    "an order's stop loss",
    { orders: [{ ...LONG, type: 'limit', price: 1.05, stopLoss: 1.037 }] },
    '-£1,040.00',
  ],
])("%s alone is told in the account's currency", async (_, book, amount) => {
  const { app, stores, model, last } = await open('instrument', { book });
  // This has to be in place before the trades are handed over, because that is when the model
  // first reads the rate.
  vi.spyOn(app.networkStore.connectorHttpClient, 'getConversionRate').mockImplementation(
    async ({ from, to }) => ({ from, to, rate: from === 'USD' ? 0.8 : 1.25 }),
  );
  model.onTradesChange({
    symbol: stores.symbolListStore.get('EURUSD')!,
    accountCurrency: 'GBP',
    position: { data: app.portfolioStore.positions, toggleStates: {} },
    order: { data: app.portfolioStore.orders, toggleStates: {} },
  });
  await expect.poll(() => JSON.stringify(last('trades')), { timeout: 4000 }).toContain(amount);
});

test.each([
  ['with', () => {}, true],
  ['without', undefined, false],
])('the first price allows trading, %s a plus on the crosshair', async (_, onCrosshairPlusClick, hasPlus) => {
  const { stores, model, sent, last } = await open('instrument', { onCrosshairPlusClick });
  // The reactions have run once by now, but with the page not ready and no trades they must stay
  // silent.
  expect(sent).toEqual([]);
  model.onWebViewReady();
  expect(sent).toEqual([
    { strings: expect.objectContaining({ buy: 'Buy', crosshair: 'Crosshair', remove: 'Remove' }) },
    { tradingFromChartFlags: { enabled: false, showCrosshairPlus: false } },
  ]);
  // The flags follow `hasMarketData`, so the test watches the symbol's market data and waits until
  // trading is switched on.
  watch(() => stores.marketDataStore.get('EURUSD').item);
  await expect
    .poll(() => last('tradingFromChartFlags'), { timeout: 4000 })
    .toEqual({ enabled: true, showCrosshairPlus: hasPlus });
});

// The feature flag matters for a pending order alone. A position gets the newer look, with the
// lots as its title, even while the flag is off.
test.each([
  ['modifyOrder', false, { title: 'Sell', color: colors.surface.brand.default }],
  ['modifyOrder', true, { title: '0.50', color: colors.text.primary }],
  ['modifyPosition', false, { title: '0.50', color: colors.text.primary }],
] as const)('the main line on %s, with the newer screen %s', async (parent, isNewer, sideTag) => {
  const { model, last } = await open(parent, { flags: { MANAGE_PENDING_ORDER_MVVM_2026_06: isNewer } });
  model.onWebViewReady();
  model.onOrderChange(ORDER, lightTheme);
  // No price has been waited for: on the two modify screens the flags are on from the start.
  expect(last('tradingFromChartFlags')).toEqual({
    enabled: true,
    showCrosshairPlus: false,
    confirmMainPriceLineBinClick: true,
  });
  expect(last('priceLine')).toMatchObject({
    price: 1.12,
    isBuy: false,
    overwritePrice: true,
    hasFixedPosition: parent === 'modifyPosition',
    sideTag,
  });
  expect([last('priceLineError')?.priceIsValid, last('hideMainPriceLine')]).toEqual([true, false]);
  // ORDER has no stop loss, and then no message about that line is sent at all.
  expect(last('stopLossPriceLine')).toBeUndefined();
});

test('an order that is unfinished or wrong is drawn as such', async () => {
  const { model, last } = await open('modifyOrder');
  model.onOrderChange(
    {
      ...ORDER,
      price: '',
      priceErrors: 'Enter a price',
      stopLoss: { price: '-', isOn: true, stopLossSource: 'dealTicket' },
      takeProfit: {
        price: '1.13',
        estimatedProfit: '$5.00',
        isTakeProfitValid: false,
        takeProfitSource: 'chart',
      },
    },
    lightTheme,
  );
  // An empty price must reach the page as null and not as 0, which would be a place on the scale.
  expect([last('priceLine')?.price, last('priceLineError')?.priceIsValid]).toEqual([null, false]);
  // A dash counts as a price not yet entered: the line is in its empty state, yet it isn't marked
  // as wrong.
  expect(last('stopLossPriceLine')).toMatchObject({
    isEmptyState: true,
    isOn: true,
    overwritePrice: true,
    priceLineError: { priceIsValid: true },
  });
  // Here `isOn` is left out of the order and is sent as false.
  expect(last('takeProfitPriceLine')).toMatchObject({
    isEmptyState: false,
    isOn: false,
    overwritePrice: false,
    profitLossTag: { title: expect.stringMatching(/ \$5\.00$/) },
    priceLineError: { priceIsValid: false },
  });
});

test('a dragged line reaches the screen as a plain number, whatever the language', async () => {
  const onPriceChange = vi.fn();
  const { app, stores, model } = await open('modifyOrder', { onPriceChange });
  app.localeStore.onLocaleChange('de');
  const text = stores.numericFormatterStore.formatNumber({ value: '2345.6', digits: 2 });
  expect(text).toBe('2.345,60');
  // The same text is moved under two order types. A stop order has a price to change, whereas a
  // market order has none, so its callback gets undefined.
  for (const type of [ProtoOrvoOrderType.ORDER_TYPE_STOP, ProtoOrvoOrderType.ORDER_TYPE_MARKET]) {
    model.onOrderChange({ ...ORDER, type }, lightTheme);
    model.onPriceChange(text);
  }
  expect(onPriceChange.mock.calls).toEqual([[2345.6], [undefined]]);
});

test('the crosshair is kept with its instrument, and stays off once it is switched off', async () => {
  const { stores, model, track } = await open('instrument');
  model.onReceiveCrosshairData({ isOn: true, price: 1.1 });
  expect(stores.chartSettingsStore.crosshair).toEqual({ enabled: true, price: 1.1, symbol: 'EURUSD' });
  expect(track).toHaveBeenCalledWith('Chart Crosshair Enabled', {
    symbol: 'EURUSD',
    location: 'Instrument Screen - Chart - Long Press',
    screen_id: 'Instrument Screen - EURUSD',
  });
  // The message ends the crosshair and still brings a price. The price must not switch it on
  // again.
  model.onReceiveCrosshairData({ isOn: false, price: 1.2, isCrosshairBtnDisabled: true });
  expect([stores.chartSettingsStore.crosshair.enabled, model.isCrosshairButtonDisabled]).toEqual([
    false,
    true,
  ]);
  // Changing to a market order releases the button through a reaction, without any message from
  // the page.
  model.onOrderChange({ type: ProtoOrvoOrderType.ORDER_TYPE_MARKET }, lightTheme);
  expect(model.isCrosshairButtonDisabled).toBe(false);
});
