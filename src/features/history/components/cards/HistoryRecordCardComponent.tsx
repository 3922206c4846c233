/*
 * Picks the card for a history record: isHistoryPosition narrows the record, the model's cards
 * describe it as display data, and the matching view draws that. An order is described with the
 * model's history at hand, a position from its record alone.
 */
import { observer } from 'mobx-react-lite';
import { type HistoryRecord, isHistoryPosition } from '../../logic/HistoryRecord';
import type { History } from '../../stores/HistoryPager';
import type { HistoryCards } from '../../view-models/HistoryCards';
import { HistoryOrderCardView } from './HistoryOrderCardView';
import { HistoryPositionCardView } from './HistoryPositionCardView';

/**
 * Entry ties the record to onItemPress, so a press hands back the same kind of record that came
 * in.
 */
type HistoryRecordCardProps<Entry extends HistoryRecord> = {
  record: Entry;
  model: {
    readonly cards: HistoryCards;
    readonly history: History;
    readonly onItemPress: (record: Entry) => void;
  };
};

export const HistoryRecordCardComponent = observer(
  <Entry extends HistoryRecord>({ record, model }: HistoryRecordCardProps<Entry>) => {
    const open = () => model.onItemPress(record);
    return isHistoryPosition(record) ? (
      <HistoryPositionCardView card={model.cards.describePosition(record)} onPress={open} />
    ) : (
      <HistoryOrderCardView card={model.cards.describeOrder(record, model.history)} onPress={open} />
    );
  },
);
