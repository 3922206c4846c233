import {
  ProtoOrvoHistoryPosition,
  type ProtoOrvoOrderHistoryReq,
  type ProtoOrvoOrderHistoryRes,
} from '../../src/protocol/generated/history.ts';
import { ConnectorError } from '../connector/envelope.ts';
import type { Book } from './Book.ts';
import { type Cents, fromCents } from './money.ts';
import type { Position } from './trades.ts';

/** Whoever asks for more gets no more. */
const LARGEST_PAGE = 20;

/** As the history tells a position while it is open. */
export const describePosition = (
  { id, order, commission, swap, ...terms }: Position,
  profit: Cents,
): ProtoOrvoHistoryPosition => ({
  ...ProtoOrvoHistoryPosition.fromPartial(terms),
  positionId: String(id),
  parentOrderId: String(order.orderId),
  commission: fromCents(commission),
  swap: fromCents(swap),
  profit: fromCents(profit),
  stopLoss: order.stopLoss,
  takeProfit: order.takeProfit,
});

/** One page of orders and one of positions, the latest change first. */
export const listHistory = (
  book: Book,
  { from, to, page, pageSize }: ProtoOrvoOrderHistoryReq,
): ProtoOrvoOrderHistoryRes => {
  if (page < 0 || pageSize <= 0) {
    throw new ConnectorError('ERROR_CODES_BAD_REQUEST', `There is no page ${page} of ${pageSize} entries`);
  }
  const size = Math.min(pageSize, LARGEST_PAGE);
  const select = <Entry extends { modifyTime?: number }>(entries: readonly Entry[]): Entry[] =>
    entries
      .filter(({ modifyTime = 0 }) => modifyTime >= from && modifyTime <= to)
      // Within one second, what was booked later comes first.
      .reverse()
      .sort((a, b) => (b.modifyTime ?? 0) - (a.modifyTime ?? 0))
      .slice(page * size, (page + 1) * size);
  const contractOf = book.contracts();
  const open = [...book.positions.values()].map((position) =>
    describePosition(position, contractOf(position.symbol).profit(position)),
  );
  return {
    order: [],
    position: [],
    orders: select(book.allOrders),
    positions: select([...open, ...book.closedPositions]),
  };
};
