import { autorun } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { AppManagePendingOrderViewModel } from '#/features/manage-trade/view-models/order/AppManagePendingOrderViewModel';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import type { PlannedOrder } from '../../sandbox/desk/BookPlan';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { desk, setFaults, withSandbox } from '../../test/startStores';

const LIMIT: PlannedOrder = { symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.09 };
const PROTECTED: PlannedOrder = { ...LIMIT, stopLoss: 1.08, takeProfit: 1.12 };
const EXPIRY = '2026-03-20T10:00:00.000Z';

withSandbox();

/** The screen of one order, without its views. */
const open = async (order: PlannedOrder = LIMIT) => {
  const started = await startPortfolio({ orders: [order] });
  const { app, stores, visit } = started;
  const { orderId, orderCode, symbol } = app.portfolioStore.orders[0]!;
  visit('order');
  const close = vi.fn();
  Object.defineProperty(app.navigationStore, 'closeRoute', { value: close });
  const model = new AppManagePendingOrderViewModel(stores, { orderId, symbol, routeKey: 'order' });
  onTestFinished(
    autorun(() => [
      model.saveChangesButtonDisabled,
      model.chartOrder,
      model.manageTradeChartViewModel.chartOrder,
    ]),
  );
  onTestFinished(model.initializer.clear);
  await model.initializer.start();
  await until(() => !!model.priceInput && !!model.marketPrice && !!model.conversionRate);
  return { ...started, model, orderId, orderCode, close };
};

const readLedger = async () => (await desk.readBook()).ledger;
const setPrice = (model: AppManagePendingOrderViewModel, text: string) =>
  model.priceInput?.onInputChange(text);

it.each<[string, PlannedOrder, (model: AppManagePendingOrderViewModel) => void, object, string]>([
  [
    'another price alone',
    LIMIT,
    (model) => setPrice(model, '1.085'),
    { call: 'modifyOrder', fields: { order: { limitPrice: 1.085, volume: 1 } } },
    'Modified Price',
  ],
  [
    'the trigger of a stop order',
    { ...LIMIT, type: 'stop', price: 1.12 },
    (model) => setPrice(model, '1.13'),
    { call: 'modifyOrder', fields: { order: { stopPrice: 1.13 } } },
    'Modified Price',
  ],
  [
    'another size and an expiry',
    LIMIT,
    ({ lotsInput, orderLifetimeViewModel }) => {
      lotsInput?.onInputChange('0.5');
      orderLifetimeViewModel?.calendarModalViewModel.onTimeChange(new Date(EXPIRY));
      orderLifetimeViewModel?.calendarModalViewModel.onCalendarConfirm();
    },
    {
      call: 'modifyOrder',
      fields: { order: { volume: 0.5, tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD, expireDate: EXPIRY } },
    },
    'Modified Order Lifetime,Modified Volume',
  ],
  [
    'a first stop loss',
    LIMIT,
    ({ stopLoss }) => {
      stopLoss?.onToggle();
      stopLoss?.priceViewModel.input?.onInputChange('1.07');
    },
    { call: 'protectOrder', fields: { stopLoss: 1.07, takeProfit: 0 } },
    'Add Stop Loss',
  ],
  [
    'a stop loss that moves beside a take profit that stays',
    PROTECTED,
    ({ stopLoss }) => stopLoss?.onSyncValues(1.07),
    { call: 'protectOrder', fields: { stopLoss: 1.07, takeProfit: 1.12 } },
    'Modified Stop Loss',
  ],
  [
    'another price of an order whose protections stay',
    PROTECTED,
    (model) => setPrice(model, '1.095'),
    { call: 'protectOrder', fields: { order: { limitPrice: 1.095 }, stopLoss: 1.08, takeProfit: 1.12 } },
    'Modified Price',
  ],
  [
    'a take profit that goes',
    PROTECTED,
    ({ takeProfit }) => takeProfit?.onToggle(),
    { call: 'protectOrder', fields: { stopLoss: 1.08, takeProfit: 0 } },
    'Remove Take Profit',
  ],
])('sends %s, which then no longer counts as a change', async (_, order, change, request, attributes) => {
  const { model, track, close } = await open(order);
  expect(model.hasPendingOrderChanges).toBe(false);
  change(model);
  await Promise.all([model.onUpdateOrderPress(), model.onUpdateOrderPress()]);
  expect(await readLedger()).toMatchObject([{ ...request, outcome: 'executed' }]);
  expect([model.hasPendingOrderChanges, model.isLocked]).toEqual([false, false]);
  expect(track).toHaveBeenCalledWith(
    'Order Modified',
    expect.objectContaining({ modifiedAttributes: attributes }),
  );
  expect(close).not.toHaveBeenCalled();
});

it.each([
  ['refuses', { nextCallError: 4 }],
  ['rejects', { rejectNextOrder: { rejectReason: 'Error code: 104' } }],
])('keeps a change that the broker %s, for another try', async (_, faults) => {
  const { model } = await open();
  setPrice(model, '1.085');
  await setFaults(faults);
  await model.onUpdateOrderPress();
  expect([model.entryPrice, model.order?.limitPrice, model.saveChangesButtonDisabled]).toEqual([
    1.085,
    1.09,
    false,
  ]);
  await model.onUpdateOrderPress();
  expect(model.order?.limitPrice).toBe(1.085);
});

it('says that nobody knows what became of a change whose reply is lost, and sends it no second time', async () => {
  const { model, errorToasts } = await open();
  setPrice(model, '1.085');
  await setFaults({ loseNextReply: '502', latePushMs: 300 });
  const saving = model.onUpdateOrderPress();
  await until(() => errorToasts().length > 0);
  expect(model.isModifyingOrder).toBe(true);
  await model.onUpdateOrderPress();
  await saving;
  expect(errorToasts()).toMatchObject([{ title: 'We could not confirm your request' }]);
  expect([model.hasPendingOrderChanges, (await readLedger()).length]).toEqual([false, 1]);
});

it('a stop loss that waits for a price follows each digit of it, and stays once it is saved', async () => {
  const { model } = await open();
  setPrice(model, '');
  model.stopLoss?.onToggle();
  for (const text of ['1', '1.0', '1.09', '1.095']) setPrice(model, text);
  expect(model.stopLoss?.price).toBe(1.08953);
  await model.onUpdateOrderPress();
  setPrice(model, '1.097');
  expect(model.stopLoss?.price).toBe(1.08953);
});

it('complains about nothing that the broker has taken while prices and rates are on their way', async () => {
  const order = {
    symbol: 'USDJPY',
    side: 'buy',
    type: 'limit',
    volume: 1,
    price: 100,
    stopLoss: 99,
  } as const;
  const { app, stores } = await startPortfolio({ orders: [order] });
  const { orderId, symbol } = app.portfolioStore.orders[0]!;
  const model = new AppManagePendingOrderViewModel(stores, { orderId, symbol, routeKey: 'order' });
  const seen = watch(() => [
    !!model.marketPrice && !!model.conversionRate,
    model.priceInput?.errorMessage,
    model.stopLoss?.hasError,
  ]);
  await until(() => !!model.marketPrice && !!model.conversionRate);
  expect(seen[0]?.[0]).toBe(false);
  expect(seen.map(([, ...faults]) => faults)).toEqual(seen.map(() => [undefined, false]));
});

it('an order whose lifetime the broker does not tell is good till cancelled, and not changed by that', async () => {
  const { app, stores } = await startPortfolio({ orders: [LIMIT] });
  const order = app.portfolioStore.orders[0]!;
  order.tif = ProtoOrvoTimeInForce.TIME_IN_FORCE_UNSPECIFIED;
  const { orderId, symbol } = order;
  const model = new AppManagePendingOrderViewModel(stores, { orderId, symbol, routeKey: 'order' });
  expect([model.orderLifetimeViewModel?.orderLifetimeType, model.hasPendingOrderChanges]).toEqual([
    ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
    false,
  ]);
});

it('cancels the order once, and leaves once, although the push comes before the reply', async () => {
  const { model, close, track, errorToasts } = await open();
  await setFaults({ lateReplyMs: 300 });
  model.onCancelOrderButtonPress();
  await Promise.all([model.onConfirmCancelOrderPress(), model.onConfirmCancelOrderPress()]);
  expect(await readLedger()).toMatchObject([{ call: 'cancelOrder', outcome: 'executed' }]);
  expect([close.mock.calls, errorToasts()]).toEqual([[['order']], []]);
  expect(track.mock.calls.filter(([event]) => event === 'Order Canceled')).toHaveLength(1);
});

it('leaves once when the order fills while it is edited, and says the same until it has gone', async () => {
  const { model, close } = await open({
    ...PROTECTED,
    side: 'sell',
    price: 1.11,
    stopLoss: 1.12,
    takeProfit: 1.1,
  });
  setPrice(model, '1.115');
  await desk.pinPrice('EURUSD', 1.111);
  await until(() => !model.order);
  await desk.setBook({ orders: 2 });
  expect(close.mock.calls).toEqual([['order']]);
  expect([model.lotsInputTitle, model.priceInputTitle, model.stopLoss?.price]).toEqual([
    'Lots to sell',
    'Limit price',
    1.12,
  ]);
  await model.onUpdateOrderPress();
  expect(await readLedger()).toEqual([]);
});

it.each([
  // In binary arithmetic, 0.9 - 0.00001 lies above 0.89999.
  ['buy', 'limit', '0.89999', '0.89998', 'Price must be lower than 0.89999'],
  ['sell', 'stop', '0.89999', '0.89998', 'Price must be lower than 0.89999'],
  ['buy', 'stop', '0.90001', '0.90002', 'Price must be higher than 0.90001'],
  ['sell', 'limit', '0.90001', '0.90002', 'Price must be higher than 0.90001'],
] as const)(
  'takes a %s %s up to a point from the market and no nearer',
  async (side, type, wrong, right, message) => {
    const { model } = await open({
      ...LIMIT,
      side,
      type,
      price: (side === 'buy') === (type === 'limit') ? 0.8 : 1.3,
    });
    await desk.pinPrice('EURUSD', 0.9, 0.9);
    await until(() => model.marketPrice === 0.9);
    setPrice(model, wrong);
    await model.onUpdateOrderPress();
    expect([model.priceInput?.errorMessage, model.faultySection]).toEqual([message, 'price']);
    expect(await readLedger()).toEqual([]);
    setPrice(model, right);
    expect([model.priceInput?.errorMessage, model.saveChangesButtonDisabled]).toEqual([undefined, false]);
  },
);

it.each<[string, string, (model: AppManagePendingOrderViewModel) => void]>([
  ['price', 'Enter a price', (model) => setPrice(model, '')],
  ['lots', 'Enter the number of lots', ({ lotsInput }) => lotsInput?.onInputChange('')],
  ['stopLoss', 'Enter a stop loss', ({ stopLoss }) => stopLoss?.priceViewModel.input?.onInputChange('')],
])('sends nothing while the field "%s" is empty, and asks for it', async (section, hint, empty) => {
  const { model, errorToasts } = await open(PROTECTED);
  model.managePendingOrderTabBarViewModel.onSelectTab('Info');
  empty(model);
  await model.onUpdateOrderPress();
  expect(errorToasts()).toMatchObject([{ title: hint }]);
  expect([model.faultySection, model.managePendingOrderTabBarViewModel.tabType]).toEqual([
    section,
    'Manage order',
  ]);
  expect(await readLedger()).toEqual([]);
});

it("follows another device's change in the fields that nobody has touched", async () => {
  const { app, model, orderCode } = await open(PROTECTED);
  setPrice(model, '1.085');
  const { accountId } = app.activeTradingAccountStore.activeAccount!;
  const { symbol, side, type } = model.order!;
  const tif = ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD;
  const order = { orderCode, symbol, side, type, tif, volume: 2, limitPrice: 1.088, expireDate: EXPIRY };
  await app.networkStore.connectorHttpClient.protectOrder({
    accountId,
    order,
    stopLoss: 1.07,
    takeProfit: 0,
  } as never);
  await until(() => model.order?.volume === 2);
  const { lotsValue, entryPrice, orderLifetimeViewModel, stopLoss, takeProfit } = model;
  expect([
    lotsValue,
    entryPrice,
    orderLifetimeViewModel?.expireDateString,
    stopLoss?.price,
    takeProfit?.price,
  ]).toEqual([2, 1.085, EXPIRY, 1.07, undefined]);
  setPrice(model, '1.088');
  expect(model.hasPendingOrderChanges).toBe(false);
});

it('has its chart draw again what is moved or removed there while a change is on its way', async () => {
  const { model } = await open(PROTECTED);
  const chart = model.manageTradeChartViewModel;
  setPrice(model, '1.085');
  const saving = model.onUpdateOrderPress();
  for (const edit of [
    () => chart.onChartStopLossChange('1.07'),
    () => chart.onChartAddOrRemoveProtectionButtonPress('sl', false),
  ]) {
    const before = chart.chartOrder;
    edit();
    expect(chart.chartOrder).not.toBe(before);
    expect(chart.chartOrder?.stopLoss).toMatchObject({ price: '1.08', isOn: true });
  }
  await saving;
});
