/*
 * Draws the orders filter as a modal with two rows, status and then type. Picking a value goes to
 * the view model's draft handlers, while confirm, reset and close have handlers of their own, so
 * what the rows show as active is the draft.
 */
import { observer } from 'mobx-react-lite';
import { HistoryFilterModalView } from '../../components/filters/HistoryFilterModalView';
import { SearchHistoryFilterButtonRowView } from '../../components/filters/SearchHistoryFilterButtonRowView';
import { historyTestIds } from '../../components/historyTestIds';
import type { OrdersTabViewModel } from '../../view-models/OrdersTabViewModel';

/**
 * Read once at module load, as the ids don't depend on props.
 */
const { filterButtonRow, filterModal } = historyTestIds.orders;
/**
 * Only the first row gets this, to drop its top margin; the second keeps the spacing of the row
 * component.
 */
const first = { marginTop: 0 };

export const OrdersFilterModalView = observer(({ viewModel }: { viewModel: OrdersTabViewModel }) => (
  <HistoryFilterModalView
    visible={viewModel.isFilterVisible}
    texts={viewModel.filterTexts}
    modalTestID={filterModal}
    onClose={viewModel.onFilterClose}
    onConfirm={viewModel.onFilterConfirm}
    onReset={viewModel.onFilterReset}
  >
    <SearchHistoryFilterButtonRowView
      title={viewModel.filterTexts.orderStatus}
      rowKey="orderStatus"
      data={viewModel.orderStatusFilterItems}
      activeValue={viewModel.draftOrderStatus}
      onSelect={viewModel.onDraftOrderStatusChange}
      testIds={filterButtonRow}
      style={first}
    />
    <SearchHistoryFilterButtonRowView
      title={viewModel.filterTexts.orderType}
      rowKey="orderType"
      data={viewModel.orderTypeFilterItems}
      activeValue={viewModel.draftOrderType}
      onSelect={viewModel.onDraftOrderTypeChange}
      testIds={filterButtonRow}
    />
  </HistoryFilterModalView>
));
