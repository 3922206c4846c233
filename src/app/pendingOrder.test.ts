import { autorun, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { AppManagePendingOrderViewModel } from '#/features/manage-trade/view-models/order/AppManagePendingOrderViewModel';
import { connectorLead } from '#/network/connector/connectorTime';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import type { PlannedOrder } from '../../sandbox/desk/BookPlan';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { desk, movePhoneClock, setFaults, withSandbox } from '../../test/startStores';

const LIMIT: PlannedOrder = { symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.09 };
const PROTECTED: PlannedOrder = { ...LIMIT, stopLoss: 1.08, takeProfit: 1.12 };
const { TIME_IN_FORCE_GTC, TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;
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
  // Or this call would meet the fault that is meant for the next one.
  await until(() => !model.interestInfoViewModel.requestSwapRates.isLoading);
  return { ...started, model, orderId, orderCode, close };
};

const readLedger = async () => (await desk.readBook()).ledger;
const setPrice = (model: AppManagePendingOrderViewModel, text: string) =>
  model.priceInput?.onInputChange(text);
const chooseExpiry = ({ orderLifetimeViewModel }: AppManagePendingOrderViewModel) => {
  orderLifetimeViewModel?.calendarModalViewModel.onTimeChange(new Date(EXPIRY));
  orderLifetimeViewModel?.calendarModalViewModel.onCalendarConfirm();
};

it.each<[string, PlannedOrder, (model: AppManagePendingOrderViewModel) => void, object, string]>([
  [
    'another price alone',
    LIMIT,
    (model) => setPrice(model, '1.085'),
    {
      call: 'modifyOrder',
      fields: { order: { limitPrice: 1.085, volume: 1, positionEffect: 'OPEN' } },
    },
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
    (model) => {
      model.lotsInput?.onInputChange('0.5');
      chooseExpiry(model);
    },
    {
      call: 'modifyOrder',
      fields: { order: { volume: 0.5, tif: TIME_IN_FORCE_GTD, expireDate: EXPIRY } },
    },
    'Modified Order Lifetime,Modified Volume',
  ],
  [
    'another expiry',
    { ...LIMIT, expires: '2026-03-18T10:00:00.000Z' },
    chooseExpiry,
    { call: 'modifyOrder', fields: { order: { expireDate: EXPIRY } } },
    '',
  ],
  [
    'a life beyond the day',
    { ...LIMIT, expires: 'day' },
    ({ orderLifetimeViewModel }) => orderLifetimeViewModel?.onSelectOrderLifetimeType(TIME_IN_FORCE_GTC),
    { call: 'modifyOrder', fields: { order: { tif: TIME_IN_FORCE_GTC } } },
    'Modified Order Lifetime',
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
    'that the last protection goes',
    { ...LIMIT, takeProfit: 1.12 },
    ({ takeProfit }) => takeProfit?.onToggle(),
    { call: 'protectOrder', fields: { stopLoss: 0, takeProfit: 0 } },
    'Remove Take Profit',
  ],
])('sends %s, which then no longer counts as a change', async (_, order, change, request, attributes) => {
  const { model, track, close } = await open(order);
  expect(model.hasPendingOrderChanges).toBe(false);
  change(model);
  await setFaults({ latePushMs: 200 });
  await Promise.all([model.onUpdateOrderPress(), model.onUpdateOrderPress()]);
  expect([model.hasPendingOrderChanges, model.isLocked]).toEqual([false, false]);
  expect(await readLedger()).toMatchObject([{ ...request, outcome: 'executed' }]);
  expect(track).toHaveBeenCalledWith(
    'Order Modified',
    expect.objectContaining({ modifiedAttributes: attributes }),
  );
  expect(close).not.toHaveBeenCalled();
});

it.each([
  ['refuses', { nextCallError: 1 }],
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

it('a change whose reply is lost goes by its event, and is sent no second time', async () => {
  const { model, errorToasts } = await open();
  setPrice(model, '1.085');
  await setFaults({ loseNextReply: '502', latePushMs: 300 });
  const saving = model.onUpdateOrderPress();
  await Promise.all([saving, model.onUpdateOrderPress(), model.onCancelOrderPress()]);
  expect(errorToasts()).toEqual([]);
  expect([model.hasPendingOrderChanges, (await readLedger()).length]).toEqual([false, 1]);
});

it('a stop loss that waits for a price follows each digit of it, and stays once it is sent', async () => {
  const { model } = await open();
  setPrice(model, '');
  model.stopLoss?.onToggle();
  for (const text of ['1', '1.0', '1.09', '1.095']) setPrice(model, text);
  expect(model.stopLoss?.price).toBe(1.08953);
  const saving = model.onUpdateOrderPress();
  setPrice(model, '1.096');
  await saving;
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

it.each([
  ['push', { lateReplyMs: 300 }],
  ['reply', { latePushMs: 300 }],
])('cancels the order once, and leaves once, also when the %s comes first', async (_, faults) => {
  const { model, close, track, errorToasts } = await open();
  await setFaults(faults);
  model.onCancelOrderButtonPress();
  expect(model.confirmationModalDescription).toContain('limit order');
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
  const { lotsInputTitle, priceInputTitle, stopLoss } = model;
  expect([lotsInputTitle, priceInputTitle]).toEqual(['Lots to sell', 'Limit price']);
  expect([stopLoss?.price, stopLoss?.displayAmount]).toEqual([1.12, '-$500.00']);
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
    const isBuy = side === 'buy';
    await desk.pinPrice('EURUSD', isBuy ? 0.8 : 0.9, isBuy ? 0.9 : 1);
    await until(() => model.marketPrice === 0.9);
    expect(model.formattedMarketPrice).toBe('0.90000');
    setPrice(model, wrong);
    await model.onUpdateOrderPress();
    expect([model.priceInput?.errorMessage, model.faultySection]).toEqual([message, 'price']);
    expect(await readLedger()).toEqual([]);
    setPrice(model, right);
    expect([model.priceInput?.errorMessage, model.saveChangesButtonDisabled]).toEqual([undefined, false]);
  },
);

it('of an order that the free margin no longer covers, takes a stop loss and a smaller size, but no larger one', async () => {
  const { model } = await open({ ...LIMIT, volume: 50 });
  expect(model.isLowMargin).toBe(true);
  model.stopLoss?.onToggle();
  model.stopLoss?.onSyncValues(1.07);
  await model.onUpdateOrderPress();
  expect(model.order?.stopLoss?.stopPrice).toBe(1.07);
  model.lotsInput?.onInputChange('50.01');
  expect([model.lotsInput?.hasError, model.saveChangesButtonDisabled]).toEqual([true, true]);
  model.lotsInput?.onInputChange('49');
  await model.onUpdateOrderPress();
  expect([model.isLowMargin, model.order?.volume]).toEqual([true, 49]);
});

it.each<[string, string | undefined, (model: AppManagePendingOrderViewModel) => void]>([
  ['price', 'Enter a price', (model) => setPrice(model, '')],
  ['lots', 'Enter the number of lots', ({ lotsInput }) => lotsInput?.onInputChange('')],
  ['lots', undefined, ({ lotsInput }) => lotsInput?.onInputChange('0.005')],
  ['expiry', 'Choose an expiry date and time in the future', () => movePhoneClock(10 * 86_400_000)],
  ['stopLoss', 'Enter a stop loss', ({ stopLoss }) => stopLoss?.priceViewModel.input?.onInputChange('')],
  ['stopLoss', undefined, ({ stopLoss }) => stopLoss?.onSyncValues(1.1)],
  ['takeProfit', undefined, ({ takeProfit }) => takeProfit?.onSyncValues(1.07)],
])('sends nothing while the field "%s" is empty or wrong, and says: %s', async (section, hint, spoil) => {
  const { model, errorToasts } = await open({ ...PROTECTED, expires: EXPIRY });
  model.managePendingOrderTabBarViewModel.onSelectTab('Info');
  setPrice(model, '1.085');
  spoil(model);
  await until(() => model.saveChangesButtonDisabled);
  await model.onSaveChangesPress();
  await model.onUpdateOrderPress();
  expect(errorToasts()).toMatchObject(hint ? [{ title: hint }] : []);
  expect([model.faultySection, model.managePendingOrderTabBarViewModel.tabType]).toEqual([
    section,
    'Manage order',
  ]);
  expect(await readLedger()).toEqual([]);
});

it('saves a change whose expiry has passed only for a phone that is days ahead', async () => {
  const { model } = await open({ ...LIMIT, expires: EXPIRY });
  movePhoneClock(10 * 86_400_000);
  runInAction(() => connectorLead.set(-10 * 86_400_000));
  onTestFinished(() => runInAction(() => connectorLead.set(0)));
  setPrice(model, '1.085');
  await model.onSaveChangesPress();
  expect(await readLedger()).toHaveLength(1);
});

it.each<[string, (model: AppManagePendingOrderViewModel) => void, number[]]>([
  ['price', (model) => setPrice(model, '1.085'), [2, 1.085]],
  ['lots', ({ lotsInput }) => lotsInput?.onInputChange('0.5'), [0.5, 1.088]],
])(
  "follows another device's change in the fields that nobody has touched: not in %s",
  async (_, touch, kept) => {
    const { app, model, orderCode } = await open(PROTECTED);
    touch(model);
    const { accountId } = app.activeTradingAccountStore.activeAccount!;
    const { symbol, side, type } = model.order!;
    const tif = TIME_IN_FORCE_GTD;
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
    ]).toEqual([...kept, EXPIRY, 1.07, undefined]);
    setPrice(model, '1.088');
    model.lotsInput?.onInputChange('2');
    expect(model.hasPendingOrderChanges).toBe(false);
  },
);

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

it.each<[string, (started: Awaited<ReturnType<typeof open>>) => void]>([
  ['has closed', ({ model }) => model.initializer.clear()],
  // The next account may have an order with the same number.
  [
    'is of an account that is no longer in use',
    ({ stores }) => {
      stores.isRetired = true;
    },
  ],
])('sends nothing once its screen %s', async (_, end) => {
  const started = await open();
  const { model } = started;
  setPrice(model, '1.085');
  end(started);
  await Promise.all([model.onSaveChangesPress(), model.onCancelOrderPress()]);
  expect(await readLedger()).toEqual([]);
});

it('opens before the portfolio has come, and takes no new price while the market has none', async () => {
  const { app, close } = await open();
  const { orders } = await desk.setBook({ orders: [LIMIT] }, '5004');
  const { orderId, symbol } = orders[0]!;
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  const model = new AppManagePendingOrderViewModel(app.foregroundStore, {
    orderId,
    symbol,
    routeKey: 'next',
  });
  onTestFinished(model.initializer.clear);
  model.initializer.start();
  expect(model.order).toBe(undefined);
  await app.foregroundStore.initializer.start();
  await until(() => !!model.priceInput);
  expect([model.entryPrice, close.mock.calls]).toEqual([1.09, []]);
  setPrice(model, '1.2');
  expect([model.priceInput?.errorMessage, model.saveChangesButtonDisabled]).toEqual([
    'Market price unavailable',
    true,
  ]);
});
