/*
 * Shows the chosen time as a pressable header and, while the model's showTimePicker is set, the
 * wheels under it. Both work on the same model, so a turn of the wheels comes back as a new text
 * in the header.
 */
import { observer } from 'mobx-react-lite';
import type { CalendarModalViewModel } from '#/features/trading/view-models/CalendarModalViewModel';
import { getUses24HourClock } from '#/localisation/logic/timeFormats';
import { useStrings } from '#/localisation/useStrings';
import { TimeHeaderView } from '#/ui-kit/components/symbol-rows/TimeHeaderView';
import { TimeWheelView } from './TimeWheelView';

type CalendarTimeInputComponentProps = { model: CalendarModalViewModel; testId: string };

/** The time of the expiry. A press on it opens the wheels that it is chosen with. */
export const CalendarTimeInputComponent = observer(({ model, testId }: CalendarTimeInputComponentProps) => {
  const { am, pm, time } = useStrings().calendar;
  const { isAM, selectedTime } = model;
  // On a 24-hour clock selectedTime stands alone. Otherwise the half of the day follows it: 9:30
  // with isAM true reads 9:30 and then the word for am.
  const value = getUses24HourClock() ? selectedTime : `${selectedTime} ${isAM ? am : pm}`;
  return (
    <>
      <TimeHeaderView
        testID={testId}
        label={time}
        value={value}
        accessibilityLabel={`${time}: ${value}`}
        selected={model.showTimePicker}
        onPress={model.onTimePickerPress}
      />
      {model.showTimePicker && <TimeWheelView testID={`${testId}.datePicker`} model={model} />}
    </>
  );
});
