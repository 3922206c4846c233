import { observable, runInAction } from 'mobx';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { AppManagePositionViewModel } from '#/features/manage-trade/view-models/position/AppManagePositionViewModel';
import { ClosePositionTabViewModel } from '#/features/manage-trade/view-models/position/ClosePositionTabViewModel';
import { PositionDetailViewModel } from '#/features/manage-trade/view-models/position/PositionDetailViewModel';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, withSandbox } from '../../test/startStores';

const POSITION = { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09 } as const;
const REFUSED = { nextCallError: 1 };

withSandbox();

/** The screen of a position, without its views. */
const open = async (position: object = {}) => {
  const started = await startPortfolio({ positions: [{ ...POSITION, ...position }] });
  const { app, book, stores } = started;
  const closeRoute = vi.spyOn(app.navigationStore, 'closeRoute').mockImplementation(() => {});
  const [{ positionId } = { positionId: '' }] = book.positions;
  const model = new AppManagePositionViewModel(stores, { positionId, routeKey: 'position' });
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  watch(() => [model.oppositeMarketPrice, model.conversionRate, model.manageTradeChartViewModel.chartOrder]);
  await until(() => !!model.oppositeMarketPrice && !!model.conversionRate);
  const risk = model.positionRiskTabViewModel!;
  return {
    ...started,
    model,
    risk,
    lots: model.lotsInputViewModel!,
    close: () => model.closePositionViewModel!.onClosePositionPress(),
    /** As often as the screen has left. */
    countLeaves: () => closeRoute.mock.calls.filter(([key]) => key === 'position').length,
    enter: (editor: 'stopLoss' | 'takeProfit', price: string) => {
      const { enabled, onToggle, priceViewModel } = risk[`${editor}ViewModel`];
      if (!enabled) onToggle();
      priceViewModel.input!.onInputChange(price);
    },
    readCalls: async () =>
      (await desk.readBook()).ledger.map(({ call, fields, outcome }) => [call, outcome, fields]),
    readProtections: async () => {
      const [held] = (await desk.readBook()).positions;
      return [held?.stopLoss?.stopPrice, held?.takeProfit?.limitPrice];
    },
  };
};

describe('closing', () => {
  it.each([
    ['0.3', 1, 0.3, [0.7]],
    ['1', 1, 0, []],
    // Rounded to the sizes of new trades, it would be all of it.
    ['0.1', 0.104, 0.1, [0.004]],
  ])(
    '%s lots of %f sends exactly that once, and leaves once, although the push comes first',
    async (text, held, volume, left) => {
      const { app, close, countLeaves, lots, model, readCalls } = await open({ volume: held });
      await setFaults({ lateReplyMs: 200 });
      lots.onInputChange(text);
      const closing = [close(), close()];
      await until(() => app.portfolioStore.positions[0]?.volume !== held);
      expect(model.closePositionViewModel?.isClosingPosition).toBe(true);
      // What is left of the position is on screen by now.
      await Promise.all([...closing, close()]);
      // The screen is on its way out, and the button still takes a tap.
      await close();
      expect(await readCalls()).toMatchObject([['closePosition', 'executed', { volume }]]);
      expect(app.portfolioStore.positions.map((position) => position.volume)).toEqual(left);
      expect(countLeaves()).toBe(1);
    },
  );

  it('keeps the portfolio from closing the same position meanwhile', async () => {
    const { close, lots, portfolio, readCalls } = await open();
    lots.onInputChange('0.3');
    await setFaults({ dealNextAfterMs: 300 });
    const closing = close();
    await portfolio.actions.onCloseAllPositionsPress();
    await closing;
    expect(await readCalls()).toMatchObject([['closePosition', 'executed', { volume: 0.3 }]]);
  });

  it('takes away what the portfolio said of an attempt that was refused there', async () => {
    const { askToClose, close, confirm, errorToasts, readCalls } = await open();
    await setFaults(REFUSED);
    askToClose();
    await confirm();
    expect(errorToasts()).toHaveLength(1);
    await close();
    expect([(await readCalls()).map(([, outcome]) => outcome), errorToasts()]).toEqual([
      ['refused', 'executed'],
      [],
    ]);
  });

  it('is held for everything but a size that the position has, and while the market is closed', async () => {
    const { close, lots, model, readCalls, stores } = await open();
    const tryToClose = async (text: string) => {
      lots.onInputChange(text);
      expect([text, model.closePositionViewModel?.isClosePositionDisabled]).toEqual([text, true]);
      await close();
    };
    for (const text of ['', '.', '0', '0.001', '1.01', '0.305']) await tryToClose(text);
    vi.spyOn(stores.marketDataStore, 'getMarketStatus').mockReturnValue('market-closed');
    await tryToClose('0.3');
    expect(await readCalls()).toEqual([]);
  });

  it.each([
    // No new trade could have this size.
    [0.005, '0.005'],
    // What 0.3 - 0.2, 0.1 + 0.2 and 100.1 - 100 come to in binary arithmetic.
    [0.09999999999999998, '0.10'],
    [0.30000000000000004, '0.30'],
    [0.09999999999999432, '0.10'],
  ])('all of an odd rest of %f lots is possible', async (volume, text) => {
    const { close, lots, model, readCalls, stores } = await open({ volume });
    expect([lots.displayValue, lots.errorMessage]).toEqual([text, undefined]);
    const { maxLots } = new ClosePositionTabViewModel(stores, model);
    expect([maxLots, new PositionDetailViewModel(model).lotsInfo]).toEqual([text, `${Number(text)} Lots`]);
    await close();
    expect(await readCalls()).toMatchObject([['closePosition', 'executed', { volume: 0 }]]);
  });

  it('all of it stays all of it when a part is closed elsewhere, and a part never becomes all', async () => {
    const { app, book, lots, model } = await open();
    const closeElsewhere = async (volume: number) => {
      const { positionId, side, symbol } = book.positions[0]!;
      const before = model.position?.volume;
      const accountId = app.activeTradingAccountStore.requestAccountId;
      await app.networkStore.connectorHttpClient.closePosition({
        accountId,
        positionId,
        side,
        symbol,
        volume,
      });
      await until(() => model.position?.volume !== before);
    };
    await closeElsewhere(0.2);
    expect(lots.value).toBe(0.8);
    lots.onInputChange('0.5');
    await closeElsewhere(0.3);
    expect(lots.value).toBe(undefined);
    lots.onInputChange('0.4');
    await closeElsewhere(0.2);
    expect([lots.value, lots.hasError]).toEqual([0.4, true]);
  });

  it.each([
    ['refused', REFUSED, 'Could not close 0.50 EURUSD'],
    ['lost', { loseNextRequest: '502' }, 'We could not confirm your request'],
  ])('that is %s says so, stays on the screen and can be tried again', async (_, faults, title) => {
    const { close, countLeaves, errorToasts, lots, model } = await open();
    lots.onInputChange('0.50');
    await setFaults(faults);
    await close();
    expect(errorToasts()).toMatchObject([{ title }]);
    expect(countLeaves()).toBe(0);
    await setFaults({ latePushMs: 200 });
    await close();
    // Whoever sees the position as it was closes it again.
    expect([countLeaves(), errorToasts(), model.position?.volume]).toEqual([1, [], 0.5]);
  });

  it('does not wait for protections that hang, which then fail without a word', async () => {
    const { close, countLeaves, enter, errorToasts, readCalls, risk } = await open();
    enter('stopLoss', '1.08');
    enter('takeProfit', '1.15');
    await setFaults({ lateReplyMs: 300 });
    await Promise.all([risk.onUpdatePositionPress(), close()]);
    expect(await readCalls()).toContainEqual(['closePosition', 'executed', expect.anything()]);
    expect([countLeaves(), errorToasts()]).toEqual([1, []]);
  });

  it('with a lost reply goes by its event, and a second press does not close the other half', async () => {
    const { close, countLeaves, errorToasts, lots, model, readCalls } = await open();
    lots.onInputChange('0.5');
    await setFaults({ loseNextReply: '502', latePushMs: 300 });
    await Promise.all([close(), close()]);
    expect([errorToasts(), countLeaves(), model.position?.volume]).toEqual([[], 1, 0.5]);
    expect(await readCalls()).toHaveLength(1);
  });
});

describe('protecting', () => {
  it('sends new protections before it takes others away, and shows them as saved once the broker has them', async () => {
    const { book, enter, readCalls, readProtections, risk } = await open({ stopLoss: 1.08 });
    const { positionId } = book.positions[0]!;
    risk.stopLossViewModel.onToggle();
    enter('takeProfit', '1.15');
    expect(risk.isUpdatePositionButtonDisabled).toBe(false);
    await setFaults(REFUSED);
    await risk.onUpdatePositionPress();
    expect(await readProtections()).toEqual([1.08, undefined]);
    await setFaults({ latePushMs: 200 });
    await Promise.all([risk.onUpdatePositionPress(), risk.onUpdatePositionPress()]);
    expect(risk.isUpdatePositionButtonDisabled).toBe(true);
    expect((await readCalls()).map(([call, outcome]) => [call, outcome])).toEqual([
      ['placeOrder', 'refused'],
      ['placeOrder', 'executed'],
      ['cancelOrder', 'executed'],
    ]);
    expect(await readProtections()).toEqual([undefined, 1.15]);
    enter('takeProfit', '1.16');
    await risk.onUpdatePositionPress();
    expect(risk.isUpdatePositionButtonDisabled).toBe(true);
    expect(await readProtections()).toEqual([undefined, 1.16]);
    const side = ProtoOrvoTradeSide.TRADE_SIDE_SELL;
    const order = { positionEffect: 'CLOSE', positionId, side, volume: 0, limitPrice: 1.16 };
    expect((await readCalls()).at(-1)).toMatchObject(['modifyOrder', 'executed', { order }]);
  });

  it('adds no second stop loss when only the take profit has failed and is tried again', async () => {
    const { app, enter, errorToasts, readCalls, readProtections, risk } = await open();
    enter('stopLoss', '1.08');
    enter('takeProfit', '1.15');
    const client = app.networkStore.connectorHttpClient;
    const placeOrder = client.placeOrder.bind(client);
    vi.spyOn(client, 'placeOrder').mockImplementationOnce(async (order) => {
      const reply = await placeOrder(order);
      await setFaults({ ...REFUSED, latePushMs: 200 });
      return reply;
    });
    await risk.onUpdatePositionPress();
    expect(errorToasts()).toHaveLength(1);
    expect([risk.stopLossViewModel.isDirty, risk.takeProfitViewModel.isDirty]).toEqual([false, true]);
    await clearFaults();
    await risk.onUpdatePositionPress();
    expect((await readCalls()).filter(([, outcome]) => outcome === 'executed')).toHaveLength(2);
    expect(await readProtections()).toEqual([1.08, 1.15]);
    expect([errorToasts(), risk.isUpdatePositionButtonDisabled]).toEqual([[], true]);
  });

  it('is held while a protection is empty or on the wrong side of the market', async () => {
    const { enter, readCalls, risk, stores } = await open();
    const { onSelectTab, onToggle } = risk.stopLossViewModel;
    for (const text of ['', '.', '0', '1.1']) {
      enter('stopLoss', text);
      expect([text, risk.isUpdatePositionButtonDisabled]).toEqual([text, true]);
      await risk.onUpdatePositionPress();
    }
    onToggle();
    // There is a price to begin with, and nobody can tell its amount.
    vi.spyOn(stores.conversionRateStore, 'get').mockReturnValue(undefined);
    onToggle();
    onSelectTab('Amount');
    expect([risk.stopLossViewModel.price, risk.isUpdatePositionButtonDisabled]).toEqual([1.0945, true]);
    expect(await readCalls()).toEqual([]);
  });

  it.each([
    ['adds', {}],
    ['changes', { takeProfit: 1.14 }],
  ])('%s what stood there at the press, and keeps what is typed meanwhile', async (_, position) => {
    const { enter, readProtections, risk } = await open(position);
    enter('stopLoss', '1.08');
    enter('takeProfit', '1.15');
    const updating = risk.onUpdatePositionPress();
    enter('takeProfit', '1.16');
    await updating;
    expect(await readProtections()).toEqual([1.08, 1.15]);
    expect([risk.takeProfitViewModel.price, risk.isUpdatePositionButtonDisabled]).toEqual([1.16, false]);
  });

  it('saves an amount as the price that it meant at the press, though the rate moves meanwhile', async () => {
    const { readProtections, risk, stores } = await open();
    const rate = observable.box(1);
    vi.spyOn(stores.conversionRateStore, 'get').mockImplementation(() => rate.get());
    const { amountViewModel, onSelectTab, onToggle } = risk.stopLossViewModel;
    onToggle();
    onSelectTab('Amount');
    amountViewModel.input?.onInputChange('-1000');
    await setFaults({ latePushMs: 200 });
    const updating = risk.onUpdatePositionPress();
    runInAction(() => rate.set(1.1));
    await updating;
    expect(await readProtections()).toEqual([1.08, undefined]);
    expect([risk.stopLossViewModel.price, risk.isUpdatePositionButtonDisabled]).toEqual([1.08, true]);
  });

  it('that fails after a switch of account is told, with its account', async () => {
    const { app, enter, errorToasts, risk } = await open();
    enter('stopLoss', '1.08');
    const refusal = Promise.withResolvers<never>();
    vi.spyOn(app.networkStore.connectorHttpClient, 'placeOrder').mockReturnValueOnce(refusal.promise);
    const updating = risk.onUpdatePositionPress();
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    refusal.reject(new Error('Refused'));
    await updating;
    expect(errorToasts()).toMatchObject([
      { title: 'Trading account 5001: Your stop loss or take profit could not be changed', autoHide: false },
    ]);
  });

  it('does not pass a rejected protection off as saved', async () => {
    const { enter, errorToasts, readProtections, risk } = await open();
    enter('stopLoss', '1.08');
    await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
    await risk.onUpdatePositionPress();
    expect(await readProtections()).toEqual([undefined, undefined]);
    expect(errorToasts().map(({ title }) => title)).not.toContain('We could not confirm your request');
    expect([risk.stopLossViewModel.price, risk.isUpdatePositionButtonDisabled]).toEqual([1.08, false]);
    await risk.onUpdatePositionPress();
    expect(await readProtections()).toEqual([1.08, undefined]);
  });

  it('is over as soon as a refusal has been told, though the lists are slow', async () => {
    const { enter, errorToasts, risk } = await open();
    enter('stopLoss', '1.08');
    await setFaults({ latePushMs: 2000, rejectNextOrder: { rejectReason: 'Error code: 104' } });
    const updating = risk.onUpdatePositionPress();
    await until(() => errorToasts().length > 0);
    const toldAt = performance.now();
    await updating;
    expect(performance.now() - toldAt).toBeLessThan(1800);
  });

  it('shows the stop loss that another device sets, and has nothing to save', async () => {
    const { app, book, risk } = await open();
    const { positionId, symbol } = book.positions[0]!;
    await app.networkStore.connectorHttpClient.placeOrder({
      accountId: app.activeTradingAccountStore.requestAccountId,
      symbol,
      positionId,
      side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
      type: ProtoOrvoOrderType.ORDER_TYPE_STOP,
      tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
      stopPrice: 1.08,
      volume: 0,
    });
    await until(() => risk.stopLossViewModel.price === 1.08);
    expect(risk.isUpdatePositionButtonDisabled).toBe(true);
  });

  it('counts a protection that went through with a lost reply as saved', async () => {
    const { enter, errorToasts, readCalls, risk } = await open();
    enter('stopLoss', '1.08');
    await setFaults({ loseNextReply: 'empty' });
    await risk.onUpdatePositionPress();
    expect(errorToasts()).toEqual([]);
    expect([risk.isUpdatePositionButtonDisabled, (await readCalls()).length]).toEqual([true, 1]);
  });
});

it('a position that its stop loss closes while it is edited ends the screen once, which says the same until then', async () => {
  const { close, countLeaves, lots, model, risk } = await open({ stopLoss: 1.08 });
  const read = () => [model.symbolName, model.volume, lots.value, risk.stopLossViewModel.price];
  const before = read();
  await desk.pinPrice('EURUSD', 1.07, 1.0702);
  await until(() => !model.position);
  await close();
  await risk.onUpdatePositionPress();
  expect([countLeaves(), ...read()]).toEqual([1, ...before]);
});

it.each([
  ['buy', 150, '150.000', 149.25, '+$250.00'],
  ['sell', 150.02, '150.020', 150.77, '-$1,770.00'],
])(
  'the stop loss of a %s is judged by the price at which that would close: %f',
  async (side, price, text, first, amount) => {
    await desk.pinPrice('USDJPY', 150, 150.02);
    const { enter, model, risk, stores } = await open({ symbol: 'USDJPY', side, openPrice: 149 });
    const rates: Record<string, number> = { 'JPY USD': 0.01 };
    vi.spyOn(stores.conversionRateStore, 'get').mockImplementation((from, to) => rates[`${from} ${to}`]);
    const editor = risk.stopLossViewModel;
    editor.onToggle();
    expect([model.currentPrice, editor.price, editor.displayAmount]).toEqual([text, first, amount]);
    expect(new PositionDetailViewModel(model).change).toBe(side === 'buy' ? '+1.000' : '+1.020');
    const isTaken = (stopPrice: number) => {
      enter('stopLoss', stopPrice.toFixed(3));
      return !editor.hasError;
    };
    const way = side === 'buy' ? -0.001 : 0.001;
    expect([isTaken(price + way), isTaken(price)]).toEqual([true, false]);
  },
);

it('after a switch of account the screen sends nothing, and the next one waits for its portfolio', async () => {
  const { app, close, countLeaves, enter, model, risk, stores } = await open();
  enter('stopLoss', '1.08');
  const { positions } = await desk.setBook({ positions: [POSITION] }, '5004');
  // The instruments are there before it.
  await setFaults({ latePushMs: 300 });
  // The other account may have a position with the same number.
  vi.spyOn(stores.accountSummaryViewModel, 'getPosition').mockReturnValue(model.position);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  const { positionId } = positions[0]!;
  const next = new AppManagePositionViewModel(app.foregroundStore, { positionId, routeKey: 'position' });
  next.initializer.start();
  onTestFinished(next.initializer.clear);
  expect(next.position).toBe(undefined);
  await app.foregroundStore.initializer.start();
  await until(() => !!next.lotsInputViewModel);
  await Promise.all([close(), risk.onUpdatePositionPress()]);
  expect([next.lotsInputViewModel?.value, countLeaves()]).toEqual([1, 0]);
  const books = await Promise.all([desk.readBook(), desk.readBook('5004')]);
  expect(books.flatMap(({ ledger }) => ledger)).toEqual([]);
});

it('a line that is dropped on the chart and its field follow each other', async () => {
  const { enter, model, readCalls, risk } = await open({ stopLoss: 1.08 });
  const chart = model.manageTradeChartViewModel;
  chart.onChartStopLossChange('1.085');
  // The screen opens with the button that closes, and only the other one saves.
  expect([risk.stopLossViewModel.price, model.isUpdatePositionButtonVisible]).toEqual([1.085, true]);
  enter('stopLoss', '1.2');
  expect(chart.chartOrder?.stopLoss).toMatchObject({ estimatedLoss: '-', isStopLossValid: false });
  enter('stopLoss', '1.084');
  expect(chart.chartOrder?.stopLoss).toMatchObject({ price: '1.084', isOn: true, isStopLossValid: true });
  // The page is not to be trusted, and is told what holds.
  const before = chart.chartOrder;
  for (const text of ['', 'x', '-1', '0']) chart.onChartStopLossChange(text);
  expect(risk.stopLossViewModel.price).toBe(1.084);
  expect(chart.chartOrder).not.toBe(before);
  // Where nothing can save it, it must not look like what the broker has.
  model.managePositionTabBarViewModel.onSelectTab('Info');
  expect(chart.chartOrder?.stopLoss).toMatchObject({ price: '1.08', estimatedLoss: '-$1,000.00' });
  chart.onChartAddOrRemoveProtectionButtonPress('tp', true);
  chart.onChartAddOrRemoveProtectionButtonPress('tp', true);
  expect([risk.takeProfitViewModel.enabled, model.isUpdatePositionButtonVisible]).toEqual([true, true]);
  // The bin only leads to where the size is chosen.
  chart.onChartCloseTradeIconPress();
  expect([model.isClosePositionButtonVisible, await readCalls()]).toEqual([true, []]);
});
