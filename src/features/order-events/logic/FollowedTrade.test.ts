import { expect, it } from 'vitest';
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

const HEARD_ID = 5;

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

const order2 = (): TradeCall => ({
  method: 'placeOrder',
  request: ProtoOrvoNewOrderReq.fromPartial({ accountId: 'a', ...terms, volume: 2 }),
});

it('a new order hears what its event tells, and nothing of another one', () => {
  const trade = follow(order2());
  const others = [tell(HEARD_ID), tell(6, { units: 1 }), tell(6, { account: 'b' })];
  expect([...others, tell(6)].map((event) => trade.hear(event))).toEqual([false, false, false, true]);
  expect(trade.stage).toBe('over');
});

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

it('a late event from before a change does not tell of the change', () => {
  const order = ProtoOrvoOrder.fromPartial({ ...terms, type: LIMIT, orderId: 8, orderCode: 'OC8' });
  const request = ProtoOrvoModifyOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } });
  const trade = follow({ method: 'modifyOrder', request }, [order]);
  const placed = tell(8, { type: LIMIT, orderStatus: ACCEPTED });
  expect([trade.hear(placed), trade.hear({ ...placed, statusDetail: 'REPLACE' })]).toEqual([false, true]);
});

it('an order that no list shows is not taken for every other', () => {
  const request = ProtoOrvoProtectOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } });
  expect(follow({ method: 'protectOrder', request }).hear(tell(9))).toBe(false);
});

const [position, order] = [
  ProtoOrvoPosition.fromPartial({ positionId: '3', symbol: 'EURUSD', side: BUY, volume: 2 }),
  ProtoOrvoOrder.fromPartial({ ...terms, type: LIMIT, orderId: 8, orderCode: 'OC8', volume: 2 }),
];
const DAY = '2026-03-04T00:00:00.000Z';
const closing = { effect: 'CLOSING', side: SELL, units: -2 };
const close = (volume: number): TradeCall => ({
  method: 'closePosition',
  request: { accountId: 'a', positionId: '3', symbol: 'EURUSD', side: BUY, volume },
});
const terms8 = { orderCode: 'OC8', volume: 2, limitPrice: 1.2, tif: GTD, expireDate: DAY };
const working = {
  orderId: 8,
  type: LIMIT,
  orderStatus: ACCEPTED,
  price: 1.2,
  tif: GTD,
  expiryDate: Date.parse(DAY) / 1000,
};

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
    [{ symbol: 'GBPUSD' }, { units: -2 }, { linkedOrderId: 4 }, { orderId: HEARD_ID }, { happenedAt: -5000 }],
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
  const positions = [position, { ...position, positionId: '4' }];
  const trade = follow(call, [order], positions);
  const find = (fields: Partial<PastEvent>) =>
    trade.findEvent([
      { ...tell(9), tif: GTC, expiryDate: undefined, isPast: true, ...own, ...fields } as PastEvent,
    ]);
  expect([find({}), ...others.map(find)].map(Boolean)).toEqual([true, ...others.map(() => false)]);
});

it('a closed half is told of by its own event, and not by that of the other half', () => {
  const trade = follow(close(1), [], [position]);
  const events = [
    { ...tell(10), ...closing, units: -1, linkedOrderId: 3, isPast: true },
    { ...tell(9), ...closing, units: -1, linkedOrderId: 77, isPast: true },
  ] as PastEvent[];
  expect(trade.findEvent(events)?.orderId).toBe(9);
});
