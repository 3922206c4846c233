import { observable, runInAction } from 'mobx';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { AppManagePositionViewModel } from '#/features/manage-trade/view-models/position/AppManagePositionViewModel';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, withSandbox } from '../../test/startStores';

const POSITION = { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09 } as const;
const REFUSED = { nextCallError: 4 };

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
    countLeaves: () => closeRoute.mock.calls.length,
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
    ['0.3', 0.3, [0.7]],
    ['1', 0, []],
  ])(
    '%s lots of one sends exactly that once, and leaves once, although the push comes first',
    async (text, volume, left) => {
      const { app, close, countLeaves, lots, readCalls } = await open();
      await setFaults({ lateReplyMs: 200 });
      lots.onInputChange(text);
      const closing = [close(), close()];
      await until(() => app.portfolioStore.positions[0]?.volume !== 1);
      // What is left of the position is on screen by now.
      await Promise.all([...closing, close()]);
      expect(await readCalls()).toMatchObject([['closePosition', 'executed', { volume }]]);
      expect(app.portfolioStore.positions.map((position) => position.volume)).toEqual(left);
      await close();
      expect(countLeaves()).toBe(1);
    },
  );

  it('is held for everything but a size that the position has', async () => {
    const { close, lots, model, readCalls } = await open();
    for (const text of ['', '.', '0', '0.001', '1.01', '0.305']) {
      lots.onInputChange(text);
      expect([text, model.closePositionViewModel?.isClosePositionDisabled]).toEqual([text, true]);
      await close();
    }
    expect(await readCalls()).toEqual([]);
  });

  it('of an odd rest that no new trade could have is possible', async () => {
    const { close, lots, readCalls } = await open({ volume: 0.005 });
    expect([lots.displayValue, lots.errorMessage]).toEqual(['0.005', undefined]);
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

  it('that is refused says so, stays on the screen and can be tried again', async () => {
    const { close, countLeaves, errorToasts, lots } = await open();
    lots.onInputChange('0.5');
    await setFaults(REFUSED);
    await close();
    expect(errorToasts()).toMatchObject([{ title: 'Could not close 0.5 EURUSD' }]);
    expect(countLeaves()).toBe(0);
    await close();
    expect([countLeaves(), errorToasts()]).toEqual([1, []]);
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

  it('with a lost reply is unknown, and a second press does not close the other half', async () => {
    const { close, countLeaves, errorToasts, lots, model, readCalls } = await open();
    lots.onInputChange('0.5');
    await setFaults({ loseNextReply: '502', latePushMs: 300 });
    const closing = close();
    await until(() => errorToasts().length > 0);
    expect(model.closePositionViewModel?.isClosingPosition).toBe(true);
    await closing;
    expect(errorToasts()).toMatchObject([{ title: 'We could not confirm your request' }]);
    expect([countLeaves(), model.position?.volume]).toEqual([0, 0.5]);
    await close();
    expect(await readCalls()).toHaveLength(1);
  });
});

describe('protecting', () => {
  it('sends new protections before it takes others away, and shows them as saved once the broker has them', async () => {
    const { enter, readCalls, readProtections, risk } = await open({ stopLoss: 1.08 });
    risk.stopLossViewModel.onToggle();
    enter('takeProfit', '1.15');
    expect(risk.isUpdatePositionButtonDisabled).toBe(false);
    await Promise.all([risk.onUpdatePositionPress(), risk.onUpdatePositionPress()]);
    expect((await readCalls()).map(([call]) => call)).toEqual(['placeOrder', 'cancelOrder']);
    expect(await readProtections()).toEqual([undefined, 1.15]);
    expect(risk.isUpdatePositionButtonDisabled).toBe(true);
    enter('takeProfit', '1.16');
    await risk.onUpdatePositionPress();
    expect(await readProtections()).toEqual([undefined, 1.16]);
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

  it('does not pass a rejected protection off as saved', async () => {
    const { enter, readProtections, risk } = await open();
    enter('stopLoss', '1.08');
    await setFaults({ rejectNextOrder: { rejectReason: 'Error code: 104' } });
    await risk.onUpdatePositionPress();
    expect(await readProtections()).toEqual([undefined, undefined]);
    expect([risk.stopLossViewModel.price, risk.isUpdatePositionButtonDisabled]).toEqual([1.08, false]);
    await risk.onUpdatePositionPress();
    expect(await readProtections()).toEqual([1.08, undefined]);
  });

  it('counts a protection that went through with a lost reply as saved', async () => {
    const { enter, errorToasts, readCalls, risk } = await open();
    enter('stopLoss', '1.08');
    await setFaults({ loseNextReply: 'empty' });
    await risk.onUpdatePositionPress();
    expect(errorToasts()).toMatchObject([{ title: 'We could not confirm your request' }]);
    expect([risk.isUpdatePositionButtonDisabled, (await readCalls()).length]).toEqual([true, 1]);
  });
});

it('a position that its stop loss closes while it is edited ends the screen once', async () => {
  const { countLeaves, lots, model } = await open({ stopLoss: 1.08 });
  lots.onInputChange('0.4');
  await desk.pinPrice('EURUSD', 1.07, 1.0702);
  await until(() => !model.position);
  await model.closePositionViewModel?.onClosePositionPress();
  await model.positionRiskTabViewModel?.onUpdatePositionPress();
  expect(countLeaves()).toBe(1);
});

it('a line that is dropped on the chart and its field follow each other', async () => {
  const { enter, model, risk } = await open({ stopLoss: 1.08 });
  const chart = model.manageTradeChartViewModel;
  chart.onChartStopLossChange('1.085');
  expect(risk.stopLossViewModel.price).toBe(1.085);
  enter('stopLoss', '1.084');
  expect(chart.chartOrder?.stopLoss).toMatchObject({ price: '1.084', isOn: true, isStopLossValid: true });
  // The page is not to be trusted, and is told what holds.
  const before = chart.chartOrder;
  for (const text of ['', 'x', '-1', '0']) chart.onChartStopLossChange(text);
  expect(risk.stopLossViewModel.price).toBe(1.084);
  expect(chart.chartOrder).not.toBe(before);
  chart.onChartAddOrRemoveProtectionButtonPress('tp', true);
  chart.onChartAddOrRemoveProtectionButtonPress('tp', true);
  expect([risk.takeProfitViewModel.enabled, model.isUpdatePositionButtonVisible]).toEqual([true, true]);
});
