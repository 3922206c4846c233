import { useCallback } from 'react';
import { type HistoryRecord, isHistoryPosition } from '../../logic/HistoryRecord';
import { HistoryOrdersCard } from './HistoryOrdersCard';
import { HistoryPositionsCard } from './HistoryPositionsCard';

/** Draws the card of each record in a list of the older history. */
export const useRecordCards = ({ onRecordPress }: { onRecordPress: (record: HistoryRecord) => void }) =>
  useCallback(
    (record: HistoryRecord) =>
      isHistoryPosition(record) ? (
        <HistoryPositionsCard position={record} handlePositionItem={onRecordPress} />
      ) : (
        <HistoryOrdersCard order={record} handleOrderItem={onRecordPress} />
      ),
    [onRecordPress],
  );
