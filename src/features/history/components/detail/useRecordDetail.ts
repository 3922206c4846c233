/*
 * Builds the given view model class from the app's stores and the screen's params, and returns it
 * typed as that class.
 */
import type { ForegroundStore } from '#/app/ForegroundStore';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import type { RecordDetailParams, RecordDetailViewModel } from '../../view-models/RecordDetailViewModel';

/** The view model of the record that a screen has been opened with. */
export const useRecordDetail = <Entry extends HistoryRecord, Model extends RecordDetailViewModel<Entry>>(
  ViewModel: new (stores: ForegroundStore, params: RecordDetailParams<Entry>) => Model,
  { item, accountId, routeKey }: RecordDetailParams<Entry>,
): Model => {
  const stores = useStores();
  // The dependencies are the single params, so a new params object with equal parts is no change.
  // keepWhile answers with isClosing, the flag that empties HistoryDetailView.
  return useViewModel(
    () => new ViewModel(stores, { item, accountId, routeKey }),
    [ViewModel, stores, item, accountId, routeKey],
    { keepWhile: ({ isClosing }) => isClosing },
  );
};
