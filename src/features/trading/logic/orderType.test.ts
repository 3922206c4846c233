import { expect, test } from 'vitest';
import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import { checkExpireDateValidity } from './expiry';
import { getEntryPrice, getOrderTypePrice, getPendingOrderPrice } from './orderType';

test.each([
  [ProtoOrvoOrderType.ORDER_TYPE_LIMIT, { limitPrice: 1.5 }, 9, 9],
  [ProtoOrvoOrderType.ORDER_TYPE_STOP, { stopPrice: 1.5 }, 5, 5],
  [ProtoOrvoOrderType.ORDER_TYPE_MARKET, {}, 7, 0],
  [ProtoOrvoOrderType.UNRECOGNIZED, {}, 7, 0],
])('an order of type %i has its price in its own field', (type, fields, entry, pending) => {
  expect(getOrderTypePrice(1.5, type)).toEqual(fields);
  expect(getEntryPrice(type, 5, 7, 9)).toBe(entry);
  expect(getPendingOrderPrice({ type, stopPrice: 5, limitPrice: 9 })).toBe(pending);
});

test('an expiry, as a text or in seconds, must lie ahead', () => {
  const seconds = Date.now() / 1000;
  const valid = [undefined, '', 0, seconds + 60, new Date(Date.now() + 60_000).toISOString()];
  const invalid = [seconds - 1, '2020-01-01T00:00:00Z', 'no date'];
  expect([...valid, ...invalid].filter(checkExpireDateValidity)).toEqual(valid);
});
