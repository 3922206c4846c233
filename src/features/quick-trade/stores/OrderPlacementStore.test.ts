/*
 * Runs the order placement store against a sandbox desk and judges it mainly by the desk's ledger,
 * which shows what was really sent. `start` puts a store on top of a started portfolio and returns
 * short helpers for presses, confirmations, toasts and analytics events, while `readOrders` turns
 * the ledger into short strings. Refusals, late replies and lost requests are set as faults
 * between the steps. One-tap trading is a setting outside the store, so it is switched off before
 * each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { changeTradingSettings } from '#/features/trading/stores/tradingSettingsState';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoNewOrderReq } from '#/protocol/generated/orders';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { startPortfolio, until } from '../../../../test/startPortfolio';
import { desk, setFaults, signIn, startStores, withSandbox } from '../../../../test/startStores';
import { OrderPlacementStore, type QuickTradePressParams } from './OrderPlacementStore';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

const PRESS: QuickTradePressParams = {
  symbol: 'EURUSD',
  side: TRADE_SIDE_BUY,
  lots: 0.3,
  shouldNavigateBack: false,
};
const DEMO = '5004';
/**
 * Holds for one call: in the test of a refusal the first order is refused, and the next is
 * executed without a reset.
 */
const REFUSED = { nextCallError: 1 };

const setOneTap = (live: boolean, demo = false) => changeTradingSettings({ oneClickTrading: { live, demo } });

const start = async ({ isOneTap = false, bag = {} as object } = {}) => {
  const started = await startPortfolio({});
  setOneTap(isOneTap);
  const { app, stores, errorToasts, track } = started;
  // `Object.create` lets `bag` shadow single stores while the rest is read through the prototype,
  // and the original object stays unchanged.
  const store = new OrderPlacementStore(Object.assign(Object.create(stores), bag) as ForegroundStore);
  return {
    ...started,
    store,
    press: (changes: Partial<QuickTradePressParams> = {}) =>
      store.onQuickTradePress({ ...PRESS, ...changes }),
    // Looks the handler up at the time of the call and so answers the newest question. A test that
    // needs an older one has to keep the function itself.
    confirm: (enablesOneTap = false) => store.onConfirmOrderDetailModal(enablesOneTap),
    titles: () => errorToasts().map(({ title }) => title),
    events: () => track.mock.calls.filter(([name]) => name === 'Order Placement').map(([, event]) => event),
    switchToDemo: () => app.switchTradingAccountInteractor.ensureActiveAccount(`default:${DEMO}`),
  };
};

/** What has reached the desk, in the order of its arrival. */
const readOrders = async (login?: string) =>
  (await desk.readBook(login)).ledger.map(({ fields, outcome }) => {
    const { accountId, ...order } = fields as Partial<ProtoOrvoNewOrderReq>;
    // The outcome is part of the string, so a refused order is listed too, as in `buy 0.3 EURUSD
    // refused`.
    return [order.side === TRADE_SIDE_BUY ? 'buy' : 'sell', order.volume, order.symbol, outcome].join(' ');
  });

withSandbox();
beforeEach(() => setOneTap(false));

describe('with one-tap trading', () => {
  it('one press is one order, however fast the next one follows', async () => {
    const { store, press, events } = await start({ isOneTap: true });
    // All three start before any is awaited. The first makes the store busy at once, so the second
    // buy and the sell of 5 lots return without touching `side` or `lots`.
    const presses = [press({ journey: 'News' }), press(), press({ side: TRADE_SIDE_SELL, lots: 5 })];
    expect([store.isPlacingOrder, store.side, store.lots]).toEqual([true, TRADE_SIDE_BUY, 0.3]);
    await Promise.all(presses);
    expect([store.isPlacingOrder, store.orderDetailModalVisible]).toEqual([false, false]);
    expect(await readOrders()).toEqual(['buy 0.3 EURUSD executed']);
    expect((await desk.readBook()).ledger[0]?.fields).toMatchObject({
      type: ProtoOrvoOrderType.ORDER_TYPE_MARKET,
      tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
    });
    // One event for three presses, with the journey of the first. `custom_key_1` is empty because
    // that press carried no `mlInstanceId`.
    expect(events()).toEqual([
      {
        screen_id: 'Instrument Screen',
        type: 'Click',
        link_text: 'Buy @ Market Price',
        location: 'Instrument Screen',
        order_side: 'Buy',
        order_type: 'Market',
        transaction_type: 'None',
        journey: 'News',
        instrument_name: 'EURUSD',
        custom_key_1: '',
      },
    ]);
    await press({ side: TRADE_SIDE_SELL, lots: 0.2 });
    expect(await readOrders()).toEqual(['buy 0.3 EURUSD executed', 'sell 0.2 EURUSD executed']);
  });

  it('the second half of a double tap that has closed the screen in front is no order', async () => {
    const { app, press } = await start({ isOneTap: true });
    app.navigationStore.visitedAt = performance.now();
    await press();
    expect(await readOrders()).toEqual([]);
    // Moves the start of the visit 500 ms into the past, so the same press passes the double tap
    // check without a real wait.
    app.navigationStore.visitedAt -= 500;
    await press();
    expect(await readOrders()).toHaveLength(1);
  });

  it('a press that had to wait for the instruments asks first, because the price may be another by then', async () => {
    const gate = createDeferred();
    // Holds the callback back until the gate opens. By then `onQuickTradePress` has set `isAtOnce`
    // to false, and `trade` asks although one-tap trading is on.
    const onNavigate = async ({ pendingActionCallback }: { pendingActionCallback: () => unknown }) => {
      await gate.promise;
      return pendingActionCallback();
    };
    const { store, press, confirm } = await start({
      isOneTap: true,
      bag: { tradingAccountNavigationViewModel: { onNavigate } },
    });
    const pressed = press();
    gate.resolve();
    await pressed;
    expect([store.orderDetailModalVisible, await readOrders()]).toEqual([true, []]);
    await confirm();
    expect(await readOrders()).toHaveLength(1);
  });

  it.each([
    ['closes the screen that it came from', true, false, 1],
    ['stays on a screen that has more than the trade', false, false, 0],
    ['leaves alone the screen to which the user has gone meanwhile', true, true, 0],
  ])('an order %s', async (_, shouldNavigateBack, hasLeft, steps) => {
    const { stores, press, visit } = await start({ isOneTap: true });
    const goBack = vi.spyOn(stores.navigationStore, 'goBack').mockReturnValue();
    // The late reply leaves time for the visit to change while the order is on its way. The step
    // back depends on the visit being the one from which the order was sent.
    await setFaults({ lateReplyMs: 100 });
    const pressed = press({ shouldNavigateBack });
    if (hasLeft) visit('portfolio again');
    await pressed;
    expect(goBack).toHaveBeenCalledTimes(steps);
    // A refusal must not close the screen either, even for a press that asks for it, so the count
    // stays where the first order left it.
    await setFaults(REFUSED);
    await press({ shouldNavigateBack: true });
    expect(goBack).toHaveBeenCalledTimes(steps);
  });
});

describe('the confirmation', () => {
  it('sends exactly what it asks about, once, and nothing before', async () => {
    const { store, press, confirm, events } = await start();
    await press();
    // The sheet is already asking about EURUSD, so this press returns early and the question
    // remains a buy of 0.3 lots.
    await press({ side: TRADE_SIDE_SELL, lots: 5 });
    expect([store.orderDetailModalVisible, store.side, store.lots]).toEqual([true, TRADE_SIDE_BUY, 0.3]);
    expect(await readOrders()).toEqual([]);
    // The second call finds the store busy and returns before its `true` is noted, which is why
    // one-tap trading stays off. The third comes when the question is gone.
    await Promise.all([confirm(), confirm(true)]);
    await confirm(true);
    expect(await readOrders()).toEqual(['buy 0.3 EURUSD executed']);
    expect([store.orderDetailModalVisible, store.isOneTapTradingEnabled]).toEqual([false, false]);
    expect(events()).toHaveLength(1);
  });

  it.each([
    ['the same instrument', 'EURUSD'],
    ['another one, where the sheet is not seen any more', 'GBPUSD'],
  ])('that is pressed late does not answer the next question, about %s', async (_, symbol) => {
    const { store, press, confirm } = await start();
    await press();
    // Keeps the function of the first question. `ask` installs a new one for the next, and
    // `confirm` compares order objects by identity, so equal values would not let the old function
    // through.
    const late = store.onConfirmOrderDetailModal;
    // A press for the same symbol is ignored while its sheet is open, so the first question has to
    // be dismissed. A press for GBPUSD replaces it without that.
    if (symbol === PRESS.symbol) store.onDismissOrderDetailModal();
    await press({ symbol, side: TRADE_SIDE_SELL });
    await late(true);
    expect([store.orderDetailModalVisible, await readOrders()]).toEqual([true, []]);
    await confirm();
    expect(await readOrders()).toEqual([`sell 0.3 ${symbol} executed`]);
  });

  it('stays when the line was lost just before the press, for nothing has been sent', async () => {
    const isPriceLive = vi.fn(() => true);
    const marketDataStore = {
      getMarketStatus: () => 'market-fresh',
      hasMarketData: () => true,
      watchedSymbols: [],
      isPriceLive,
    };
    const { store, press, confirm } = await start({ bag: { marketDataStore } });
    await press();
    // The price stops being live between the question and the answer. The sheet may stay only for
    // a `failed` outcome, since `confirm` closes it for the other kinds.
    isPriceLive.mockReturnValue(false);
    await confirm();
    expect([store.orderDetailModalVisible, await readOrders()]).toEqual([true, []]);
    isPriceLive.mockReturnValue(true);
    await confirm();
    expect([store.orderDetailModalVisible, await readOrders()]).toEqual([false, ['buy 0.3 EURUSD executed']]);
  });

  it('ends with the visit to its screen, and does not come back with it', async () => {
    const { store, press, confirm, visit } = await start();
    await press();
    visit('instrument');
    expect(store.orderDetailModalVisible).toBe(false);
    // Coming back is a new visit. The question holds the visit on which it was asked, so it stays
    // hidden and `confirm` returns without sending.
    visit('portfolio');
    await confirm();
    expect([store.orderDetailModalVisible, await readOrders()]).toEqual([false, []]);
  });

  it.each<[string, boolean, (store: OrderPlacementStore) => Promise<unknown>]>([
    ['the next attempt', true, (store) => store.onConfirmOrderDetailModal(false)],
    // Its figures would stand on the sheet.
    ['an order from elsewhere', false, (store) => store.placeOrder({ ...store.placeOrderParams! })],
  ])(
    'stays after a refusal, and %s does not turn one-tap trading on',
    async (_, staysMeanwhile, tryAgain) => {
      const { store, press, confirm, titles, events } = await start();
      await press();
      await setFaults(REFUSED);
      // The wish for one-tap trading belongs to this attempt alone: `placeOrder` clears it once
      // the outcome is known, so a later accepted order cannot fulfil it.
      await confirm(true);
      expect([store.orderDetailModalVisible, titles(), events()]).toEqual([true, ['Order failed'], []]);
      const attempt = tryAgain(store);
      // Checked before the attempt has ended. A retry from the sheet keeps the same order object,
      // whereas the copy from elsewhere replaces `placeOrderParams` at once, and the sheet no
      // longer matches it.
      expect(store.orderDetailModalVisible).toBe(staysMeanwhile);
      await attempt;
      expect([store.orderDetailModalVisible, store.isOneTapTradingEnabled]).toEqual([false, false]);
      expect(await readOrders()).toEqual(['buy 0.3 EURUSD refused', 'buy 0.3 EURUSD executed']);
    },
  );

  it('after a lost request is busy until the portfolio has been read back, and leaves: the toast says what to do', async () => {
    const { app, store, press, confirm, titles, events } = await start();
    await press();
    await setFaults({ loseNextRequest: '502', latePushMs: 300 });
    const confirming = confirm(true);
    // The toast comes before the placement has ended. The calls that follow have to fall into this
    // gap, while the store is still busy.
    await until(() => titles().length > 0);
    const orderPayload = { ...store.placeOrderParams!.orderPayload, symbol: 'GBPUSD' };
    const fromElsewhere = store.placeOrder({ orderPayload, shouldNavigateBack: true });
    // A second confirmation, a press and a direct order all meet the busy store. None may replace
    // `placeOrderParams`, so the symbol is still EURUSD.
    await Promise.all([confirm(), press({ symbol: 'GBPUSD' }), fromElsewhere]);
    expect([store.isPlacingOrder, store.orderDetailModalVisible, store.symbol]).toEqual([
      true,
      true,
      'EURUSD',
    ]);
    await confirming;
    expect(app.portfolioStore.positions).toEqual([]);
    expect([store.isPlacingOrder, store.orderDetailModalVisible]).toEqual([false, false]);
    expect(titles()).toEqual(['We could not confirm your request']);
    expect([store.isOneTapTradingEnabled, events()]).toEqual([false, []]);
    expect(await readOrders()).toHaveLength(1);
  });
});

describe('the wish for one-tap trading', () => {
  it('comes true after the order, for the kind of account that is in use', async () => {
    const { app, stores, store, press, confirm, switchToDemo } = await start();
    // Keeps the settings request open, so that the time between the accepted order and the enabled
    // setting can be examined.
    const enabled = createDeferred<object>();
    const enable = vi
      .spyOn(stores.networkStore.connectorHttpClient, 'updateUserOneClickTradingSettings')
      .mockReturnValue(enabled.promise);
    await press();
    const confirming = confirm(true);
    await until(() => !store.orderDetailModalVisible);
    // The sheet has closed, but the placement lasts until the setting has been answered, so this
    // sell is dropped.
    await press({ side: TRADE_SIDE_SELL });
    expect([store.isPlacingOrder, await readOrders()]).toEqual([true, ['buy 0.3 EURUSD executed']]);
    enabled.resolve({});
    await confirming;
    expect([store.isPlacingOrder, store.isOneTapTradingEnabled]).toEqual([false, true]);
    // The same sell now goes out without a question, which makes two orders in the ledger and
    // still one settings request.
    await press({ side: TRADE_SIDE_SELL });
    expect([(await readOrders()).length, enable.mock.calls]).toEqual([
      2,
      [[{ oneClickTradingEnabled: true }]],
    ]);
    // The live and the demo setting are separate, so a store for the demo account still finds
    // one-tap trading off.
    switchToDemo();
    expect(new OrderPlacementStore(app.foregroundStore).isOneTapTradingEnabled).toBe(false);
  });

  it('that fails leaves the order as it is, and is told although another toast shows', async () => {
    const { app, stores, store, press, confirm, titles, events } = await start();
    vi.spyOn(stores.networkStore.connectorHttpClient, 'updateUserOneClickTradingSettings').mockRejectedValue(
      new Error('No'),
    );
    // This toast does not hide by itself and would still be up when the failure of the setting has
    // to be told.
    app.toastStore.show({ title: 'Something else', autoHide: false });
    await press();
    await confirm(true);
    expect([store.orderDetailModalVisible, store.isOneTapTradingEnabled]).toEqual([false, false]);
    // The order was accepted, so its event is tracked even though the setting failed.
    expect([titles(), events().length]).toEqual([['One tap trading is still off'], 1]);
  });

  it('does not reach the account to which the user switches meanwhile', async () => {
    const { store, press, confirm, switchToDemo, titles } = await start();
    await press();
    const confirming = confirm(true);
    // The order is already on its way for the first account. Once it is accepted, the store finds
    // itself retired, leaves the setting alone and names the old account in the toast.
    switchToDemo();
    await confirming;
    expect(await readOrders()).toEqual(['buy 0.3 EURUSD executed']);
    expect([store.isOneTapTradingEnabled, await readOrders(DEMO)]).toEqual([false, []]);
    expect(titles()).toEqual(['Trading account 5001: One tap trading is still off']);
    // Turning the live setting on changes nothing here, because the demo account is the one in
    // use.
    setOneTap(true, false);
    expect(store.isOneTapTradingEnabled).toBe(false);
  });
});

it('nothing of an account is traded once another one is in use', async () => {
  const { store, press, switchToDemo } = await start();
  await press();
  switchToDemo();
  await store.onConfirmOrderDetailModal(true);
  // Rules out the setting as the reason for the empty ledgers: with one-tap trading on for both
  // kinds of account, a press could otherwise go out without a question.
  setOneTap(true, true);
  await press({ side: TRADE_SIDE_SELL });
  expect([await readOrders(), await readOrders(DEMO)]).toEqual([[], []]);
});

it('in a closed market a press opens the ticket for a limit order', async () => {
  // One-tap trading is on to show that the closed market is checked first: the press neither sends
  // an order nor asks.
  const { stores, store, press } = await start({ isOneTap: true });
  vi.spyOn(stores.symbolListStore, 'isMarketClosed').mockReturnValue(true);
  const open = vi.spyOn(stores.appNavigationStore, 'navigateToOrderEntryScreen').mockReturnValue();
  await press({ side: TRADE_SIDE_SELL, journey: 'News', mlInstanceId: 'ml' });
  // `type: 2` is the limit order. The price is null and the lots of the press are not handed over,
  // so the ticket receives neither.
  expect(open.mock.calls).toEqual([
    [{ symbol: 'EURUSD', type: 2, side: TRADE_SIDE_SELL, price: null, journey: 'News', mlInstanceId: 'ml' }],
  ]);
  expect([store.orderDetailModalVisible, await readOrders()]).toEqual([false, []]);
});

it.each([
  ['a guest', undefined, 'log-in'],
  ['a user whose account has expired', 'eve', 'expiredAccountModal'],
  ['a user who waits for approval', 'paul', 'pendingApprovalModal'],
])('%s is led on, and sends nothing', async (_, name, way) => {
  // With one-tap trading on for both kinds, no question stands between a press and an order, so it
  // must be the state of the user that holds the order back.
  setOneTap(true, true);
  const app = await startStores();
  if (name) await signIn(app, name);
  const stores = app.foregroundStore;
  await stores.symbolListStore.initializer.start();
  // Collects both forms of guidance, the navigation to the log-in and the ids of action sheets, so
  // one expectation fits all three users.
  const ways: string[] = [];
  vi.spyOn(stores.appNavigationStore, 'navigateToLogin').mockImplementation(() => void ways.push('log-in'));
  const send = vi.spyOn(app.networkStore.connectorHttpClient, 'placeOrder');
  const store = new OrderPlacementStore(stores);
  const { symbol, side, lots: volume } = PRESS;
  const type = ProtoOrvoOrderType.ORDER_TYPE_MARKET;
  const orderPayload = { symbol, side, volume, type, tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC };
  // Both ways into the store are tried, the quick press and the order made by the caller, since
  // each goes through `onNavigate` by itself.
  const presses = [
    () => store.onQuickTradePress(PRESS),
    () => store.onFullTradePress({ orderPayload, shouldNavigateBack: false }),
  ];
  for (const press of presses) {
    await press();
    for (const { id } of actionSheetHost.sheets) {
      ways.push(id);
      // Hidden after it has been noted, so that the sheet of the first press is not counted again
      // for the second.
      actionSheetHost.hide(id);
    }
  }
  // The way appears twice, once for each press, and no request has been made.
  expect([ways, send.mock.calls]).toEqual([[way, way], []]);
});
