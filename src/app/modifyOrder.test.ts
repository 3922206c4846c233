import { autorun } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { trackLotEntry } from '#/features/manage-trade/screens/pending-order/legacy/parts/fields/trackLotEntry';
import { ModifyOrderViewModel } from '#/features/manage-trade/view-models/order/legacy/ModifyOrderViewModel';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import type { PlannedOrder } from '../../sandbox/desk/BookPlan';
import { startPortfolio, until } from '../../test/startPortfolio';
import { desk, setFaults, withSandbox } from '../../test/startStores';

withSandbox();

/** The older screen of one order, without its views. */
const open = async (changes: Partial<PlannedOrder> = {}, { hasRate = true } = {}) => {
  const order = { symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1.09, ...changes } as const;
  const started = await startPortfolio({ orders: [order] });
  const { app, stores, visit } = started;
  const { orderId, symbol } = app.portfolioStore.orders[0]!;
  visit('order');
  const close = vi.fn();
  Object.defineProperty(app.navigationStore, 'closeRoute', { value: close });
  if (!hasRate) vi.spyOn(stores.conversionRateStore, 'get').mockReturnValue(undefined);
  const model = new ModifyOrderViewModel(stores, { orderId, symbol, routeKey: 'order' });
  onTestFinished(autorun(() => [model.saveChangesButtonDisabled, model.chart.chartOrder]));
  onTestFinished(model.initializer.clear);
  await model.initializer.start();
  await until(() => !!model.marketPrice && !!model.conversionRate === hasRate);
  // Or this call would meet the fault that is meant for the next one.
  await until(() => !model.interestInfoViewModel.requestSwapRates.isLoading);
  return { ...started, model, close, readLedger: async () => (await desk.readBook()).ledger };
};

it('closes once the order has been changed, and not when the broker rejects the change', async () => {
  const { model, close } = await open();
  model.chart.onChartPriceChange(1.085);
  await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
  await model.onModifyPress();
  expect([model.entryPrice, model.canModify, close.mock.calls]).toEqual([1.085, true, []]);
  await model.onModifyPress();
  expect([model.order?.limitPrice, close.mock.calls]).toEqual([1.085, [['order']]]);
});

it('takes nothing from the chart while a change is on its way, and closes with it', async () => {
  const { model, close } = await open();
  const { chart } = model;
  chart.onChartPriceChange(1.085);
  await setFaults({ lateReplyMs: 300 });
  const saving = model.onModifyPress();
  chart.onChartPriceChange(1.07);
  chart.onChartAddOrRemoveProtectionButtonPress('sl', true);
  chart.onChartCloseTradeIconPress();
  expect([model.entryPrice, model.stopLoss?.enabled, model.isCancelModalShowing]).toEqual([
    1.085,
    false,
    false,
  ]);
  await saving;
  expect(close.mock.calls).toEqual([['order']]);
});

it('a second tap on a lifetime, whose sheet has gone by then, does not send the order', async () => {
  const { model, readLedger } = await open();
  model.orderLifetimeViewModel?.onSelectOrderLifetimeType(ProtoOrvoTimeInForce.TIME_IN_FORCE_DAY);
  await model.onModifyPress();
  expect([model.canModify, await readLedger()]).toEqual([true, []]);
});

it.each<[string, (model: ModifyOrderViewModel) => void]>([
  ['Price must be lower than 1.10019', ({ priceInput }) => priceInput?.onInputChange('1.2')],
  ['Enter a price', ({ priceInput }) => priceInput?.onInputChange('')],
  ['Check this number', ({ priceInput }) => priceInput?.onInputChange('1.0.9')],
  [
    'Too many decimal places in the price. Maximum: 5',
    ({ priceInput }) => priceInput?.onInputChange('1.085123'),
  ],
  ['Not enough margin. Reduce trade size or add funds', ({ lotsInput }) => lotsInput?.onInputChange('90')],
  ['Maximum order size is 100', ({ lotsInput }) => lotsInput?.onInputChange('5000')],
  [
    'Stop loss must be lower than or equal to 1.08999',
    ({ stopLoss }) => {
      stopLoss?.onToggle();
      stopLoss?.priceViewModel.input?.onInputChange('1.095');
    },
  ],
])('sends nothing that the broker would not take, and says: %s', async (description, change) => {
  const { model, errorToasts, readLedger } = await open();
  expect(model.canModify).toBe(false);
  change(model);
  expect(model.canModify).toBe(true);
  await model.onModifyPress();
  expect(errorToasts()).toMatchObject([{ title: 'Your order could not be modified', description }]);
  expect(await readLedger()).toEqual([]);
});

it('begins a protection 5.1 pips from the entry, where that is more than five spreads', async () => {
  const { model } = await open();
  await desk.pinPrice('EURUSD', 1.1, 1.1001);
  await until(() => model.marketPrice === 1.1001);
  model.chart.onChartAddOrRemoveProtectionButtonPress('sl', true);
  model.chart.onChartAddOrRemoveProtectionButtonPress('tp', true);
  expect([model.stopLoss?.price, model.takeProfit?.price]).toEqual([1.08949, 1.09051]);
});

it.each(['Price', 'Pips'] as const)(
  'protects an order while no rate tells what that comes to (%s)',
  async (unit) => {
    const { model, errorToasts, readLedger } = await open({}, { hasRate: false });
    const stopLoss = model.stopLoss!;
    stopLoss.onToggle();
    stopLoss.onSelectTab(unit);
    const { priceViewModel, pipsViewModel } = stopLoss;
    if (unit === 'Price') priceViewModel.input?.onInputChange('1.08');
    else pipsViewModel.input?.onInputChange('100');
    expect(model.chart.chartOrder?.stopLoss).toMatchObject({ price: '1.08', estimatedLoss: '-' });
    await model.onModifyPress();
    expect(errorToasts()).toEqual([]);
    expect(await readLedger()).toMatchObject([{ call: 'protectOrder', fields: { stopLoss: 1.08 } }]);
  },
);

it('reports a protection that the form has switched, with its price, and none that the chart has', async () => {
  const { model, track } = await open({ type: 'stop', price: 1.12 });
  const readEvents = () => track.mock.calls.filter(([name]) => name === 'Toggle Clicked');
  model.chart.onChartAddOrRemoveProtectionButtonPress('sl', true);
  model.chart.onChartAddOrRemoveProtectionButtonPress('sl', false);
  expect(readEvents()).toEqual([]);
  model.onProtectionSwitch(model.stopLoss!);
  model.onProtectionSwitch(model.stopLoss!);
  const event = {
    location: 'Order Modification Modal',
    order_type: 'Stop',
    order_side: 'Buy',
    symbol: 'EURUSD',
    label: 'Stop Loss',
    price: '1.119',
  };
  expect(readEvents().map(([, properties]) => properties)).toEqual([
    { ...event, state: true },
    { ...event, state: false },
  ]);
});

it.each([
  ['90', true],
  ['5000', false],
  ['', false],
])('reports the size "%s" when its field is left: %s', async (text, isReported) => {
  const { model, track } = await open();
  model.lotsInput?.onInputChange(text);
  trackLotEntry(model);
  expect(track.mock.calls.some(([name]) => name === 'Lot Size Entered')).toBe(isReported);
});

it('keeps of a protection what shows when the price of the order changes: its pips, or its price', async () => {
  const { model } = await open({ stopLoss: 1.088, takeProfit: 1.1 });
  const { priceInput, stopLoss, takeProfit } = model;
  stopLoss?.onSelectTab('Pips');
  priceInput?.onInputChange('1.091');
  expect([stopLoss?.pipsViewModel.input?.displayValue, stopLoss?.price, takeProfit?.price]).toEqual([
    '20.0',
    1.089,
    1.1,
  ]);
  // Where it is dropped is a price.
  model.chart.onChartStopLossChange('1.087');
  priceInput?.onInputChange('1.092');
  expect([stopLoss?.selectedTab, stopLoss?.price]).toEqual(['Price', 1.087]);
});

it('does not move a protection in pips because another device has moved the order', async () => {
  const { app, model } = await open({ stopLoss: 1.088 });
  model.stopLoss?.onSelectTab('Pips');
  const { orderCode, side, symbol, tif, type, volume } = model.order!;
  await app.networkStore.connectorHttpClient.protectOrder({
    accountId: app.activeTradingAccountStore.requestAccountId,
    order: { orderCode, side, symbol, tif, type, volume, limitPrice: 1.091, positionEffect: 'OPEN' },
    stopLoss: 1.088,
    takeProfit: 0,
  });
  await until(() => model.entryPrice === 1.091);
  expect([model.stopLoss?.price, model.stopLoss?.pipsViewModel.input?.displayValue, model.canModify]).toEqual(
    [1.088, '30.0', false],
  );
});

it.each([{}, { stopLoss: 1.08 }])('keeps a typed price while its switch is off (%j)', async (order) => {
  const { model } = await open(order);
  const stopLoss = model.stopLoss!;
  if (!stopLoss.enabled) stopLoss.onToggle();
  stopLoss.priceViewModel.input?.onInputChange('1.085');
  stopLoss.onToggle();
  expect(stopLoss.price).toBe(undefined);
  stopLoss.onToggle();
  expect([stopLoss.price, stopLoss.priceViewModel.input?.displayValue]).toEqual([1.085, '1.08500']);
});

it('asks before it cancels, and closes the question whatever the broker says', async () => {
  const { model, close, errorToasts, readLedger } = await open();
  model.chart.onChartCloseTradeIconPress();
  expect(model.isCancelModalShowing).toBe(true);
  await setFaults({ nextCallError: 1 });
  await model.onConfirmCancelPress();
  expect(errorToasts()).toMatchObject([{ title: 'Your order could not be cancelled' }]);
  expect([model.isCancelModalShowing, close.mock.calls]).toEqual([false, []]);

  await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
  model.onCancelPress();
  await model.onConfirmCancelPress();
  expect([model.isCancelModalShowing, close.mock.calls]).toEqual([false, []]);

  model.onCancelPress();
  await Promise.all([model.onConfirmCancelPress(), model.onConfirmCancelPress()]);
  expect([model.isCancelModalShowing, close.mock.calls]).toEqual([false, [['order']]]);
  expect((await readLedger()).filter(({ outcome }) => outcome === 'executed')).toHaveLength(1);
});

it('its sheet makes way for the chart, and covers it', async () => {
  const { model } = await open();
  const { chart } = model;
  const positions = [model.sheetPosition];
  for (const move of [
    chart.onChartExpandTogglePress,
    chart.onChartExpandTogglePress,
    () => model.setSheetPosition('Bottom'),
    () => model.setSheetPosition('Top'),
    () => model.setSheetPosition('Middle'),
  ]) {
    move();
    positions.push(model.sheetPosition);
  }
  expect(positions).toEqual(['Middle', 'Bottom', 'Middle', 'Bottom', 'Top', 'Middle']);
});
