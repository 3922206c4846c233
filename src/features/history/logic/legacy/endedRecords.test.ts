/*
 * Checks which orders and positions the older history lists, by running single records through
 * getEndedOrders and getClosedPositions.
 */
import { expect, it } from 'vitest';
import { ProtoOrvoOrderStatus as Status } from '#/protocol/generated/enums';
import { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { HISTORY_ORDER_STATUSES } from '../historyFilters';
import { getClosedPositions, getEndedOrders } from './endedRecords';

// The last column names every filter that lists the order. The final two rows show that a final
// status is not enough: the effect must be exactly 'OPEN', and an undefined one is left out too.
it.each([
  [Status.ORDER_STATUS_COMPLETED, 'OPEN', ['All', 'Filled']],
  [Status.ORDER_STATUS_CANCELED, 'OPEN', ['All', 'Cancelled']],
  [Status.ORDER_STATUS_REJECTED, 'OPEN', ['All', 'Rejected']],
  [Status.ORDER_STATUS_EXPIRED, 'OPEN', ['All', 'Expired']],
  [Status.ORDER_STATUS_ACCEPTED, 'OPEN', []],
  [Status.ORDER_STATUS_WORKING, 'OPEN', []],
  [Status.ORDER_STATUS_UNSPECIFIED, 'OPEN', []],
  [Status.ORDER_STATUS_COMPLETED, 'CLOSE', []],
  [Status.ORDER_STATUS_CANCELED, undefined, []],
])(
  'an order of status %i that is to %s a position is listed under %j',
  (status, positionEffect, expected) => {
    const order = [ProtoOrvoHistoryOrder.fromPartial({ orderId: 1, status, positionEffect })];
    // Tries each filter in turn and keeps those with a result, so the expected names follow the
    // order of HISTORY_ORDER_STATUSES.
    const filters = HISTORY_ORDER_STATUSES.filter(
      (filter) => getEndedOrders({ order, position: [] }, filter).length > 0,
    );
    expect(filters).toEqual(expected);
  },
);

it('a position is listed once it is closed', () => {
  // A closeTime of 0 marks the open position, so only the second one may remain.
  const position = [0, 1_773_000_000].map((closeTime) => ProtoOrvoHistoryPosition.fromPartial({ closeTime }));
  expect(getClosedPositions({ order: [], position })).toEqual([position[1]]);
});
