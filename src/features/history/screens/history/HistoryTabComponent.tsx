/*
 * Shows one tab of the history, positions or orders, from whatever tab model it is given. The
 * model supplies the list, the rows of the filter and the tab value that picks test ids and the
 * tracking name. The list and the filter modal are siblings, and the modal is an observer of its
 * own.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { HistoryRecordCardComponent } from '../../components/cards/HistoryRecordCardComponent';
import { HistoryFilterModalView } from '../../components/filters/HistoryFilterModalView';
import { SearchHistoryFilterButtonRowView } from '../../components/filters/SearchHistoryFilterButtonRowView';
import { historyTestIds } from '../../components/historyTestIds';
import { HistoryListView } from '../../components/list/HistoryListView';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import type { HistoryTabViewModel } from '../../view-models/HistoryTabViewModel';

/**
 * Entry ties the model to the type of record its list hands to renderItem.
 */
type HistoryTabProps<Entry extends HistoryRecord> = { model: HistoryTabViewModel<Entry> };

/**
 * Keyed by the model's tab value: 'orders' gives the screen id "Portfolio - History Redesign -
 * Orders".
 */
const TAB_NAMES = { positions: 'Positions', orders: 'Orders' } as const;
/**
 * Takes the top margin off the first filter row; the later rows get false as their style and keep
 * their own.
 */
const first = { marginTop: 0 };

/**
 * As a separate observer it redraws for changes in the filter without redrawing the list. In each
 * row the test ids and style come after the spread, so they win over fields of the same name.
 */
const HistoryTabFilterComponent = observer(
  <Entry extends HistoryRecord>({ model }: HistoryTabProps<Entry>) => (
    <HistoryFilterModalView
      visible={model.filter.isVisible}
      texts={model.filterTexts}
      modalTestID={historyTestIds[model.tab].filterModal}
      onClose={model.filter.onClose}
      onConfirm={model.filter.onConfirm}
      onReset={model.filter.onReset}
    >
      {model.filterRows.map((row, index) => (
        <SearchHistoryFilterButtonRowView
          key={row.rowKey}
          {...row}
          testIds={historyTestIds[model.tab].filterButtonRow}
          style={index === 0 && first}
        />
      ))}
    </HistoryFilterModalView>
  ),
);

export const HistoryTabComponent = observer(
  <Entry extends HistoryRecord>({ model }: HistoryTabProps<Entry>) => {
    useScreenViewTracking({
      screenId: `Portfolio - History Redesign - ${TAB_NAMES[model.tab]}`,
      tabName: TAB_NAMES[model.tab],
      opts: { triggerFromBackground: true },
    });
    // Nothing happens on mount: onClose is returned as the cleanup, so an open filter closes when
    // the tab goes away or its model changes.
    useEffect(() => model.filter.onClose, [model]);
    // Keeps the same function between draws until the model changes, so the list isn't handed a
    // new renderItem each time.
    const renderItem = useCallback(
      (record: Entry) => <HistoryRecordCardComponent record={record} model={model} />,
      [model],
    );
    return (
      <>
        <HistoryListView
          testID={historyTestIds[model.tab].list}
          sectionHeaderTestID={historyTestIds[model.tab].sectionHeader}
          model={model}
          renderItem={renderItem}
          refresh={model.model}
        />
        <HistoryTabFilterComponent model={model} />
      </>
    );
  },
);
