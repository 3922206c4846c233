/*
 * Checks that a price goes into the field of its order type and is read back from there.
 */
import { expect, test } from 'vitest';
import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import { getOrderTypePrice, getPendingOrderPrice } from './orderType';

test.each([
  [ProtoOrvoOrderType.ORDER_TYPE_LIMIT, { limitPrice: 1.5 }, 9],
  [ProtoOrvoOrderType.ORDER_TYPE_STOP, { stopPrice: 1.5 }, 5],
  [ProtoOrvoOrderType.ORDER_TYPE_MARKET, {}, 0],
  [ProtoOrvoOrderType.UNRECOGNIZED, {}, 0],
])('an order of type %i has its price in its own field', (type, fields, pending) => {
  // toEqual passes over undefined keys, so an empty object means that both fields are unset.
  expect(getOrderTypePrice(1.5, type)).toEqual(fields);
  expect(getPendingOrderPrice({ type, stopPrice: 5, limitPrice: 9 })).toBe(pending);
});
