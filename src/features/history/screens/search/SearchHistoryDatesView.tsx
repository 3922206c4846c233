import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { DateWheelsView } from '#/ui-kit/components/dates/DateWheelsView';
import { HistoryDatesRowView } from '../../components/filters/HistoryDatesRowView';
import { searchHistoryTestIds } from '../../components/historyTestIds';
import type { SearchHistoryFilterViewModel } from '../../view-models/SearchHistoryFilterViewModel';

/** The wheels turn the day that was pressed. */
export const SearchHistoryDatesView = observer(({ model }: { model: SearchHistoryFilterViewModel }) => (
  <HistoryDatesRowView
    dates={model.dates}
    edited={model.editingDateField}
    onPressDate={model.onDateFieldPress}
  >
    <DateWheelsView
      testID={searchHistoryTestIds.date.datePicker}
      date={model.pickerDate}
      minimumDate={model.minimumDate}
      maximumDate={model.maximumDate}
      locale={useStores().localeStore.locale}
      onDateChange={model.onPickerDateChange}
    />
  </HistoryDatesRowView>
));
