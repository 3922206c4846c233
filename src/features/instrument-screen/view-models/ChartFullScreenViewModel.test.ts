/*
 * Tests trading from the full screen chart against real stores and a sandbox desk. The helper open
 * builds the view model on given stores, replaces navigation with mocks and starts the
 * initializer; openWithMoney adds a portfolio and waits until the trade button can be pressed. The
 * tests then press buttons on the model and check what reached the desk's book, the ticket mock or
 * the mock for going back. Both mocks are shared by the whole file.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { OrderPlacementStore } from '#/features/quick-trade/stores/OrderPlacementStore';
import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { OrderEntryParams } from '#/navigation/routeParams';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { startPortfolio, until, watch } from '../../../../test/startPortfolio';
import { desk, setConnected, signIn, startStores, withSandbox } from '../../../../test/startStores';
import { ChartFullScreenViewModel } from './ChartFullScreenViewModel';
import { InstrumentScreenViewModel } from './InstrumentScreenViewModel';

withSandbox();

const openTicket = vi.fn<(params: OrderEntryParams) => void>();
const goBack = vi.fn<() => void>();
// Without this the calls of one test would count in the next, and checks for one call or none
// would depend on the order of the tests.
beforeEach(() => {
  openTicket.mockClear();
  goBack.mockClear();
});

const showScreen = ({ navigationStore }: ForegroundStore, name: string) =>
  runInAction(() => {
    navigationStore.currentScreenName = name;
  });

/** The screen in front of the instrument's own. */
const open = (container: ForegroundStore) => {
  // No navigator runs here. The mock for going back therefore also sets the screen name, as a real
  // return would.
  vi.spyOn(container.appNavigationStore, 'navigateToOrderEntryScreen').mockImplementation(openTicket);
  vi.spyOn(container.appNavigationStore, 'navigateBack').mockImplementation(() => {
    goBack();
    showScreen(container, 'InstrumentTabs');
  });
  showScreen(container, 'ChartFullScreen');
  // The new object inherits everything from the container except orderPlacementStore, which it has
  // for itself. The container stays unchanged, so the instrument's own model, built on it below,
  // does not get this store.
  const stores = Object.create(container, {
    orderPlacementStore: { value: new OrderPlacementStore(container) },
  });
  const model = new ChartFullScreenViewModel(stores, {
    instrument: new InstrumentScreenViewModel(container, { symbolName: 'EURUSD', journey: 'Discover' }),
    marginDetailsViewModel: new MarginDetailsViewModel(container, { symbolName: 'EURUSD' }),
  });
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  watch(() => [model.isTradeSideButtonDisabled, model.lotsMarginViewModel.marginRequiredValue]);
  return model;
};

const openWithMoney = async () => {
  const started = await startPortfolio({});
  const model = open(started.stores);
  await until(() => !model.isTradeSideButtonDisabled);
  return { ...started, model };
};

/**
 * Reads the desk's book and not the app's stores, so an empty list means that no position arose
 * there. Fields that the tests do not compare are dropped.
 */
const readOrders = async () =>
  (await desk.readBook()).positions.map(({ side, symbol, volume }) => ({ side, symbol, volume }));

it('one tap sends the side and the size that show, once, also while the screen slides away', async () => {
  const { model, stores } = await openWithMoney();
  await stores.tradingSettingsStore.setOneClickTradingEnabled(true);
  model.onTrendDownButtonPress();
  model.lotsMarginViewModel.onSliderValueChange(0.7);
  expect([model.tradeSideText, model.lotsMarginViewModel.formattedLots]).toEqual(['Sell', '0.70']);
  expect(model.lotsMarginViewModel.tradeSide).toBe(ProtoOrvoTradeSide.TRADE_SIDE_SELL);

  // Neither press is awaited before the other starts, so the second meets an order still under
  // way. Loading and disabled must hold at once, before any answer.
  const presses = [model.onTradeSideButtonPress(), model.onTradeSideButtonPress()];
  expect([model.isTradeSideButtonLoading, model.isTradeSideButtonDisabled]).toEqual([true, true]);
  await Promise.all(presses);
  // This press comes after the first two have finished, and the toggle after it. The order and the
  // toggle together may lead back just once.
  await model.onTradeSideButtonPress();
  model.onExpandTogglePress();
  // For arrays toMatchObject also compares the length, so a second order would fail here.
  expect(await readOrders()).toMatchObject([{ symbol: 'EURUSD', volume: 0.7 }]);
  expect(stores.portfolioStore.positions[0]?.side).toBe(ProtoOrvoTradeSide.TRADE_SIDE_SELL);
  expect(goBack).toHaveBeenCalledOnce();
});

it('asks without one tap, and a size beyond the free margin cannot be sent', async () => {
  const { model, stores } = await openWithMoney();
  await stores.tradingSettingsStore.setOneClickTradingEnabled(false);
  await model.onTradeSideButtonPress();
  const { orderPlacementStore } = model;
  // With the slider untouched, the dialog starts from a size of 0.01.
  expect([orderPlacementStore.orderDetailModalVisible, orderPlacementStore.lots]).toEqual([true, 0.01]);
  orderPlacementStore.onDismissOrderDetailModal();

  model.lotsMarginViewModel.onSliderValueChange(99);
  expect(model.isTradeSideButtonDisabled).toBe(true);
  // The method is called although the button is disabled: the model itself has to refuse, not just
  // the view.
  await model.onTradeSideButtonPress();
  expect(orderPlacementStore.orderDetailModalVisible).toBe(false);
  expect(await readOrders()).toEqual([]);
});

// The first row shows that a size is cut down to the step, 0.299 to 0.29 and not to 0.30. The
// second shows that one below the least size is raised to 0.01.
it.each([
  [0.299, 0.29, '0.29'],
  [0.001, 0.01, '0.01'],
])(
  'of the size %s from a field that refuses it, the chart shows and sends %s',
  async (typed, sent, shown) => {
    const { model, stores } = await openWithMoney();
    await stores.tradingSettingsStore.setOneClickTradingEnabled(true);
    // Writes to the store directly, past the slider, as a value from another field would arrive.
    stores.lotSizeStore.set('EURUSD', typed);
    expect(model.lotsMarginViewModel.formattedLots).toBe(shown);
    await model.onTradeSideButtonPress();
    expect(await readOrders()).toMatchObject([{ symbol: 'EURUSD', volume: sent }]);
  },
);

it('in a closed market the button opens a ticket for the chosen side, whatever the hidden size is', async () => {
  const { model, stores } = await openWithMoney();
  // A size of 99 is too large to send, as the test of the free margin shows. The market is closed
  // before the second model is built, so that one knows no open market.
  model.lotsMarginViewModel.onSliderValueChange(99);
  vi.spyOn(stores.symbolListStore, 'isMarketClosed').mockReturnValue(true);
  const closed = open(stores);
  closed.onTrendDownButtonPress();
  expect([closed.isSimpleModeVisible, closed.isTradeSideButtonDisabled]).toEqual([true, false]);
  await closed.onTradeSideButtonPress();
  const side = ProtoOrvoTradeSide.TRADE_SIDE_SELL;
  // Type and price are null, so the ticket gets just the side and the instrument. The journey is
  // the one given to the instrument's model in open.
  expect(openTicket.mock.calls).toEqual([
    [{ symbol: 'EURUSD', side, type: null, price: null, journey: 'Discover' }],
  ]);
});

it('holds a trade while the price is from before the line was lost, and says so, but no ticket', async () => {
  const { model } = await openWithMoney();
  setConnected(false);
  expect([model.tradeSideText, model.isTradeSideButtonDisabled]).toEqual(['Reconnecting…', true]);
  // After the switch the button opens a ticket instead of sending an order, and no longer has to
  // wait for a fresh price.
  model.onSwitchModePress();
  expect([model.tradeSideText, model.isTradeSideButtonDisabled]).toEqual(['Buy', false]);
});

it.each([undefined, 'eve', 'nora', 'tess'])(
  'who cannot trade is told so by the button, and no ticket opens (%s)',
  async (user) => {
    const app = await startStores();
    // The undefined case runs without signing in, as a visitor.
    if (user) await signIn(app, user);
    const stores = app.foregroundStore;
    await stores.initializer.start();
    // The spy has no replacement, so the real method still runs and is merely counted.
    const gate = vi.spyOn(stores.tradingAccountNavigationViewModel, 'onNavigate');
    const model = open(stores);
    expect([model.isSwitchToggleVisible, model.isTradeSideButtonDisabled]).toEqual([false, false]);
    await model.onTradeSideButtonPress();
    expect([gate.mock.calls.length, openTicket.mock.calls.length]).toEqual([1, 0]);
  },
);

it('a press that was meant for another account sends nothing', async () => {
  const { app, model, stores } = await openWithMoney();
  await stores.tradingSettingsStore.setOneClickTradingEnabled(true);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  // The model still holds the stores of the account that was left. The press must wait until these
  // are retired, or it would test the moment before the switch.
  await until(() => stores.isRetired);
  await model.onTradeSideButtonPress();
  expect([openTicket.mock.calls, goBack.mock.calls, await readOrders()]).toEqual([[], [], []]);
  // The account switched to must be untouched as well, not just the one that was left.
  expect((await desk.readBook('5004')).ledger).toEqual([]);
});

it('switching the trade off is told, and the chart underneath need not load again', async () => {
  const { model, stores, track } = await openWithMoney();
  stores.chartSessionStore.markNeedsRepaintOnReturn();
  // Opening the screen is what clears the mark, so the second model is built for that effect
  // alone.
  open(stores);
  expect(stores.chartSessionStore.needsRepaintOnReturn).toBe(false);

  const host = new ToastControllerStore();
  // Mounting returns its own undo, which runs when the test ends.
  onTestFinished(stores.toastStore.onMounted(host));
  // Trading is on at the start, so the first press switches it off and the second on again.
  for (const enabled of [false, true]) {
    model.onSwitchModePress();
    expect(model.isSimpleModeVisible).toBe(!enabled);
    expect(track).toHaveBeenLastCalledWith(
      'Trade From Chart - Switch Toggled',
      expect.objectContaining({ enabled }),
    );
  }
  // One toast after two presses: switching off is told, switching on is not.
  expect(host.toasts.map(({ title }) => title)).toEqual(['Trade from chart off']);
  // Else it would hold on to the prices of the instrument.
  model.initializer.clear();
  expect(model.lotsMarginViewModel.initializer.isInited).toBe(false);
});
