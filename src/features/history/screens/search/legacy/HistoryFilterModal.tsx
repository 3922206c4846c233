/*
 * Draws the older filter sheet: the period, the type and, for orders, the status. The rows show
 * the draft of the view model, and each has its own handler there to change it. Choosing custom
 * dates adds a row with both ends, and a press on one goes to the model, which also drives the
 * date sheet. Confirming, resetting and closing are the model's work too.
 */
import { observer } from 'mobx-react-lite';
import { useStrings } from '#/localisation/useStrings';
import { HistoryDatesRowView } from '../../../components/filters/HistoryDatesRowView';
import { HistoryFilterModalView } from '../../../components/filters/HistoryFilterModalView';
import { SearchHistoryFilterButtonRowView } from '../../../components/filters/SearchHistoryFilterButtonRowView';
import { searchHistoryTestIds } from '../../../components/historyTestIds';
import {
  getFiltersData,
  HISTORY_ORDER_STATUSES,
  HISTORY_TIME_PERIODS,
  HISTORY_TYPES,
} from '../../../logic/historyFilters';
import type { SearchHistoryFilterViewModelLegacy } from '../../../view-models/legacy/SearchHistoryFilterViewModelLegacy';

const { buttonRow, modal } = searchHistoryTestIds.filter;
/**
 * Made once, so the first row gets the same style object at each render.
 */
const first = { marginTop: 0 };

export const HistoryFilterModal = observer(({ model }: { model: SearchHistoryFilterViewModelLegacy }) => {
  const texts = useStrings().historyScreen.searchHistory.filter;
  const periods = texts.timePeriod.values;
  const types = texts.type.values;
  const statuses = texts.orderStatus.values;
  // Reading the draft here makes the observer draw again after a choice, which is what adds or
  // removes the rows that depend on it.
  const { timePeriod, type, orderStatus } = model.draft;
  // The labels are matched to the values by place alone, so each list must keep the order of its
  // constant. The statuses here have no pending entry, unlike the list in
  // SearchHistoryFilterModalView.
  return (
    <HistoryFilterModalView
      visible={model.isFilterVisible}
      texts={texts}
      modalTestID={modal}
      onClose={model.onClose}
      onDismiss={model.onSheetGone}
      onConfirm={model.onConfirm}
      onReset={model.onReset}
    >
      <SearchHistoryFilterButtonRowView
        title={texts.timePeriod.name}
        rowKey="timePeriod"
        data={getFiltersData(HISTORY_TIME_PERIODS, [
          periods.all,
          periods.day,
          periods.week,
          periods.month,
          periods.custom,
        ])}
        activeValue={timePeriod}
        onSelect={model.onTimePeriodChange}
        testIds={buttonRow}
        style={first}
      />
      {timePeriod === 'Custom' && <HistoryDatesRowView dates={model.dates} onPressDate={model.onDatePress} />}
      <SearchHistoryFilterButtonRowView
        title={texts.type.name}
        rowKey="type"
        data={getFiltersData(HISTORY_TYPES, [types.all, types.positions, types.orders])}
        activeValue={type}
        onSelect={model.onTypeChange}
        testIds={buttonRow}
      />
      {type === 'Orders' && (
        <SearchHistoryFilterButtonRowView
          title={texts.orderStatus.name}
          rowKey="orderStatus"
          data={getFiltersData(HISTORY_ORDER_STATUSES, [
            statuses.all,
            statuses.filled,
            statuses.cancelled,
            statuses.rejected,
            statuses.expired,
          ])}
          activeValue={orderStatus}
          onSelect={model.onOrderStatusChange}
          testIds={buttonRow}
        />
      )}
    </HistoryFilterModalView>
  );
});
