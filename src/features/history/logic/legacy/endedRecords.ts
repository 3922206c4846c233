import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import type { HistoryPager } from '../../stores/HistoryPager';
import { isOpenPosition } from '../HistoryRecord';
import { HISTORY_FILTER_ALL, HISTORY_ORDER_STATUSES, matchesHistoryOrderStatus } from '../historyFilters';

// The older lists and the older search show only what has ended.

export type HistoryOrderStatusLegacy = (typeof HISTORY_ORDER_STATUSES)[number];

type History = HistoryPager['history'];

const [, ...FINAL_STATUSES] = HISTORY_ORDER_STATUSES;

export const getClosedPositions = ({ position }: History): readonly ProtoOrvoHistoryPosition[] =>
  position.filter((entry) => !isOpenPosition(entry));

/** Without those that close a position. They are told by the position itself. */
export const getEndedOrders = (
  { order }: History,
  status: HistoryOrderStatusLegacy,
): readonly ProtoOrvoHistoryOrder[] => {
  const wanted = status === HISTORY_FILTER_ALL ? FINAL_STATUSES : [status];
  return order.filter(
    (entry) =>
      entry.positionEffect === 'OPEN' && wanted.some((value) => matchesHistoryOrderStatus(entry, value)),
  );
};
