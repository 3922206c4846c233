/*
 * Holds the values of the history filters and the tests that decide whether an order or a position
 * passes them. The types are derived from the lists, so a new value in a list also demands an
 * entry in the lookup tables below. 'All' has no entry there and is answered before a table is
 * read. It must also stay first in HISTORY_ORDER_STATUSES, because endedRecords drops the first
 * entry to get the final statuses.
 */
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { isOpenPosition } from './HistoryRecord';

// The values of the filters, in the order of their buttons. What the buttons say lies in the texts.
export const HISTORY_FILTER_ALL = 'All';
export const HISTORY_TIME_PERIODS = ['All', '1d', '1w', '1m', 'Custom'] as const;
export const HISTORY_TYPES = ['All', 'Positions', 'Orders'] as const;
/** The older history shows only what has ended. */
export const HISTORY_ORDER_STATUSES = ['All', 'Filled', 'Cancelled', 'Rejected', 'Expired'] as const;
export const HISTORY_SEARCH_ORDER_STATUSES = [
  'All',
  'Filled',
  'Pending',
  'Cancelled',
  'Rejected',
  'Expired',
] as const;
export const HISTORY_ORDER_TYPES = ['All', 'Market', 'Limit', 'Stop'] as const;
export const HISTORY_POSITION_STATUSES = ['All', 'Open', 'Closed'] as const;

export type HistoryTimePeriod = (typeof HISTORY_TIME_PERIODS)[number];
export type HistoryType = (typeof HISTORY_TYPES)[number];
/**
 * Taken from the longer list of the search, so it covers 'Pending' as well as the statuses of the
 * older history.
 */
export type HistoryOrderStatus = (typeof HISTORY_SEARCH_ORDER_STATUSES)[number];
export type HistoryOrderType = (typeof HISTORY_ORDER_TYPES)[number];
export type HistoryPositionStatus = (typeof HISTORY_POSITION_STATUSES)[number];

/**
 * getFiltersData pairs values and labels by index, so the labels must come in the same order and
 * number. A missing one would be undefined in spite of the type.
 */
export type HistoryFilterItem<Value extends string = string> = { value: Value; label: string };

/** One button for each value. */
export const getFiltersData = <Value extends string>(
  values: readonly Value[],
  labels: readonly string[],
): HistoryFilterItem<Value>[] => values.map((value, index) => ({ value, label: labels[index]! }));

/**
 * One filter may cover several statuses: a working order passes 'Pending' but not 'Filled'. The
 * element type admits undefined so that an order without a status can be looked up, and it then
 * passes only 'All'.
 */
const ORDER_STATUSES: Record<
  Exclude<HistoryOrderStatus, 'All'>,
  readonly (ProtoOrvoOrderStatus | undefined)[]
> = {
  Filled: [ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED],
  Pending: [ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED, ProtoOrvoOrderStatus.ORDER_STATUS_WORKING],
  Cancelled: [ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED],
  Rejected: [ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED],
  Expired: [ProtoOrvoOrderStatus.ORDER_STATUS_EXPIRED],
};

export const matchesHistoryOrderStatus = (
  { status }: Pick<ProtoOrvoHistoryOrder, 'status'>,
  filter: HistoryOrderStatus,
): boolean => filter === HISTORY_FILTER_ALL || ORDER_STATUSES[filter].includes(status);

const ORDER_TYPES: Record<Exclude<HistoryOrderType, 'All'>, readonly ProtoOrvoOrderType[]> = {
  // The connector does not always name the type of a market order.
  Market: [ProtoOrvoOrderType.ORDER_TYPE_MARKET, ProtoOrvoOrderType.ORDER_TYPE_UNSPECIFIED],
  Limit: [ProtoOrvoOrderType.ORDER_TYPE_LIMIT],
  Stop: [ProtoOrvoOrderType.ORDER_TYPE_STOP],
};

/**
 * Both filters must agree. A completed order of unspecified type passes 'Filled' with 'Market',
 * but not 'Filled' with 'Limit'.
 */
export const matchesOrderFilters = (
  order: ProtoOrvoHistoryOrder,
  { orderStatus, orderType }: { orderStatus: HistoryOrderStatus; orderType: HistoryOrderType },
): boolean =>
  matchesHistoryOrderStatus(order, orderStatus) &&
  (orderType === HISTORY_FILTER_ALL || ORDER_TYPES[orderType].includes(order.type));

/**
 * Compares two booleans: a position with closeTime 0 is open, so under 'Closed' the test is true
 * === false and it is left out.
 */
export const matchesHistoryPositionStatus = (
  position: ProtoOrvoHistoryPosition,
  filter: HistoryPositionStatus,
): boolean => filter === HISTORY_FILTER_ALL || isOpenPosition(position) === (filter === 'Open');
