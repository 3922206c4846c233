/*
 * Reads the view model inside an observer and hands the view plain props. Presses and swipes go
 * back as bare functions, so onDatePress and onWeekSwipe must work without being called on the
 * view model.
 */
import { observer } from 'mobx-react-lite';
import type { EconomicCalendarDatePickerViewModel } from '../../view-models/EconomicCalendarDatePickerViewModel';
import { EconomicCalendarDatePickerView } from './EconomicCalendarDatePickerView';

type EconomicCalendarDatePickerComponentProps = { viewModel: EconomicCalendarDatePickerViewModel };

/** The strip of days over the events. */
export const EconomicCalendarDatePickerComponent = observer(
  ({ viewModel }: EconomicCalendarDatePickerComponentProps) => (
    <EconomicCalendarDatePickerView
      monthLabel={viewModel.monthLabel}
      weeks={viewModel.weeks}
      todayButton={viewModel.todayButton}
      scrollEnabled={viewModel.isScrollEnabled}
      onDayPress={viewModel.onDatePress}
      onWeekSwipe={viewModel.onWeekSwipe}
    />
  ),
);
