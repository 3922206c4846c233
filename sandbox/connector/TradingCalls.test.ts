/*
 * Plays a trader against a running sandbox and checks three things about trading calls: which
 * frames are pushed and in what order, how bad requests are turned down, and that a request sent
 * twice trades once. The start helper builds a known book at a pinned price and hands back look(),
 * which takes the frames gathered since the last look and then reads the book. The tell helper
 * turns those frames into short phrases, so a whole exchange compares as one list. Tests call
 * look() between steps, because whatever is not taken turns up in the next one.
 */
import { describe, expect, test } from 'vitest';
import {
  protoOrvoOrderStatusToJSON,
  protoOrvoOrderTypeToJSON,
} from '../../src/protocol/generated/json/enums.ts';
import { ProtoOrvoNewOrderReq } from '../../src/protocol/generated/orders.ts';
import { findBookFaults } from '../../test/findBookFaults.ts';
import { type Received, startTrader } from '../../test/startTrader.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { BUY, DAY, GTC, GTD, LIMIT, MARKET, SELL, STOP } from '../desk/trades.ts';
import { envelope } from './envelope.ts';

/**
 * A weekend moment, for a closed market. The other tests run at the default test time, Wednesday
 * 2026-03-11 15:00 UTC, when orders fill.
 */
const SATURDAY = Date.parse('2026-03-14T12:00:00Z');
const MARKET_BUY = { symbol: 'EURUSD', side: BUY, type: MARKET, tif: GTC, volume: 0.5 };
/**
 * Below the ask of 1.1001 that start() pins, so it rests in the book and does not fill at once.
 */
const LIMIT_BUY = { ...MARKET_BUY, type: LIMIT, limitPrice: 1.09 };
const P = 'P';

/** A push in a few words: "closing stop accepted REPLACE -0.5 @1.05". */
const tell = ({ kind, message }: Received): string[] => {
  // They also come by the clock. That they follow each portfolio is checked apart.
  if (kind === 'metrics') return [];
  // Frames that are not orders become one word, with the frequent portfolio cut to P. Margin calls
  // and stop-outs keep their kind, so an unexpected one makes a list comparison fail.
  if (kind !== 'order') return [kind === 'portfolio' ? P : kind];
  const words = [
    message.effect?.toLowerCase(),
    protoOrvoOrderTypeToJSON(message.type).replace('ORDER_TYPE_', '').toLowerCase(),
    protoOrvoOrderStatusToJSON(message.orderStatus).replace('ORDER_STATUS_', '').toLowerCase(),
    message.statusDetail,
    `${message.units} @${message.price}`,
  ];
  return [words.filter(Boolean).join(' ')];
};

/** With $10,000, half a lot bought at 1.08 with a stop loss, an order to buy at 1.09, and the market at 1.1. */
const start = async (options: Parameters<typeof startTrader>[0] = {}) => {
  const trader = await startTrader(options);
  const trade = { symbol: 'EURUSD', side: 'buy', volume: 0.5 } as const;
  // Pinned before the book is set: with an ask of 1.1001 the order to buy at 1.09 stays pending,
  // and with a bid of 1.1 the stop loss at 1.05 is not hit.
  await trader.pinPrice('EURUSD', 1.1, 1.1001);
  const { positions, orders } = await trader.setBook(
    {
      balance: 10_000,
      positions: [{ ...trade, openPrice: 1.08, stopLoss: 1.05 }],
      orders: [{ ...trade, type: 'limit', price: 1.09, takeProfit: 1.12 }],
    },
    options.login,
  );
  // Comes after the book is set, and takes the first frames itself, so the first look() of a test
  // starts with what the test did.
  await trader.subscribe();
  const position = positions[0]!;
  // The protection is a half-made request: a test adds the type and the price. Its volume of 0
  // stands for the whole position, so the events for it tell -0.5.
  return {
    ...trader,
    position,
    order: orders[0]!,
    protection: { symbol: 'EURUSD', positionId: position.positionId, side: SELL, tif: GTC, volume: 0 },
    /** What was pushed since the last look, and the book then. */
    look: async () => {
      // The frames are taken before the book is read, so anything that the reading itself sets off
      // is left for the next look.
      const pushes = await trader.takePushes();
      const book = await trader.readBook(options.login);
      // Each look also checks that the book agrees with itself, so a test that only compares
      // frames still fails on a broken book.
      expect(findBookFaults(book)).toEqual([]);
      for (const [index, { kind }] of pushes.entries()) {
        // This is the check that tell() leaves out. A portfolio at the very end of the list fails
        // too, because nothing follows it.
        if (kind === 'portfolio') expect(pushes[index + 1]?.kind).toBe('metrics');
      }
      const events = pushes.flatMap(({ kind, message }) => (kind === 'order' ? message : []));
      // Several portfolios may have come since the last look. The last one is the state to
      // compare, and it is undefined when none came.
      const portfolio = pushes.flatMap(({ kind, message }) => (kind === 'portfolio' ? message : [])).at(-1);
      return { told: pushes.flatMap(tell), pushes, events, portfolio, book };
    },
  };
};

type Trader = Awaited<ReturnType<typeof start>>;

describe('what is pushed', () => {
  test('for a market order with protections, and when one of them is hit', async () => {
    const { place, pinPrice, look, accountId } = await start();
    const reply = await place({ ...MARKET_BUY, side: SELL, stopLoss: 1.11, takeProfit: 1.095 });
    const { told, events, portfolio } = await look();
    // The units carry a sign: the sale is -0.5, and the two orders that would close it are 0.5.
    // The portfolio comes between acceptance and fill, and the protections are told only after the
    // fill.
    expect(told).toEqual([
      'market accepted -0.5 @1.1',
      P,
      'market completed TRADE/COMPLETED -0.5 @1.1',
      'closing stop accepted 0.5 @1.11',
      'closing limit accepted 0.5 @1.095',
    ]);
    // Index 0 is the long position from start(), so the new short one is at 1. Its id, as a
    // number, is what the events of its protections link to.
    const { positionId, stopLoss, takeProfit } = portfolio!.positions[1]!;
    const linkedOrderId = Number(positionId);
    const common = { account: accountId, symbol: 'EURUSD', timestamp: '2026-03-11T15:00:00.000Z' };
    // The first event, the acceptance, is skipped. The fill carries the order id that the caller
    // got in the reply, and the protections carry the ids shown in the portfolio.
    expect(events.slice(1)).toMatchObject([
      { ...common, orderId: reply.order[0]!.orderId, side: SELL },
      { ...common, orderId: stopLoss!.orderId, side: BUY, linkedOrderId },
      { ...common, orderId: takeProfit!.orderId, side: BUY, linkedOrderId },
    ]);
    // Acceptance and fill belong to the same order, yet each event has an id of its own.
    expect(new Set(events.map(({ id }) => id)).size).toBe(4);
    expect(stopLoss).toMatchObject({ volume: 0, stopPrice: 1.11, positionEffect: 'CLOSE' });

    // The bid is past it, but a sale is closed at the ask.
    await pinPrice('EURUSD', 1.0949, 1.09501);
    // The ask of 1.09501 is still 0.00001 above the take profit of 1.095.
    expect((await look()).told).toEqual([]);
    // The ask of 1.094 is now past 1.095, and the fill is at that better price: (1.1 - 1.094) x
    // 50,000 = 300. It stays above 1.09, so the pending order does not fill as well.
    await pinPrice('EURUSD', 1.0939, 1.094);
    const hit = await look();
    expect(hit.told).toEqual(['closing limit completed TRADE/COMPLETED 0.5 @1.094', P]);
    expect(hit.events).toMatchObject([
      { orderId: takeProfit!.orderId, linkedOrderId, reason: 'By Take Profit', profit: 300 },
    ]);
    expect(hit.book.history.positions).toMatchObject([
      { positionId, closeReason: 2, stopLoss: { status: 3 }, takeProfit: { status: 4 } },
    ]);
  });

  // Each row names a deed, the frames it causes and, where given, a part of the last portfolio.
  // The portfolio comes before the event when something is added, changed or filled, and after it
  // for a cancel or a close. The prices sit on the edge: with a bid of 1.1 a take profit at
  // 1.10001 and a stop at 1.09999 are just allowed, while the protection of a pending order is
  // measured from that order's own price, as 1.19999 is from 1.2.
  test.each<[string, (trader: Trader) => Promise<unknown>, string[], object?]>([
    [
      'a pending order',
      ({ place }) => place({ ...MARKET_BUY, type: STOP, stopPrice: 1.2, stopLoss: 1.19999 }),
      [P, 'stop accepted 0.5 @1.2', 'closing stop accepted -0.5 @1.19999'],
    ],
    [
      'its change',
      ({ modify, order }) => modify({ order: { ...order, volume: 0.2, limitPrice: 1.07 } }),
      [P, 'limit accepted REPLACE 0.2 @1.07'],
      { orders: [{ volume: 0.2, limitPrice: 1.07, takeProfit: { limitPrice: 1.12 } }] },
    ],
    [
      'a change of its protections alone',
      ({ protect, order }) => protect({ order, stopLoss: 1.06, takeProfit: 1.13 }),
      [P, 'closing stop accepted -0.5 @1.06', 'closing limit accepted REPLACE -0.5 @1.13'],
    ],
    [
      'a change of it that removes a protection',
      ({ protect, order }) => protect({ order: { ...order, tif: DAY }, stopLoss: 0, takeProfit: 0 }),
      [P, 'limit accepted REPLACE 0.5 @1.09', 'closing limit canceled CANCEL -0.5 @1.12'],
      { orders: [{ tif: DAY, takeProfit: undefined }] },
    ],
    [
      'its cancel',
      ({ cancel, order }) => cancel(order),
      ['limit canceled CANCEL 0.5 @1.09', P],
      { orders: [] },
    ],
    [
      'its fill, at the market',
      ({ pinPrice }) => pinPrice('EURUSD', 1.0888, 1.0889),
      [P, 'limit completed TRADE/COMPLETED 0.5 @1.0889'],
      { orders: [], positions: [{}, { openPrice: 1.0889, takeProfit: { limitPrice: 1.12 } }] },
    ],
    [
      'a new protection of a position',
      ({ place, protection }) => place({ ...protection, type: LIMIT, limitPrice: 1.10001 }),
      [P, 'closing limit accepted -0.5 @1.10001'],
    ],
    [
      'its move',
      ({ modify, position }) => modify({ order: { ...position.stopLoss, stopPrice: 1.09999 } }),
      [P, 'closing stop accepted REPLACE -0.5 @1.09999'],
      { positions: [{ stopLoss: { stopPrice: 1.09999 } }] },
    ],
    [
      'a partial close',
      ({ close, position }) => close({ ...position, volume: 0.2 }),
      ['closing market completed TRADE/COMPLETED -0.2 @1.1', P],
      { positions: [{ volume: 0.3, stopLoss: { stopPrice: 1.05 } }], balances: [{ value: 10_399.3 }] },
    ],
    [
      'a close',
      ({ close, position }) => close({ ...position, volume: 0 }),
      ['closing market completed TRADE/COMPLETED -0.5 @1.1', P],
      { positions: [], balances: [{ currency: 'USD', value: 10_998.25 }] },
    ],
  ])('for %s', async (_, act, expected, after = {}) => {
    // A fresh trader for each row, as nearly all rows change the same position or order.
    const trader = await start();
    await act(trader);
    const { told, portfolio } = await trader.look();
    expect(told).toEqual(expected);
    // The balances follow from the close at 1.1 of what was bought at 1.08. For 0.2 lots that is
    // 0.02 x 20,000 = 400 less 0.70, giving 10,399.30. For 0.5 lots it is 1,000 less 1.75, giving
    // 10,998.25. The deduction is 3.50 a lot in both.
    expect(portfolio).toMatchObject(after);
  });

  test('for a removed protection names its price and its position', async () => {
    const { cancel, position, look } = await start();
    await cancel(position.stopLoss!);
    const { told, events } = await look();
    expect(told).toEqual([P, 'closing stop canceled CANCEL -0.5 @1.05']);
    // The stop is gone from the portfolio by now, so the event has to carry its price and the
    // position it belonged to.
    expect(events).toMatchObject([{ stopLossPrice: 1.05, linkedOrderId: Number(position.positionId) }]);
  });

  test('when the clock jumps past the end of orders, without anybody asking', async () => {
    const { place, clock, received, look, setBook } = await start();
    await setBook({});
    // The limit has a stop loss, yet its expiry is told as one event, without another for the
    // protection that never came into force.
    await place({ ...LIMIT_BUY, tif: GTD, expireDate: '2026-03-11T16:00:00.000Z', stopLoss: 1 });
    await place({ ...LIMIT_BUY, tif: DAY, volume: 0.1 });
    await look();
    for (const [time, volume] of [
      ['16:00', 0.5],
      ['21:00', 0.1],
    ] as const) {
      // The first step reaches the expiry date of the 0.5 order exactly. The second, 21:00 UTC, is
      // where the DAY order of 0.1 ends.
      clock.now = Date.parse(`2026-03-11T${time}:00Z`);
      // Three frames are the event, the portfolio and its metrics. Watching what was received, and
      // not reading the book, matters here: a read could itself make the desk notice the time.
      await expect.poll(() => received.length).toBe(3);
      expect((await look()).told).toEqual([`limit expired ${volume} @1.09`, P]);
    }
  });

  test('for a margin call and a stop-out', async () => {
    const { setBook, pinPrice, look } = await start();
    const position = { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.1 } as const;
    const { positionId } = (await setBook({ balance: 13_000, positions: [position] })).positions[0]!;
    // Throws away the frames that the new book caused, so the next look holds just those of the
    // price drop.
    await look();
    // One lot from 1.1 down to 1 loses 10,000 of 13,000 and leaves 3,000. The margin is 3.33% of
    // 100,000, so 3,330, and the level is 3,000 / 3,330 = 90.09%, under the threshold of 100.
    await pinPrice('EURUSD', 1, 1);
    const { pushes } = await look();
    const call = pushes.findIndex(({ kind }) => kind === 'marginCall');
    // Takes the frame just before the call as well, to show that the metrics explaining it came
    // first. Without a call the index is -1, the slice is empty and the comparison fails.
    expect(pushes.slice(call - 1, call + 1)).toMatchObject([
      { message: { metrics: { equity: 3000, usedMargin: 3330, freeMargin: -330 } } },
      { message: { account: 'default:5001', riskLevelThreshold: 100, actualRiskLevel: 90.09 } },
    ]);
    // The loss is now 12,000, which leaves 1,000 of equity and a level of about 30%, so the
    // position is closed for the trader.
    await pinPrice('EURUSD', 0.98, 0.98);
    const { told, events, book } = await look();
    expect(told).toEqual(['stopOut', 'closing market completed TRADE/COMPLETED -1 @0.98', P]);
    expect(events).toMatchObject([
      { reason: 'By Stop Out', profit: -12_000, message: `#5001:EURUSD to ${positionId} (POS_ADJUST)` },
    ]);
    // 13,000 - 12,000 - 3.50 for closing one lot.
    expect(book.balance).toBe(996.5);
  });

  test('in a closed market is no fill and no hit, until it opens', async () => {
    const { place, pinPrice, clock, look, readBook } = await start({ time: SATURDAY });
    await place({ ...LIMIT_BUY, volume: 50 });
    // This price is past the limits at 1.09 and the stop at 1.05, so in an open market all three
    // orders would act.
    await pinPrice('EURUSD', 1.04, 1.04);
    expect((await look()).told).toEqual([P, 'limit accepted 50 @1.09']);
    clock.now = Date.parse('2026-03-16T08:00:00Z');
    // look() takes the frames before it reads the book, so the book is read once beforehand to
    // bring the desk up to Monday.
    await readBook();
    // Pending orders go first, then the stop. Everything trades at 1.04, so the stop set at 1.05
    // closes lower than its price. The 50 lots were accepted without a margin check on Saturday
    // and fail it only when they would fill.
    expect((await look()).told).toEqual([
      P,
      'limit completed TRADE/COMPLETED 0.5 @1.04',
      // It has no margin.
      'limit rejected 50 @1.09',
      P,
      'closing stop completed TRADE/COMPLETED -0.5 @1.04',
      P,
    ]);
  });
});

// There are two ways to say no. A request that makes sense but is not allowed gets an event with a
// reason and a ledger entry marked rejected. One that makes no sense gets an error reply, no
// event, and is marked refused.
describe('the broker says no', () => {
  type Case = [string, Parameters<typeof start>[0], (trader: Trader) => Promise<unknown>, string, object];
  // Makes the deed of a row out of what differs from a plain market buy. Rows that spread
  // LIMIT_BUY into the changes turn it into a limit order.
  const buy = (changes: object) => (trader: Trader) => trader.place({ ...MARKET_BUY, ...changes });
  const closeAll = ({ close, position }: Trader) => close({ ...position, volume: 0 });
  // The text may stand in either of two fields, reason or rejectReason, so the field is named
  // along with a part of the text.
  const saying = (name: string, text: string) => ({ [name]: expect.stringContaining(text) });
  const margin = saying('reason', 'MARGIN_CHECK: Margin calculation returns prospectiveBp');
  const closed = { reason: 'OUT_OF_TRADING_SESSION', rejectReason: undefined };
  const price = saying('reason', 'Protection order price is invalid. The price should consider');
  // A volume of 0.015 is large enough but falls between two steps, so it gets another text than
  // 0.001, which is too small.
  const step = saying('rejectReason', 'Trade size must be an increment of');
  const disabled = { rejectReason: 'Trading is disabled for this account' };
  const closeOnly = { name: 'bert', login: '5052' };

  // Each row gives the start options, the deed, how the event begins and its text. Three lots need
  // about 3 x 110,000 x 3.33% = 10,990, while the account has 11,000 of equity with some 1,830
  // already held. Equal prices are refused too: a stop loss at the bid of 1.1, or a limit moved to
  // 1.12, where its take profit is.
  test.each<Case>([
    ['too little margin', {}, buy({ volume: 3 }), 'market', margin],
    ['a closed market', { time: SATURDAY }, buy({}), 'market', closed],
    ['a close in it', { time: SATURDAY }, closeAll, 'closing market', closed],
    ['a small size', {}, buy({ volume: 0.001 }), 'market', saying('rejectReason', 'Minimum trade size')],
    ['an odd size', {}, buy({ volume: 0.015 }), 'market', step],
    [
      'an odd part',
      {},
      ({ close, position }) => close({ ...position, volume: 0.015 }),
      'closing market',
      step,
    ],
    [
      'a large size',
      {},
      buy({ ...LIMIT_BUY, volume: 101 }),
      'limit',
      saying('rejectReason', 'Maximum trade size'),
    ],
    ['a stop loss at the bid', {}, buy({ stopLoss: 1.1 }), 'market', price],
    ['a take profit below its order', {}, buy({ ...LIMIT_BUY, takeProfit: 1.08 }), 'limit', price],
    [
      'a take profit below the bid',
      {},
      ({ place, protection }) => place({ ...protection, type: LIMIT, limitPrice: 1.09 }),
      'closing limit',
      price,
    ],
    [
      'a stop loss moved above it',
      {},
      ({ modify, position }) => modify({ order: { ...position.stopLoss, stopPrice: 1.2 } }),
      'closing stop',
      price,
    ],
    [
      'an order moved past its take profit',
      {},
      ({ modify, order }) => modify({ order: { ...order, limitPrice: 1.12 } }),
      'limit',
      price,
    ],
    [
      'a good change with a bad stop loss',
      {},
      ({ protect, order }) => protect({ order: { ...order, volume: 1 }, stopLoss: 1.095, takeProfit: 0 }),
      'closing stop',
      price,
    ],
    ['an expired account', { name: 'eve', login: '5041' }, closeAll, 'closing market', disabled],
    ['opening where one may only close', closeOnly, buy({}), 'market', { rejectReason: 'Error code: 703' }],
    [
      'whatever it was told to',
      {},
      async ({ setFaults, cancel, order }) => {
        // Set after start() has built its book, so that the cancel is the next order action and
        // gets the rejection.
        await setFaults({ rejectNextOrder: { reason: 'Too late to replace/cancel' } });
        await cancel(order);
      },
      'limit',
      { reason: 'Too late to replace/cancel' },
    ],
  ])('with an event to %s', async (_, options, act, kind, texts) => {
    const trader = await start(options);
    // The look before the deed gives the book to compare with, and empties the frames so that just
    // those of the rejection are left.
    const { positions, orders, balance } = (await trader.look()).book;
    await act(trader);
    const { told, events, book } = await trader.look();
    // One event and no portfolio, since nothing changed. The pattern is tied to the beginning, so
    // "market" does not pass for "closing market".
    expect(told).toEqual([expect.stringMatching(`^${kind} rejected `)]);
    expect(events).toMatchObject([texts]);
    // Nothing may be half done. In the row with a good change and a bad stop loss, the new volume
    // and the removal of the take profit are dropped as well.
    expect([book.positions, book.orders, book.balance]).toEqual([positions, orders, balance]);
    expect(book.ledger).toMatchObject([{ outcome: 'rejected' }]);
    // Whichever field the event used for its text, an order that the history keeps with status 6
    // must have a rejectReason.
    expect(book.history.orders.filter(({ status, rejectReason }) => status === 6 && !rejectReason)).toEqual(
      [],
    );
  });

  test('but lets an account that may only close do that', async () => {
    const trader = await start(closeOnly);
    await closeAll(trader);
    await trader.cancel(trader.order);
    expect((await trader.look()).portfolio).toMatchObject({ positions: [], orders: [] });
  });

  test('with an error, and no event, to a request that makes no sense', async () => {
    const { place, modify, cancel, close, look, position, order, protection } = await start();
    // Some of these look valid at first sight. The position does exist, but not in account 5004.
    // It has a stop loss already, so a second one is refused. A long position cannot be protected
    // by a buy. The stop order has a limitPrice but no stopPrice, the expiry date is the present
    // moment, and 0.51 is more than the 0.5 held.
    const refusals: [string, Promise<unknown>][] = [
      ['UNAUTHORIZED', place({ ...MARKET_BUY, accountId: 'default:5011' })],
      ['NOT_FOUND', place({ ...MARKET_BUY, symbol: 'EURUSD_SB' })],
      ['NOT_FOUND', cancel({ orderCode: 'OC1' })],
      ['NOT_FOUND', close({ ...position, positionId: '1' })],
      ['NOT_FOUND', close({ ...position, accountId: 'default:5004' })],
      ['ALREADY_EXISTS', place({ ...protection, type: STOP, stopPrice: 1.04 })],
      ['BAD_REQUEST', place({ ...protection, side: BUY, type: LIMIT, limitPrice: 1.2 })],
      ['BAD_REQUEST', place({ ...MARKET_BUY, volume: undefined })],
      ['BAD_REQUEST', place({ ...MARKET_BUY, volume: Number.NaN })],
      ['BAD_REQUEST', place({ ...MARKET_BUY, side: 0 })],
      ['BAD_REQUEST', place({ ...MARKET_BUY, tif: 3 })],
      ['BAD_REQUEST', place({ ...MARKET_BUY, type: STOP, limitPrice: 1.2 })],
      ['BAD_REQUEST', place({ ...LIMIT_BUY, tif: GTD, expireDate: new Date(TEST_MOMENT).toISOString() })],
      ['BAD_REQUEST', modify({ order: { ...order, side: SELL } })],
      ['BAD_REQUEST', close({ ...position, volume: 0.51 })],
      ['BAD_REQUEST', close({ ...position, side: SELL })],
    ];
    // All requests are under way together, and a failure is turned into its message. One that
    // succeeded would leave a reply object in the list and fail the comparison.
    const errors = await Promise.all(refusals.map(([, reply]) => reply.catch(({ message }) => message)));
    expect(errors).toEqual(refusals.map(([code]) => `ERROR_CODES_${code}`));
    const { told, book } = await look();
    expect([told, book.history.orders.length]).toEqual([[], 4]);
    // A refusal leaves no order in the history, but it is written to the ledger.
    expect(new Set(book.ledger.map(({ outcome }) => outcome))).toEqual(new Set(['refused']));
  });
});

describe('an order is executed once', () => {
  test('when its request comes again, even while calls are limited', async () => {
    const { place, setFaults, look } = await start();
    const first = await place(MARKET_BUY, 'same');
    // The limit is checked only when a call is carried out. A known id is answered from memory
    // before that, so the repeat still gets its reply.
    await setFaults({ rateLimitMs: 60_000 });
    expect(await place(MARKET_BUY, 'same')).toEqual(first);
    await expect(place(MARKET_BUY, 'other')).rejects.toThrow('TOO_MANY_REQUESTS');
    const { book } = await look();
    // The one from start() and one from the two requests named "same".
    expect(book.positions).toHaveLength(2);
    expect(book.ledger).toMatchObject([
      { clientMsgId: 'same', call: 'placeOrder', fields: MARKET_BUY, outcome: 'executed' },
      { clientMsgId: 'same', outcome: 'repeated' },
      { clientMsgId: 'other', outcome: 'refused' },
    ]);
  });

  test('and is no repeat without an id, or with that of another caller', async () => {
    const { address, accountId, place, look } = await start();
    // An answer is remembered only if the request has an id, so two requests with an empty one are
    // two orders.
    await place(MARKET_BUY, '');
    await place(MARKET_BUY, '');
    await place(MARKET_BUY, 'same');
    const request = ProtoOrvoNewOrderReq.fromPartial({ ...MARKET_BUY, accountId });
    // Sent without the trader's session, so there is no known caller. Answers are kept by caller
    // and id together: this request does not find the reply stored under "same", and is refused
    // for an account that is not its own.
    await fetch(`${address}/connector`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-protobuf' },
      body: new Uint8Array(envelope('PAYLOAD_TYPE_NEW_ORDER_REQ', ProtoOrvoNewOrderReq, request, 'same')),
    });
    const { ledger } = (await look()).book;
    expect(ledger.map(({ outcome }) => outcome)).toEqual(['executed', 'executed', 'executed', 'refused']);
  });

  // Each row has the fault, its kind, what two sends of one request end in, and what the ledger
  // says of them. After a cut, the second send comes within 250 ms and is cut again. With the
  // other lost replies, the repeat gets the stored one. A request lost by hanging never reached
  // the desk, so its repeat is executed.
  test.each([
    ['loseNextReply', '502', [502, '38 bytes'], ['executed', 'repeated']],
    ['loseNextReply', 'empty', ['0 bytes', '38 bytes'], ['executed', 'repeated']],
    // A browser sends it again by itself.
    ['loseNextReply', 'cut', ['TypeError', 'TypeError'], ['executed', 'repeated']],
    ['loseNextRequest', 'cut', ['TypeError', 'TypeError'], ['lost', 'lost']],
    ['loseNextRequest', 'hang', ['TimeoutError', '38 bytes'], ['lost', 'executed']],
  ])('also when %s is "%s"', async (fault, loss, endings, outcomes) => {
    const { post, place, setFaults, look, accountId } = await start();
    const request = ProtoOrvoNewOrderReq.fromPartial({ ...MARKET_BUY, accountId });
    // Boils an ending down to one value: the size of a good reply, the status of a bad one, or the
    // name of the error thrown. Just the hanging row needs a time limit, as nothing else would end
    // that call.
    const send = () =>
      post(
        envelope('PAYLOAD_TYPE_NEW_ORDER_REQ', ProtoOrvoNewOrderReq, request, 'same'),
        loss === 'hang' ? AbortSignal.timeout(700) : undefined,
      ).then(
        async (reply) => (reply.ok ? `${(await reply.arrayBuffer()).byteLength} bytes` : reply.status),
        ({ name }) => name,
      );
    await setFaults({ [fault]: loss });
    // The sends run one after the other, so the second is a true repeat.
    expect([await send(), await send()]).toEqual(endings);
    await place(MARKET_BUY);
    const { book } = await look();
    expect(book.ledger.map(({ outcome }) => outcome)).toEqual([...outcomes, 'executed']);
    // One position from start(), one from the order just placed, and one from the repeated
    // request, unless that was lost both times.
    expect(book.positions).toHaveLength(loss === 'cut' && fault === 'loseNextRequest' ? 2 : 3);
  });

  test('when a gateway hands it on after its repeat has come', async () => {
    const { post, setFaults, look, accountId } = await start();
    const request = ProtoOrvoNewOrderReq.fromPartial({ ...MARKET_BUY, accountId });
    const send = () => post(envelope('PAYLOAD_TYPE_NEW_ORDER_REQ', ProtoOrvoNewOrderReq, request, 'same'));
    // The first send is told 504 and held for 200 ms. The second is carried out meanwhile, so when
    // the first is handed on, it is the one that counts as the repeat.
    await setFaults({ deliverNextAfterMs: 200 });
    expect([(await send()).status, (await send()).status]).toEqual([504, 200]);
    const readOutcomes = async () => (await look()).book.ledger.map(({ outcome }) => outcome);
    // Polled, because the held request reaches the ledger by a timer after both sends have ended.
    await expect.poll(readOutcomes).toEqual(['executed', 'repeated']);
  });

  test('and pushed long before a late reply', async () => {
    const { place, setFaults, received } = await start();
    await setFaults({ lateReplyMs: 800 });
    const asked = performance.now();
    // Not awaited yet, so that the reply and the push can race.
    const reply = place(MARKET_BUY).then(() => 'reply');
    const push = expect.poll(() => received.flatMap(tell)).toContain(P);
    expect(await Promise.race([reply, push.then(() => 'push')])).toBe('push');
    await reply;
    // Five milliseconds of slack for timer rounding. This shows that the reply really was late,
    // and that the push did not win by chance.
    expect(performance.now() - asked).toBeGreaterThan(795);
  });
});
