/*
 * Picks the card for one search result by its kind and opens the record on a press.
 */
import { observer } from 'mobx-react-lite';
import { HistoryOrderCardView } from '../../components/cards/HistoryOrderCardView';
import { HistoryPositionCardView } from '../../components/cards/HistoryPositionCardView';
import { type HistoryRecord, isHistoryPosition } from '../../logic/HistoryRecord';
import type { SearchHistoryScreenViewModel } from '../../view-models/SearchHistoryScreenViewModel';

type SearchHistoryCardProps = { record: HistoryRecord; model: SearchHistoryScreenViewModel };

export const SearchHistoryCardComponent = observer(({ record, model }: SearchHistoryCardProps) => {
  const open = () => model.onItemPress(record);
  // The description is made during the observer's render, so observable values read for it redraw
  // this card. An order also needs the loaded history.
  return isHistoryPosition(record) ? (
    <HistoryPositionCardView card={model.cards.describePosition(record)} onPress={open} />
  ) : (
    <HistoryOrderCardView card={model.cards.describeOrder(record, model.history)} onPress={open} />
  );
});
