/*
 * Checks which closed position findNotifiedRecord picks for a stop out and for a stop loss. Each
 * case lays its own fields over a shared event and over the second of two positions.
 */
import { expect, it } from 'vitest';
import { ProtoOrvoOrderStatus } from '#/protocol/generated/enums';
import { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { findNotifiedRecord } from './findNotifiedTrade';

const EVENT = {
  account: 'default:5001',
  symbol: 'EURUSD',
  orderId: 9,
  orderStatus: ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED,
};
const STOP_OUT = { reason: 'By Stop Out', message: '#5001:EURUSD to 7001 (POS_ADJUST)' };
const STOP_LOSS = { reason: 'By Stop Loss' };

it.each([
  ['a stop out leads to the position that its message names', STOP_OUT, {}, '7001'],
  ['a stop loss leads to the position that it protected', STOP_LOSS, { stopLoss: { orderId: 9 } }, '7001'],
  [
    'a stop loss leads to no record from before it',
    STOP_LOSS,
    { stopLoss: { orderId: 9 }, closeTime: 0 },
    undefined,
  ],
])('%s', (_, event, fields, positionId) => {
  // Position 7000 comes first but has no link to the event, so taking simply the first would fail.
  // The case's fields are spread last, which lets `closeTime: 0` replace the 1.
  const position = [{ positionId: '7000' }, { positionId: '7001', ...fields }].map((record) =>
    ProtoOrvoHistoryPosition.fromPartial({ symbol: 'EURUSD', closeTime: 1, ...record }),
  );
  const found = findNotifiedRecord({ ...EVENT, ...event }, { order: [], position });
  expect(found && 'positionId' in found && found.positionId).toBe(positionId);
});
