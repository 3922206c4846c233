import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';

/** An order of any status, or a position, open or closed. */
export type HistoryRecord = ProtoOrvoHistoryOrder | ProtoOrvoHistoryPosition;

export const isHistoryPosition = (record: HistoryRecord): record is ProtoOrvoHistoryPosition =>
  'positionId' in record;

export const getRecordId = (record: HistoryRecord): string =>
  isHistoryPosition(record) ? record.positionId : String(record.orderId);

/** An order and a position may have the same id. */
export const getRecordKey = (record: HistoryRecord): string =>
  `${isHistoryPosition(record) ? 'position' : 'order'}-${getRecordId(record)}`;

/** In seconds. Open positions too lie at the time of their last change. */
export const getModifyTime = (record: HistoryRecord): number =>
  record.modifyTime || (isHistoryPosition(record) ? record.openTime : record.time);

export const isOpenPosition = ({ closeTime }: ProtoOrvoHistoryPosition): boolean => closeTime === 0;
