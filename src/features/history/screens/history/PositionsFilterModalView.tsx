/*
 * Draws the positions filter as a modal with a single row, the position status. The row shows and
 * changes the view model's draft value; confirm, reset and close go to separate handlers on the
 * same model.
 */
import { observer } from 'mobx-react-lite';
import { HistoryFilterModalView } from '../../components/filters/HistoryFilterModalView';
import { SearchHistoryFilterButtonRowView } from '../../components/filters/SearchHistoryFilterButtonRowView';
import { historyTestIds } from '../../components/historyTestIds';
import type { PositionsTabViewModel } from '../../view-models/PositionsTabViewModel';

/**
 * Same names as in the orders filter, but taken from the positions branch of the ids.
 */
const { filterButtonRow, filterModal } = historyTestIds.positions;
/**
 * The only row is also the first, so its top margin is removed.
 */
const first = { marginTop: 0 };

export const PositionsFilterModalView = observer(({ viewModel }: { viewModel: PositionsTabViewModel }) => (
  <HistoryFilterModalView
    visible={viewModel.isFilterVisible}
    texts={viewModel.filterTexts}
    modalTestID={filterModal}
    onClose={viewModel.onFilterClose}
    onConfirm={viewModel.onFilterConfirm}
    onReset={viewModel.onFilterReset}
  >
    <SearchHistoryFilterButtonRowView
      title={viewModel.filterTexts.positionStatus}
      rowKey="positionStatus"
      data={viewModel.positionStatusFilterItems}
      activeValue={viewModel.draftPositionStatus}
      onSelect={viewModel.onDraftPositionStatusChange}
      testIds={filterButtonRow}
      style={first}
    />
  </HistoryFilterModalView>
));
