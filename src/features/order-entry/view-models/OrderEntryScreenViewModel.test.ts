/*
 * Drives an OrderEntryScreenViewModel through its inputs and handlers, against fake stores and a
 * market that the tests move. `create` builds the ticket and `open` also starts it; small helpers
 * then type, protect or choose an expiry, and the tests compare the button, the fields, the toasts
 * and the orders that reached `placeOrder`. The clock is faked throughout, because expiries and
 * the pause after a change by the market depend on it. A ticket has its own market and stores,
 * whereas the lead of the connector's clock is shared by the module and has to be put back.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { LotSizeStore } from '#/features/trading/stores/LotSizeStore';
import type { SLTPUnit, SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { connectorLead, connectorNow } from '#/network/connector/connectorTime';
import type { TradeDetails } from '#/network/connector/TradeCall';
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { createFakeAccountSummary } from '../../../../test/doubles/createFakeAccountSummary';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { createFakeTradingAccount } from '../../../../test/doubles/createFakeTradingAccount';
import { type OrderEntryScreenParams, OrderEntryScreenViewModel } from './OrderEntryScreenViewModel';

const { ORDER_TYPE_LIMIT: LIMIT, ORDER_TYPE_MARKET: MARKET, ORDER_TYPE_STOP: STOP } = ProtoOrvoOrderType;
const { TIME_IN_FORCE_GTC: GTC, TIME_IN_FORCE_GTD: GTD } = ProtoOrvoTimeInForce;
const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
/**
 * Expected expiries are reckoned from this noon: an hour later is the 13:00 in the table of orders
 * below.
 */
const NOW = Date.parse('2026-03-11T12:00:00Z');

// Faking the timers replaces Date as well. `void` drops the return value, since Vitest would treat
// a function returned from this hook as its cleanup.
beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

/**
 * The spread makes the side visible in the results: a buy starts from 1.1002 and a sale from 1.1.
 * The casts widen the types so that a test can take the symbol or the rate away.
 */
const MARKET_STATE = {
  quote: { bid: 1.1, ask: 1.1002 },
  symbol: createFakeSymbol() as ReturnType<typeof createFakeSymbol> | undefined,
  isClosed: false,
  rate: 1 as number | undefined,
  isLost: false,
};

/**
 * Everything except `atFirst` goes to the ticket as a parameter; `atFirst` replaces parts of the
 * market before the ticket is built.
 */
type Options = Partial<OrderEntryScreenParams> & { atFirst?: Partial<typeof MARKET_STATE> };

/** A ticket in a market that the test moves. */
const create = ({ atFirst, ...params }: Options = {}) => {
  // With `deep: false` a change is noticed when a property is replaced, not when something inside
  // it is altered. A test therefore hands over a whole new quote and never edits `bid` or `ask` in
  // place.
  const market = observable({ ...MARKET_STATE, ...atFirst }, {}, { deep: false });
  // Plenty of free margin, so that a shortage holds an order only where a test brings it about.
  const { stores: account, change: changeAccount } = createFakeAccountSummary({
    metrics: { freeMargin: 1e6 },
  });
  // The second argument is declared so that a test can reach the callbacks that the ticket sends
  // along with its order.
  const placeOrder = vi.fn(async (_order: object, _details?: TradeDetails) => ({}));
  const toasts: (string | undefined)[] = [];
  const stores = {
    ...account,
    isRetired: false,
    activeTradingAccountStore: {
      activeAccount: createFakeTradingAccount({ currency: 'USD' }),
      requestAccountId: 'default:1',
    },
    connectorUrlManagerStore: {},
    conversionRateStore: { get: () => market.rate },
    datadogStore: { trackDisabledTapAction: () => {} },
    featureFlagsStore: { get: () => undefined },
    lotSizeStore: new LotSizeStore(),
    marketDataStore: {
      get: () => ({
        // A getter, so that whoever keeps the object still reads the present quote, and an
        // observer tracks it at that moment.
        get item() {
          return market.quote;
        },
      }),
      hasMarketData: () => true,
      watchedSymbols: [],
      isPriceLive: () => !market.isLost,
    },
    networkStore: { connectorHttpClient: { placeOrder } },
    portfolioStore: { isStale: false, readBack: async () => {} },
    symbolListStore: { get: () => market.symbol, isMarketClosed: () => market.isClosed },
    toastStore: { hide: () => {}, show: ({ title }: { title?: string }) => toasts.push(title) },
  };
  const onSuccessOrderPlacement = vi.fn();
  // `as never` lets the partial stores pass the type check, so a store member that the ticket
  // newly needs shows up as a failure at run time. The parameters of the test are spread last and
  // can replace the symbol, the side or the callback.
  const ticket = new OrderEntryScreenViewModel(stores as never, {
    symbol: 'EURUSD',
    side: BUY,
    onSuccessOrderPlacement,
    ...params,
  });
  // Runs after failed tests too, and after tests that have cleared the ticket themselves, so
  // clearing has to bear being repeated. It is handed over without its object and must work that
  // way.
  onTestFinished(ticket.initializer.clear);
  // One action for all changes, so the ticket reacts to the finished state and not to a
  // half-changed market. Properties that are not named keep their values.
  const move = (changes: Partial<typeof MARKET_STATE>) => runInAction(() => Object.assign(market, changes));
  return { ticket, stores, market, move, changeAccount, placeOrder, toasts, onSuccessOrderPlacement };
};
type Started = ReturnType<typeof create>;

/**
 * For tests that need nothing between building and starting; those that change the market or a
 * store in between call `create` and start the ticket themselves.
 */
const open = (options?: Options): Started => {
  const started = create(options);
  started.ticket.initializer.start();
  return started;
};

/**
 * Takes the text first and the ticket later, so that a call can stand in a table as a step. If the
 * field does not exist at that moment, nothing is typed and nothing is thrown.
 */
const typeLots = (text: string) => (started: Started) => started.ticket.lotsInput?.onInputChange(text);
const typePrice = (text: string) => (started: Started) => started.ticket.priceInput?.onInputChange(text);

/**
 * The order matters: the protection is switched on, then the unit chosen, and only then is the
 * field looked up. The first step is a toggle, so a second call for the same protection would
 * switch it off.
 */
const protect = (protection: SLTPViewModel, unit: SLTPUnit, text: string) => {
  protection.onToggle();
  protection.onSelectTab(unit);
  const { amountViewModel, pipsViewModel, priceViewModel } = protection;
  const { input } = { Price: priceViewModel, Pips: pipsViewModel, Amount: amountViewModel }[unit];
  input?.onInputChange(text);
};

/** In an hour. */
const chooseExpiry = ({ ticket }: Started) => {
  const { calendarModalViewModel } = ticket.orderLifetimeViewModel;
  // Reckoned from the connector's clock, which a test can set apart from that of the phone. The
  // date takes effect with the confirmation that follows.
  calendarModalViewModel.onTimeChange(new Date(connectorNow() + 3_600_000));
  calendarModalViewModel.onCalendarConfirm();
};

it.each<[string, Options, (started: Started) => void, object]>([
  [
    'Sell at market price',
    { side: SELL, type: LIMIT },
    (started) => {
      const { ticket } = started;
      // What was entered for a pending order means nothing for this one.
      chooseExpiry(started);
      // An hour past the chosen expiry. If the market order still looked at that date, it would be
      // refused or sent as GTD.
      vi.setSystemTime(NOW + 7_200_000);
      ticket.onOrderTypeTabValueChange('market');
      protect(ticket.stopLoss, 'Price', '1.12');
      // 60 at 0.3 lots is 200 a lot. The expected 1.098 lies 0.002 below the bid of 1.1, which
      // fits a lot of 100,000 units at a conversion rate of 1.
      protect(ticket.takeProfit, 'Amount', '60');
    },
    { side: SELL, type: MARKET, tif: GTC, stopLoss: 1.12, takeProfit: 1.098 },
  ],
  [
    'Place buy limit order',
    { type: LIMIT, price: 1.05 },
    (started) => {
      chooseExpiry(started);
      protect(started.ticket.stopLoss, 'Pips', '20');
    },
    {
      side: BUY,
      type: LIMIT,
      limitPrice: 1.05,
      tif: GTD,
      expireDate: '2026-03-11T13:00:00.000Z',
      stopLoss: 1.048,
    },
  ],
  [
    'Place sell stop order',
    { side: SELL, type: STOP, price: 1.05 },
    () => {},
    { side: SELL, type: STOP, stopPrice: 1.05, tif: GTC },
  ],
  [
    'Buy at market price',
    {
      atFirst: {
        symbol: createFakeSymbol({ digits: 2, priceIncrement: 0.25, pipSize: 1, lotSize: 10 }),
        quote: { bid: 5000, ask: 5000.25 },
      },
    },
    // Between two prices that the instrument has.
    ({ ticket }) => protect(ticket.stopLoss, 'Pips', '10.1'),
    { side: BUY, type: MARKET, tif: GTC, stopLoss: 4990.25 },
  ],
])('"%s" sends what the ticket shows, and nothing else', async (title, options, fillIn, order) => {
  const started = open(options);
  // Entered before the rest, so that an amount typed in `fillIn` already has its size to be
  // converted with.
  typeLots('0.3')(started);
  fillIn(started);
  expect(started.ticket.orderButtonText).toBe(title);
  await started.ticket.onPlaceOrder();
  // Looks at the first argument alone, as the second one holds no part of the order. `toEqual`
  // fails on an additional field unless its value is undefined.
  expect(started.placeOrder.mock.calls.map(([sent]) => sent)).toEqual([
    { accountId: 'default:1', symbol: 'EURUSD', volume: 0.3, ...order },
  ]);
});

// Each row spoils one thing about a buy limit order at 1.05 that could be sent until then. The
// button has to be disabled and a press that comes through nevertheless has to send nothing, so
// the handler is tested apart from the button.
it.each<[string, (started: Started) => void]>([
  ['no size', typeLots('')],
  ['more than the largest size', typeLots('101')],
  ['less free margin than it takes', ({ changeAccount }) => changeAccount({ metrics: { freeMargin: 5 } })],
  ['no price', typePrice('')],
  ['the price of the market', typePrice('1.1002')],
  ['a price from before the line was lost', ({ move }) => move({ isLost: true })],
  ['a market without prices', ({ move }) => move({ quote: { bid: 0, ask: 0 } })],
  ['a stop loss on the wrong side', ({ ticket }) => protect(ticket.stopLoss, 'Price', '1.06')],
  [
    'a stop loss that the market has passed',
    ({ ticket }) => {
      // A buy is closed at the bid. 1.1001 lies below the ask of 1.1002 and so on the right side
      // of the entry, but above the bid of 1.1, where it would be hit at once.
      ticket.onOrderTypeTabValueChange('market');
      protect(ticket.stopLoss, 'Price', '1.1001');
    },
  ],
  ['an emptied take profit', ({ ticket }) => protect(ticket.takeProfit, 'Pips', '')],
  [
    'a stop loss whose amount nobody knows',
    ({ move, ticket }) => {
      // The rate goes before the tab is opened, so there is nothing from which an amount could be
      // worked out, and none is typed.
      move({ rate: undefined });
      ticket.stopLoss.onToggle();
      ticket.stopLoss.onSelectTab('Amount');
    },
  ],
  [
    'an expiry that has passed',
    (started) => {
      chooseExpiry(started);
      vi.setSystemTime(NOW + 3_600_000);
    },
  ],
  ['an account that is no longer in use', ({ stores }) => Object.assign(stores, { isRetired: true })],
])('an order with %s is held', async (_, spoil) => {
  const started = open({ type: LIMIT, price: 1.05 });
  const { placeOrder, ticket } = started;
  // Makes sure that the order was fit to be sent beforehand; otherwise a row could pass for a
  // reason other than its own.
  expect(ticket.placeOrderButtonDisabled).toBe(false);
  spoil(started);
  // Not only for the moment in which the market has changed it.
  vi.advanceTimersByTime(1000);
  await ticket.onPlaceOrder();
  expect([ticket.placeOrderButtonDisabled, placeOrder.mock.calls]).toEqual([true, []]);
});

it('an expiry that passes while the button has not noticed is told, and nothing is sent', async () => {
  const started = open({ type: LIMIT, price: 1.05 });
  const { placeOrder, ticket, toasts } = started;
  chooseExpiry(started);
  // Keeps the value observed, so MobX holds on to the cached result. Read without an observer, it
  // would be worked out afresh and notice the new time.
  onTestFinished(autorun(() => ticket.placeOrderButtonDisabled));
  // Moves the clock without firing a timer. It now stands exactly at the expiry, and the refusal
  // below shows that this moment counts as passed.
  vi.setSystemTime(NOW + 3_600_000);
  expect(ticket.placeOrderButtonDisabled).toBe(false);
  await ticket.onPlaceOrder();
  expect([placeOrder.mock.calls, toasts]).toEqual([[], ['Invalid date']]);
  // Here the timers do run, and within that second the button catches up.
  vi.advanceTimersByTime(1000);
  expect(ticket.placeOrderButtonDisabled).toBe(true);
});

it('an expiry that lies ahead for the connector is sent from a phone whose clock is days ahead', async () => {
  // Three days behind the phone. An expiry one hour ahead for the connector is then 71 hours in
  // the past for the phone, so a check against the phone's own clock would refuse it.
  runInAction(() => connectorLead.set(-3 * 86_400_000));
  // The lead outlives the ticket and would shift the expiries of later tests. It is registered
  // before anything is asserted, so it also runs after a failure.
  onTestFinished(() => runInAction(() => connectorLead.set(0)));
  const started = open({ type: LIMIT, price: 1.05 });
  chooseExpiry(started);
  await started.ticket.onPlaceOrder();
  expect(started.placeOrder).toHaveBeenCalledOnce();
});

it('a ticket places one order, also after a refusal, and is done with it', async () => {
  const { onSuccessOrderPlacement, placeOrder, ticket, toasts } = open();
  placeOrder.mockRejectedValueOnce(new Error('No'));
  await ticket.onPlaceOrder();
  expect([toasts, onSuccessOrderPlacement.mock.calls]).toEqual([['Order failed'], []]);

  // Both presses come before the first has been answered. The second finds an order under way and
  // sends nothing.
  const presses = [ticket.onPlaceOrder(), ticket.onPlaceOrder()];
  expect([ticket.isPlacingOrder, ticket.placeOrderButtonDisabled]).toEqual([true, true]);
  await Promise.all(presses);
  await ticket.onPlaceOrder();
  // Two calls from four presses: the refused one and the one that succeeded. The press during the
  // placement and the one after the success add none.
  expect([placeOrder.mock.calls.length, onSuccessOrderPlacement.mock.calls.length]).toEqual([2, 1]);
});

it.each([
  [
    'has been carried out closes, though its stop loss follows the market',
    ({ move }: Started) => move({ quote: { bid: 1.101, ask: 1.1012 } }),
    1,
  ],
  [
    'was in doubt stays when it shows another one by now',
    ({ ticket }: Started) => ticket.onChangeSide(SELL),
    0,
  ],
])('the ticket of an order that %s', async (_, change, closings) => {
  // The placement fails with a 502, which leaves open whether the order was carried out, and
  // `onLateSuccess` reports later that it was. A stop loss of 20 pips moves from 1.0982 to 1.0992
  // with the ask, yet that is still the same order to the ticket; another side is not.
  const started = open();
  const { onSuccessOrderPlacement, placeOrder, ticket } = started;
  protect(ticket.stopLoss, 'Pips', '20');
  const lost = {
    errorCode: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL,
    description: 'Lost',
    address: '',
    httpStatus: 502,
  };
  placeOrder.mockRejectedValueOnce(new TradingSDKError(lost));
  await ticket.onPlaceOrder();
  // Doubt about the outcome gives the button back and does not close the ticket.
  expect([ticket.placeOrderButtonDisabled, onSuccessOrderPlacement.mock.calls]).toEqual([false, []]);
  change(started);
  placeOrder.mock.lastCall?.[1]?.onLateSuccess?.();
  expect(onSuccessOrderPlacement).toHaveBeenCalledTimes(closings);
});

it('a closed ticket sends nothing, leaves the screen alone and lets go of the market', async () => {
  const { onSuccessOrderPlacement, placeOrder, ticket } = open();
  // Keeps the placement unanswered until the ticket has been closed, so the success arrives at a
  // ticket that must no longer report it.
  const reply = createDeferred<object>();
  placeOrder.mockReturnValueOnce(reply.promise);
  const placement = ticket.onPlaceOrder();
  ticket.initializer.clear();
  reply.resolve({});
  await placement;
  expect([placeOrder.mock.calls.length, onSuccessOrderPlacement.mock.calls]).toEqual([1, []]);

  const next = open();
  // The second half closes the ticket before the press. Nothing may be sent, and the nested view
  // models have to be shut down along with their owner.
  next.ticket.initializer.clear();
  await next.ticket.onPlaceOrder();
  expect(next.placeOrder).not.toHaveBeenCalled();
  const { interestInfoViewModel, lotsMarginViewModel, stopLoss, takeProfit } = next.ticket;
  const parts = [interestInfoViewModel, lotsMarginViewModel, stopLoss, takeProfit];
  expect(parts.filter(({ initializer }) => initializer.isInited)).toEqual([]);
});

it('an order that the market has turned into another one waits until that can be seen', () => {
  const started = open({ type: LIMIT, price: 1.05, atFirst: { quote: { bid: 0, ask: 0 } } });
  const { move, ticket } = started;
  const read = () => [ticket.orderButtonText, ticket.placeOrderButtonDisabled];
  // The first price and the user change it as well, but then nobody is surprised.
  move({ quote: { bid: 1.1, ask: 1.1002 } });
  expect(read()).toEqual(['Place buy limit order', false]);
  // A buy below the ask is a limit order and one above it a stop order, so 1.15 against 1.1002
  // changes the type. The user did this, and the button stays available.
  typePrice('1.15')(started);
  expect(read()).toEqual(['Place buy stop order', false]);

  // Now the market moves past 1.15 by itself and the type flips, which holds the button.
  move({ quote: { bid: 1.16, ask: 1.1602 } });
  expect(read()).toEqual(['Place buy limit order', true]);
  vi.advanceTimersByTime(500);
  // Flips back halfway through the pause and starts it anew: 1000 ms after the first flip the
  // button is still held, and 1000 ms after this one it is free.
  move({ quote: { bid: 1.1, ask: 1.1002 } });
  vi.advanceTimersByTime(500);
  expect(read()).toEqual(['Place buy stop order', true]);
  vi.advanceTimersByTime(500);
  expect(read()).toEqual(['Place buy stop order', false]);
});

it('the same holds for an order at a price that was chosen on the chart', () => {
  // A price handed over as a parameter counts as chosen, unlike one that the ticket has filled in
  // by itself, so the type follows the market here.
  const { move, ticket } = open({ type: LIMIT, price: 1.05 });
  move({ quote: { bid: 1.04, ask: 1.0402 } });
  expect([ticket.orderButtonText, ticket.placeOrderButtonDisabled]).toEqual(['Place buy stop order', true]);
});

describe('at the price that the ticket has offered', () => {
  // The ticket offers the ask of 1.1002. With UP that price lies below the market and makes a
  // limit order, with DOWN it lies above and would make a stop order, and with BACK it equals the
  // ask.
  const UP = { quote: { bid: 1.101, ask: 1.1012 } };
  const DOWN = { quote: { bid: 1.099, ask: 1.0992 } };
  const BACK = { quote: MARKET_STATE.quote };

  it.each<[string, (started: Started) => void]>([
    ['nothing is touched', () => {}],
    [
      'somebody only passes through the field',
      ({ ticket }) => {
        ticket.priceInput?.onInputFocus();
        ticket.priceInput?.onInputBlur();
      },
    ],
    [
      'somebody presses in vain for want of a size',
      (started) => {
        typeLots('')(started);
        started.ticket.onDisabledPress();
        typeLots('1')(started);
      },
    ],
  ])('the button stays what it is while the market moves and %s', (_, act) => {
    const started = open({ type: LIMIT });
    const { move, ticket } = started;
    act(started);
    // Crosses the offered price in both directions and also stops on it, reading after each move
    // so that a brief change would show.
    const seen = [BACK, UP, DOWN, BACK, DOWN, UP].map((quote) => {
      move(quote);
      return [ticket.orderButtonText, ticket.orderType, ticket.placeOrderButtonDisabled];
    });
    expect(seen).toEqual(seen.map(() => ['Place buy limit order', LIMIT, false]));
  });

  // A press takes the offered price at its word and compares it with the market. Two presses at
  // once show that the second neither repeats an order nor slips past the pause that the first has
  // begun.
  it.each([
    ['sends the limit order', UP, 1, ['Place buy limit order', undefined]],
    ['shows first that it would be a stop order by now', DOWN, 0, ['Place buy stop order', undefined]],
    [
      'says that the market is there',
      BACK,
      0,
      ['Place buy limit order', 'Price must differ from the market price'],
    ],
  ])('a press %s', async (_, quote, count, shown) => {
    const { move, placeOrder, ticket } = open({ type: LIMIT });
    move(quote);
    await Promise.all([ticket.onPlaceOrder(), ticket.onPlaceOrder()]);
    // `toMatchObject` also compares the length of the arrays, so a count of 0 demands that nothing
    // was sent.
    expect(placeOrder.mock.calls.map(([sent]) => sent)).toMatchObject(
      Array(count).fill({ type: LIMIT, limitPrice: 1.1002 }),
    );
    expect([ticket.orderButtonText, ticket.priceInput?.errorMessage]).toEqual(shown);
    expect(ticket.placeOrderButtonDisabled).toBe(true);
  });

  it('a press makes it the price of the user, and the second one sends what the button says by then', async () => {
    const { move, placeOrder, ticket } = open({ type: LIMIT });
    move(DOWN);
    await ticket.onPlaceOrder();
    // Lets the pause pass that began when the first press turned the button into a stop order.
    vi.advanceTimersByTime(1000);
    await ticket.onPlaceOrder();
    expect(placeOrder.mock.calls.map(([sent]) => sent)).toMatchObject([{ type: STOP, stopPrice: 1.1002 }]);
  });
});

it('the other side takes its own price, and the protections with it', () => {
  const { ticket } = open();
  protect(ticket.stopLoss, 'Price', '1.0982');
  protect(ticket.takeProfit, 'Price', '1.1032');
  const read = () => [ticket.entryPrice, ticket.stopLoss.price, ticket.takeProfit.price];
  expect(read()).toEqual([1.1002, 1.0982, 1.1032]);
  ticket.onChangeSide(SELL);
  expect([...read(), ticket.lotsMarginViewModel.tradeSide]).toEqual([1.1, 1.102, 1.097, SELL]);
});

describe('the price field', () => {
  // A bid and an ask of 0 stand for a market that has no price yet.
  const NONE = { quote: { bid: 0, ask: 0 } };
  const SOME = { quote: { bid: 1.2, ask: 1.2002 } };

  // The market moves to SOME after the step of each row, so a row that begins with NONE gets its
  // first price then, while the others show what a later price leaves alone. With steps of 0.0005
  // the ask of 1.2002 becomes 1.2000, and 1.0801 from the chart becomes 1.0800.
  it.each<[string, Options, (started: Started) => void, string]>([
    ['is filled by the first price', { atFirst: NONE }, () => {}, '1.20020'],
    [
      'is filled after a press that asked what is missing',
      { atFirst: NONE },
      ({ ticket }) => ticket.onDisabledPress(),
      '1.20020',
    ],
    [
      'is left alone by the first price while somebody is about to type',
      { atFirst: NONE },
      ({ ticket }) => ticket.priceInput?.onInputFocus(),
      '',
    ],
    [
      'is filled with one that the instrument has',
      { atFirst: { ...NONE, symbol: createFakeSymbol({ priceIncrement: 0.0005 }) } },
      () => {},
      '1.20000',
    ],
    [
      'begins on the chart with one that the instrument has',
      { price: 1.0801, atFirst: { symbol: createFakeSymbol({ priceIncrement: 0.0005 }) } },
      () => {},
      '1.08000',
    ],
    ['does not follow the market', {}, () => {}, '1.10020'],
    ['stays empty once it was emptied', {}, typePrice(''), ''],
    [
      'cuts off no decimals, also when it is left',
      {},
      (started) => {
        typePrice('1.084567')(started);
        started.ticket.priceInput?.onInputBlur();
      },
      '1.084567',
    ],
    [
      'ends above zero',
      {},
      (started) => {
        // One step down would reach 0, which is no price, so the value stays where it is.
        typePrice('0.00001')(started);
        started.ticket.priceInput?.onPressDecrement();
      },
      '0.00001',
    ],
    [
      'keeps what was typed when the market closes',
      {},
      (started) => {
        typePrice('1.08')(started);
        started.move({ isClosed: true });
      },
      '1.08',
    ],
  ])('%s', (_, options, act, text) => {
    const started = open({ type: LIMIT, ...options });
    act(started);
    started.move(SOME);
    expect(started.ticket.priceInput?.displayValue).toBe(text);
  });

  it('complains of a price from the chart that the market has reached to whoever presses in vain', () => {
    const { ticket } = open({ type: LIMIT, price: 1.1002 });
    // The button is held at once, but the reason is kept back until somebody presses.
    expect([ticket.placeOrderButtonDisabled, ticket.priceInput?.errorMessage]).toEqual([true, undefined]);
    ticket.onDisabledPress();
    expect(ticket.priceInput?.errorMessage).toBe('Price must differ from the market price');
  });

  it('complains of the price of the market only to somebody who has typed it', () => {
    const started = open({ type: LIMIT });
    const { ticket } = started;
    const message = 'Price must differ from the market price';
    expect(ticket.priceInput?.errorMessage).toBeUndefined();
    typePrice('0')(started);
    expect(ticket.priceInput?.errorMessage).toBe('Enter a price');
    // The same number that the ticket had offered without complaint; typing it is what brings the
    // message.
    typePrice('1.1002')(started);
    expect(ticket.priceInput?.errorMessage).toBe(message);
    // A detour through the market tab takes the typed price's complaint away.
    for (const tab of ['market', 'limitStop']) ticket.onOrderTypeTabValueChange(tab);
    expect(ticket.priceInput?.errorMessage).toBeUndefined();
  });
});

it('a closed market takes only pending orders, also when the instrument becomes known before the ticket shows', () => {
  // Built without an instrument and started only after the symbol and the closed market have
  // arrived, so the ticket has to settle its type from what changed before the start.
  const { move, ticket } = create({ atFirst: { symbol: undefined } });
  move({ symbol: createFakeSymbol(), isClosed: true });
  ticket.initializer.start();
  // The second pass reads the ticket after an attempt to switch to the market tab, which must have
  // changed nothing.
  for (const _ of [1, 2]) {
    expect([ticket.displayOrderType, ticket.priceInput?.value]).toEqual(['limitStop', 1.1002]);
    ticket.onOrderTypeTabValueChange('market');
  }
  expect(open({ atFirst: { isClosed: true } }).ticket.displayOrderType).toBe('limitStop');
});

describe('when the market opens again', () => {
  it('a ticket for a market order returns to it, and takes no press before that can be seen', async () => {
    const { move, placeOrder, ticket } = open();
    const read = () => [ticket.displayOrderType, ticket.orderButtonText, ticket.placeOrderButtonDisabled];
    move({ isClosed: true });
    // The field keeps the 1.1002 offered when the market closed. Against an ask of 1.2002 that is
    // a limit order.
    move({ quote: { bid: 1.2, ask: 1.2002 } });
    expect(read()).toEqual(['limitStop', 'Place buy limit order', true]);
    vi.advanceTimersByTime(1000);
    expect(read()).toEqual(['limitStop', 'Place buy limit order', false]);
    move({ isClosed: false });
    // The type is back at once, but the button begins another pause, as the market has changed
    // what a press would do.
    expect(read()).toEqual(['market', 'Buy at market price', true]);
    await ticket.onPlaceOrder();
    expect(placeOrder).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1000);
    expect(read()).toEqual(['market', 'Buy at market price', false]);
  });

  // Each row carries a sign that a pending order is wanted. Without one, the ticket would go back
  // to a market order as in the test above.
  it.each<[string, Options, (started: Started) => void]>([
    ['was opened for a limit order', { type: LIMIT }, () => {}],
    ['was opened at a price', { price: 1.08 }, () => {}],
    ['has got a price', {}, typePrice('1.08')],
    ['is getting a price', {}, ({ ticket }) => ticket.priceInput?.onInputFocus()],
    ['has got an expiry', {}, chooseExpiry],
    ['was asked for a pending one', {}, ({ ticket }) => ticket.onOrderTypeTabValueChange('limitStop')],
  ])('a ticket that %s stays as it is', (_, options, act) => {
    const started = open({ ...options, atFirst: { isClosed: true } });
    act(started);
    // Read before the market opens, so the comparison also catches a price that is refilled on
    // opening.
    const text = started.ticket.priceInput?.displayValue;
    started.move({ isClosed: false });
    const { displayOrderType, priceInput } = started.ticket;
    expect([displayOrderType, priceInput?.displayValue]).toEqual(['limitStop', text]);
  });
});

it('the size comes from where it was last entered, and goes there, from the field and the slider', () => {
  const { move, stores, ticket } = create({ atFirst: { symbol: undefined } });
  // The size is stored while the instrument is still unknown, so it has to be picked up once the
  // symbol arrives.
  stores.lotSizeStore.set('EURUSD', 2);
  move({ symbol: createFakeSymbol() });
  ticket.initializer.start();
  const read = () => [ticket.lotsInput?.value, stores.lotSizeStore.get('EURUSD')];
  expect(read()).toEqual([2, 2]);
  ticket.onSliderChange(3);
  expect(read()).toEqual([3, 3]);
  // Emptying the field clears the stored size too, and a new symbol object for the same instrument
  // must not fill either of them again.
  ticket.lotsInput?.onInputChange('');
  // The list of instruments comes anew under the user's hands.
  move({ symbol: createFakeSymbol() });
  expect(read()).toEqual([undefined, undefined]);
});
