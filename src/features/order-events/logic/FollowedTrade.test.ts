/*
 * Pins down which events a followed trade takes for its own, and how it judges a later call. Small
 * builders make the calls, the portfolio at the press and the events; a test then changes one
 * field at a time and expects the match to fail. Live events go through `hear`, which keeps the
 * order id and moves the stage, so the order of calls on one trade matters there. Past events go
 * through `findEvent`, which also weighs their distance from the press. The position with id 3 and
 * the order with id 8 are shared by many tests, which spread them into copies instead of changing
 * them.
 */
import { expect, it, vi } from 'vitest';
import type { TradeCall } from '#/network/connector/TradeCall';
import { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import {
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrder,
  ProtoOrvoPosition,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';
import {
  ACCEPTED,
  BUY,
  CANCELED,
  COMPLETED,
  GTC,
  GTD,
  LIMIT,
  MARKET,
  REJECTED,
  SELL,
  STOP,
} from '../../../../sandbox/desk/trades';
import { FollowedTrade } from './FollowedTrade';
import type { PastEvent } from './readPastEvents';

/**
 * The one id that `follow` reports as made by another call. An event with it must be turned down
 * even if all its other fields fit.
 */
const HEARD_ID = 5;

/**
 * The press is at 0, so `happenedAt` in the tests below reads as milliseconds after the press, or
 * before it when negative. Orders and positions passed here count as known at the press, and their
 * ids can't be those of an order that the call makes.
 */
const follow = (call: TradeCall, orders: ProtoOrvoOrder[] = [], positions: ProtoOrvoPosition[] = []) =>
  new FollowedTrade(
    call,
    {
      clientMsgId: '1',
      pressedAt: 0,
      userId: null,
      account: undefined,
      address: '',
      portfolio: { orders, positions },
    },
    (orderId) => orderId === HEARD_ID,
  );

const terms = { symbol: 'EURUSD', side: BUY, type: MARKET } as const;
const tell = (orderId: number, fields: Partial<ProtoOrvoOrderEvent> = {}) =>
  ProtoOrvoOrderEvent.fromPartial({
    account: 'a',
    ...terms,
    orderId,
    orderStatus: COMPLETED,
    units: 2,
    ...fields,
  });

/**
 * Builds a new object on each call, so two equal orders are the same wish by their fields and not
 * by identity.
 */
const order2 = (): TradeCall => ({
  method: 'placeOrder',
  request: ProtoOrvoNewOrderReq.fromPartial({ accountId: 'a', ...terms, volume: 2 }),
});

// The first three events fail on one point each: order 5 is claimed by another call, one has 1
// unit instead of 2, one is of account b. None of them may leave a trace, or the fitting event for
// order 6 would no longer be heard.
it('a new order hears what its event tells, and nothing of another one', () => {
  const trade = follow(order2());
  const others = [tell(HEARD_ID), tell(6, { units: 1 }), tell(6, { account: 'b' })];
  expect([...others, tell(6)].map((event) => trade.hear(event))).toEqual([false, false, false, true]);
  expect(trade.stage).toBe('over');
});

// The acceptance of order 6 ties the trade to that id. The rejection of order 7 would fit in all
// other fields, but is refused because the id is settled by then.
it('a market order that was taken can still be rejected, and is no longer any other than that', () => {
  const trade = follow(order2());
  const hear = (orderId: number, orderStatus: typeof ACCEPTED | typeof REJECTED) => [
    trade.hear(tell(orderId, { orderStatus })),
    trade.stage,
  ];
  expect([hear(6, ACCEPTED), hear(7, REJECTED), hear(6, REJECTED)]).toEqual([
    [true, 'taken'],
    [false, 'taken'],
    [true, 'over'],
  ]);
});

// Only a trade that was lost has a late success to report, and a rejection is none. After "taken"
// the completion is the expected end, so the callback stays silent.
it.each([
  ['lost', COMPLETED, 1],
  ['lost', REJECTED, 0],
  ['taken', COMPLETED, 0],
] as const)(
  'of an order that was %s, the end with status %i is a late success: %i',
  (stage, orderStatus, times) => {
    const onLateSuccess = vi.fn();
    const trade = follow({ ...order2(), onLateSuccess });
    trade.enter(stage);
    trade.hear(tell(6, { orderStatus }));
    expect(onLateSuccess).toHaveBeenCalledTimes(times);
  },
);

it.each<[string, TradeCall, boolean]>([
  [
    'change',
    {
      method: 'modifyOrder',
      request: ProtoOrvoModifyOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } }),
    },
    true,
  ],
  ['cancellation', { method: 'cancelOrder', request: { accountId: 'a', orderCode: 'OC8' } }, false],
])('a late event from before a %s does not tell of it', (_, call, isChange) => {
  // The order is in the portfolio, so the call finds its target by order code. A plain acceptance
  // may stem from the placing; only one marked as a replacement ends a change, and no acceptance
  // ends a cancellation.
  const order = ProtoOrvoOrder.fromPartial({ ...terms, type: LIMIT, orderId: 8, orderCode: 'OC8' });
  const trade = follow(call, [order]);
  const placed = tell(8, { type: LIMIT, orderStatus: ACCEPTED });
  expect([trade.hear(placed), trade.hear({ ...placed, statusDetail: 'REPLACE' })]).toEqual([false, isChange]);
});

// Without a target there is no id to compare. An event that links to no order must not match
// merely because both ids are undefined.
it('an order that no list shows is not taken for every other', () => {
  const request = ProtoOrvoProtectOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } });
  expect(follow({ method: 'protectOrder', request }).hear(tell(9))).toBe(false);
});

const [position, order] = [
  ProtoOrvoPosition.fromPartial({ positionId: '3', symbol: 'EURUSD', side: BUY, volume: 2 }),
  ProtoOrvoOrder.fromPartial({ ...terms, type: LIMIT, orderId: 8, orderCode: 'OC8', volume: 2 }),
];
// The stop loss has an id of its own, 9, and is recognised by its link to the protected order 8.
// The same event linked to 7 belongs to another order.
it('the protection of an order ends with what becomes of its stop loss', () => {
  const request = ProtoOrvoProtectOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } });
  const trade = follow({ method: 'protectOrder', request }, [order]);
  const refused = { type: STOP, orderStatus: REJECTED };
  expect([7, 8].map((linkedOrderId) => trade.hear(tell(9, { ...refused, linkedOrderId })))).toEqual([
    false,
    true,
  ]);
});

const DAY = '2026-03-04T00:00:00.000Z';
/**
 * A bought position is closed by selling, and the units come negative. Sizes are compared without
 * the sign, so -2 fits a volume of 2.
 */
const closing = { effect: 'CLOSING', side: SELL, units: -2 };
/**
 * A volume of 0 closes the whole position, whose size is then taken from the portfolio; above 0 it
 * closes that part.
 */
const close = (volume: number): TradeCall => ({
  method: 'closePosition',
  request: { accountId: 'a', positionId: '3', symbol: 'EURUSD', side: BUY, volume },
});
/**
 * What the request asks for, with `working` as the event that shows it fulfilled. The request has
 * the expiry as a date string, the event in whole seconds, hence the division by 1000 there.
 */
const terms8 = { orderCode: 'OC8', volume: 2, limitPrice: 1.2, tif: GTD, expireDate: DAY };
const working = {
  orderId: 8,
  type: LIMIT,
  orderStatus: ACCEPTED,
  price: 1.2,
  tif: GTD,
  expiryDate: Date.parse(DAY) / 1000,
};

// Each row has a call, the fields that make an event its own, and variations that must each spoil
// the match. A refused close, for example, names no position, so it's matched by symbol, side and
// size: -2 units fit the position of 2, -1 do not.
it.each<[string, TradeCall, Partial<PastEvent>, Partial<PastEvent>[]]>([
  [
    'an order',
    {
      method: 'placeOrder',
      request: ProtoOrvoNewOrderReq.fromPartial({ accountId: 'a', ...terms, volume: 2 }),
    },
    {},
    [
      { orderStatus: ACCEPTED },
      { symbol: 'GBPUSD' },
      { side: SELL },
      { type: LIMIT },
      { units: 1 },
      { orderId: HEARD_ID },
      { orderId: order.orderId },
      { happenedAt: -5000 },
    ],
  ],
  [
    'a refused stop loss',
    {
      method: 'placeOrder',
      request: ProtoOrvoNewOrderReq.fromPartial({
        accountId: 'a',
        ...terms,
        side: SELL,
        type: STOP,
        positionId: '3',
        stopPrice: 1,
      }),
    },
    { ...closing, type: STOP, orderStatus: REJECTED, price: 1 },
    [{ price: 1.01 }, { orderStatus: CANCELED }, { linkedOrderId: 4 }, { effect: undefined }],
  ],
  [
    'a refused close',
    close(0),
    { ...closing, orderStatus: REJECTED },
    [
      { symbol: 'GBPUSD' },
      { side: BUY },
      { units: -1 },
      { orderStatus: COMPLETED },
      { linkedOrderId: 4 },
      { type: LIMIT },
    ],
  ],
  [
    'a close',
    close(0),
    { ...closing, linkedOrderId: 3 },
    [{ type: STOP }, { effect: undefined }, { linkedOrderId: 4 }],
  ],
  [
    'a partial close',
    close(1),
    { ...closing, units: -1, linkedOrderId: 77 },
    [
      { symbol: 'GBPUSD' },
      { units: -2 },
      { units: -2, linkedOrderId: 3 },
      { linkedOrderId: 4 },
      { orderId: HEARD_ID },
      { happenedAt: -5000 },
    ],
  ],
  [
    'a change',
    {
      method: 'modifyOrder',
      request: ProtoOrvoModifyOrderReq.fromPartial({ accountId: 'a', order: terms8 }),
    },
    working,
    [{ price: 1.3 }, { units: 1 }, { tif: GTC }, { expiryDate: 1 }, { orderId: 9 }],
  ],
  [
    'a protection',
    {
      method: 'protectOrder',
      request: ProtoOrvoProtectOrderReq.fromPartial({
        accountId: 'a',
        order: terms8,
        stopLoss: 1.1,
        takeProfit: 1.4,
      }),
    },
    { ...working, stopLossPrice: 1.1, takeProfitPrice: 1.4 },
    [{ stopLossPrice: 1 }, { takeProfitPrice: undefined }, { orderId: 9, linkedOrderId: 8 }],
  ],
  [
    'a cancellation',
    { method: 'cancelOrder', request: { accountId: 'a', orderCode: 'OC8' } },
    { ...working, orderStatus: CANCELED },
    [{ orderStatus: ACCEPTED }, { orderId: 9 }],
  ],
])('the history tells of %s only by what is its own', (_, call, own, others) => {
  // The second position makes 4 a known id, so a close linked to 4 belongs elsewhere. The id 77 is
  // in no list, which is how a closed part looks.
  const positions = [position, { ...position, positionId: '4' }];
  const trade = follow(call, [order], positions);
  // The history holds a single event, so nothing else can be found in place of a variation that
  // fails. Later spreads win: the row's own fields over the defaults, the variation over both.
  const find = (fields: Partial<PastEvent>) =>
    trade.findEvent([
      { ...tell(9), tif: GTC, expiryDate: undefined, isPast: true, ...own, ...fields } as PastEvent,
    ]);
  expect([find({}), ...others.map(find)].map(Boolean)).toEqual([true, ...others.map(() => false)]);
});

/**
 * Names a position and no volume, so a repeat does not add up. The order type is part of what it
 * changes, which keeps a stop loss from overtaking a take profit.
 */
const protect = (type: typeof LIMIT | typeof STOP, stopPrice: number): TradeCall => ({
  method: 'placeOrder',
  request: ProtoOrvoNewOrderReq.fromPartial({ accountId: 'a', ...terms, type, positionId: '3', stopPrice }),
});
const cancel = (orderCode: string, accountId = 'a'): TradeCall => ({
  method: 'cancelOrder',
  request: { accountId, orderCode },
});

// A repeat is an equal call that would do harm twice, such as a second new order. A later call
// overtakes when it changes the same thing and does not add up: closing all after a lost close of
// 1 does, closing another 0.5 does not.
it.each<[string, TradeCall, TradeCall, 'repeats' | 'overtakes' | 'has nothing to do with']>([
  ['an equal order', order2(), order2(), 'repeats'],
  ['an equal partial close', close(1), close(1), 'repeats'],
  ['another partial close', close(1), close(0.5), 'has nothing to do with'],
  ['the close of all', close(1), close(0), 'overtakes'],
  ['an equal stop loss', protect(STOP, 1), protect(STOP, 1), 'overtakes'],
  ['a take profit', protect(STOP, 1), protect(LIMIT, 1), 'has nothing to do with'],
  ['an equal cancellation', cancel('OC8'), cancel('OC8'), 'overtakes'],
  ['that of another order', cancel('OC8'), cancel('OC9'), 'has nothing to do with'],
  ['that of another account', cancel('OC8'), cancel('OC8', 'b'), 'has nothing to do with'],
])('%s after a lost call', (_, lost, later, wanted) => {
  const trade = follow(lost, [order], [position]);
  trade.enter('lost');
  expect([trade.isRepeatedBy(later), trade.isOvertakenBy(later)]).toEqual([
    wanted === 'repeats',
    wanted === 'overtakes',
  ]);
});

it.each([
  ['order', order2(), {}],
  ['partial close', close(1), { ...closing, units: -1, linkedOrderId: 77 }],
])('of equal ones, the %s that is nearest to the press is its own', (_, call, fields) => {
  // Gives the ids 20, 19, 18 and 17, latest first as in the history. Order 18 happened at the
  // press itself and wins, though 20 comes first in the list and 17 is the oldest.
  const history = [9000, 4000, 0, -2000].map(
    (happenedAt, index) => ({ ...tell(20 - index), ...fields, happenedAt, isPast: true }) as PastEvent,
  );
  expect(follow(call, [], [position]).findEvent(history)?.orderId).toBe(18);
});

// Times in the history are whole seconds, so up to 1000 ms before the press count as no distance.
// At -300 both tie and the lower id decides; at -742 and 258 the distances are 0 and 258, so the
// earlier wins.
it.each([
  ['in one second', -300, -300],
  ['in neighbouring seconds', -742, 258],
])('of two equal orders %s, the first press has made the earlier', (_, ...times) => {
  const history = times
    .map((happenedAt, index) => ({ ...tell(11 + index), happenedAt, isPast: true }) as PastEvent)
    .reverse();
  expect(follow(order2()).findEvent(history)?.orderId).toBe(11);
});

// Closes that are equally near keep the history's order instead of going by id. Both events fit
// the call, so order 12 is found because it stands first.
it('of two equal closes of one second, the later press has made the later', () => {
  const others = [position, { ...position, positionId: '4' }];
  const close1 = (orderId: number, orderStatus: typeof COMPLETED | typeof REJECTED) =>
    ({ ...tell(orderId), ...closing, orderStatus, units: -1, happenedAt: 500, isPast: true }) as PastEvent;
  const history = [close1(12, COMPLETED), close1(11, REJECTED)];
  expect(follow(close(1), [], others).findEvent(history)?.orderId).toBe(12);
});

it.each([
  ['half', 1, 9],
  ['whole', 2, 10],
])('a closed %s is told of by its own event, and not by that of an equal close', (_, volume, ownId) => {
  // Both events have the size asked for. Closing 1 of 2 looks first for a link to an unknown id,
  // 77, and finds order 9; closing 2 of 2 looks first for the position's own id, 3, and finds
  // order 10.
  const trade = follow(close(volume), [], [position]);
  const tellClose = (orderId: number, linkedOrderId: number) =>
    ({ ...tell(orderId), ...closing, units: -volume, linkedOrderId, isPast: true }) as PastEvent;
  expect(trade.findEvent([tellClose(10, 3), tellClose(9, 77)])?.orderId).toBe(ownId);
});

it('a call that changes an order tells of the one that has made it', () => {
  const takeProfit = { ...order, side: SELL, orderCode: 'OC9', orderId: 9, volume: 0 };
  const limit = ProtoOrvoNewOrderReq.fromPartial({ accountId: 'a', ...terms, type: LIMIT, volume: 2 });
  // Neither maker has order 8 or 9 in its portfolio, since a known id could not be one that it has
  // made.
  const makers = [
    follow({ method: 'placeOrder', request: limit }),
    follow(
      { method: 'placeOrder', request: { ...limit, side: SELL, volume: 0, positionId: '3' } },
      [],
      [position],
    ),
  ];
  // The take profit hangs on the position, so its event is linked to 3 and marked as closing. That
  // alone sends it to the second maker and keeps it from the first.
  const tellBy = (orderCode: string) => {
    const { targetEvent } = follow(cancel(orderCode), [order], [{ ...position, takeProfit }]);
    return makers.map((maker) => maker.hear(targetEvent!));
  };
  expect([tellBy('OC8'), tellBy('OC9')]).toEqual([
    [true, false],
    [false, true],
  ]);
  expect(follow(cancel('OC8')).targetEvent).toBeUndefined();
});
