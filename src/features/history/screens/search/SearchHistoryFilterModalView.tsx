/*
 * Draws the filter sheet of the search from the draft in its view model. Each row shows one field
 * of the draft as buttons, and a press writes that field back, which draws the sheet again. The
 * draft also decides which rows there are: custom dates bring the date wheels, orders bring status
 * and order type, and positions bring their own status. Closing, confirming and resetting are left
 * to the model.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { HistoryFilterModalView } from '../../components/filters/HistoryFilterModalView';
import { SearchHistoryFilterButtonRowView } from '../../components/filters/SearchHistoryFilterButtonRowView';
import { searchHistoryTestIds } from '../../components/historyTestIds';
import {
  getFiltersData,
  HISTORY_ORDER_TYPES,
  HISTORY_POSITION_STATUSES,
  HISTORY_SEARCH_ORDER_STATUSES,
  HISTORY_TIME_PERIODS,
  HISTORY_TYPES,
} from '../../logic/historyFilters';
import type {
  SearchHistoryFilters,
  SearchHistoryFilterViewModel,
} from '../../view-models/SearchHistoryFilterViewModel';
import { SearchHistoryDatesView } from './SearchHistoryDatesView';

const testIds = searchHistoryTestIds.filter;

export const SearchHistoryFilterModalView = observer(({ model }: { model: SearchHistoryFilterViewModel }) => {
  const { strings, t } = useStores().localeStore;
  const texts = strings.historyScreen.searchHistory.filter;
  const { draft } = model;

  // The key ties a row's values, its active button and its change together: a press on the orders
  // button of the type row sends { type: 'Orders' }. The labels carry no key of their own, so they
  // must stand in the same order as the values. Dates are left out because they are not one choice
  // from a list.
  const drawRow = <Key extends Exclude<keyof SearchHistoryFilters, 'dates'>>(
    key: Key,
    values: readonly SearchHistoryFilters[Key][],
    labels: readonly string[],
    title = texts[key].name,
  ) => (
    <SearchHistoryFilterButtonRowView
      title={title}
      rowKey={key}
      data={getFiltersData(values, labels)}
      activeValue={draft[key]}
      onSelect={(value) => model.onDraftChange({ [key]: value })}
      testIds={testIds.buttonRow}
    />
  );

  const period = texts.timePeriod.values;
  const type = texts.type.values;
  const status = texts.orderStatus.values;
  // These names end the translation keys below, and their order must follow HISTORY_ORDER_TYPES.
  const orderTypes = ['all', 'market', 'limit', 'stop'] as const;
  const positionStatus = texts.positionStatus.values;
  // With custom dates the sheet's own drag is off, because the wheels inside it need that gesture.
  return (
    <HistoryFilterModalView
      visible={model.isVisible}
      texts={texts}
      modalTestID={testIds.modal}
      onClose={model.onClose}
      onConfirm={model.onConfirm}
      onReset={model.onReset}
      enableContentPanningGesture={draft.timePeriod !== 'Custom'}
    >
      {drawRow('timePeriod', HISTORY_TIME_PERIODS, [
        period.all,
        period.day,
        period.week,
        period.month,
        period.custom,
      ])}
      {draft.timePeriod === 'Custom' && <SearchHistoryDatesView model={model} />}
      {drawRow('type', HISTORY_TYPES, [type.all, type.positions, type.orders])}
      {draft.type === 'Orders' && (
        <>
          {drawRow('orderStatus', HISTORY_SEARCH_ORDER_STATUSES, [
            status.all,
            status.filled,
            status.pending,
            status.cancelled,
            status.rejected,
            status.expired,
          ])}
          {drawRow(
            'orderType',
            HISTORY_ORDER_TYPES,
            orderTypes.map((name) => t(`historyScreen.searchHistory.filter.orderType.values.${name}`)),
            t('historyScreen.searchHistory.filter.orderType.name'),
          )}
        </>
      )}
      {draft.type === 'Positions' &&
        drawRow('positionStatus', HISTORY_POSITION_STATUSES, [
          positionStatus.all,
          positionStatus.open,
          positionStatus.closed,
        ])}
    </HistoryFilterModalView>
  );
});
