import { expect, it } from 'vitest';
import type { TradeCall } from '#/network/connector/TradeCall';
import { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import {
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrder,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';
import { ACCEPTED, BUY, COMPLETED, LIMIT, MARKET } from '../../../../sandbox/desk/trades';
import { FollowedTrade } from './FollowedTrade';

const follow = (call: TradeCall, orders: ProtoOrvoOrder[] = []) =>
  new FollowedTrade(call, {
    clientMsgId: '1',
    account: undefined,
    address: '',
    portfolio: { orders, positions: [] },
    heardIds: [5],
    wasLineAway: false,
  });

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

it('the event of an equal order from another device counts only until the reply names the own one', () => {
  const request = ProtoOrvoNewOrderReq.fromPartial({ accountId: 'a', ...terms, volume: 2 });
  const trade = follow({ method: 'placeOrder', request });
  expect(
    [tell(5), tell(6, { units: 1 }), tell(6, { account: 'b' })].map((event) => trade.hear(event)),
  ).toEqual([false, false, false]);
  expect([trade.hear(tell(6)), trade.isTold]).toEqual([true, true]);
  trade.settle([7]);
  expect([trade.isTold, trade.hear(tell(6)), trade.hear(tell(7)), trade.isTold]).toEqual([
    false,
    false,
    true,
    true,
  ]);
});

it('a late event from before a change does not tell of the change', () => {
  const order = ProtoOrvoOrder.fromPartial({ ...terms, type: LIMIT, orderId: 8, orderCode: 'OC8' });
  const request = ProtoOrvoModifyOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } });
  const trade = follow({ method: 'modifyOrder', request }, [order]);
  const placed = tell(8, { type: LIMIT, orderStatus: ACCEPTED });
  expect([trade.hear(placed), trade.hear({ ...placed, statusDetail: 'REPLACE' })]).toEqual([false, true]);
});

it('a protected order that no list shows is not taken for every other', () => {
  const request = ProtoOrvoProtectOrderReq.fromPartial({ accountId: 'a', order: { orderCode: 'OC8' } });
  const trade = follow({ method: 'protectOrder', request });
  expect(trade.hear(tell(9))).toBe(false);
  trade.settle([8]);
  expect(trade.hear(tell(10, { type: LIMIT, orderStatus: ACCEPTED, linkedOrderId: 8 }))).toBe(true);
});
