/*
 * Takes a date of birth, typed into the field or picked in a calendar, and can show a sheet for
 * people under 18. The typed text, the state of the calendar and the error live in the view model,
 * and one `DateInputView` is wired to all of them. The screen itself looks after the focus, which
 * returns to the field after a refused submit and after the sheet's update button. It does not
 * judge the age: it only follows `isUnder18SheetVisible`.
 */
import { observer } from 'mobx-react-lite';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { useStores } from '#/root/useStores';
import { buildDatePickerMarkedDates } from '#/ui-kit/components/dates/buildDatePickerMarkedDates';
import { DateInputView } from '#/ui-kit/components/dates/DateInputView';
import { RegisterStepView } from '../../components/RegisterStepView';
import { registerDobScreenTestIds as testIds } from './registerDobScreenTestIds';
import { Under18Sheet } from './Under18Sheet';
import { useRegisterDobScreenViewModel } from './useRegisterDobScreenViewModel';

export const RegisterDobScreen = observer(() => {
  const vm = useRegisterDobScreenViewModel();
  const navigation = useRootNavigation();
  const texts = useStores().localeStore.strings.registerDobScreen;
  const { datePicker, dobInput } = texts;
  const { inputRef } = useTextInputAutoFocusOnTransitionEnd();

  // Nothing is awaited here, unlike in the credentials step, so `onContinuePress` has to set
  // `dobError` before it returns. If it set the error later, the focus would follow the result of
  // the previous attempt.
  const submit = () => {
    vm.onContinuePress();
    if (vm.dobError) returnFocus(inputRef.current);
  };

  // The calendar has a date of its own, `pickerSelectedDate`, next to the field's `dateInput`. A
  // day can therefore be marked in the calendar while the field still shows something else.
  return (
    <RegisterStepView texts={texts} testIds={testIds} subtitle={texts.subtitle} onSubmit={submit}>
      <DateInputView
        testID={testIds.dobInput}
        inputRef={inputRef}
        label={dobInput.label}
        helperText={dobInput.helperText}
        placeholder={dobInput.placeholder}
        boxNames={dobInput}
        autoComplete="birthdate"
        value={vm.dateInput}
        errorText={vm.dobError}
        calendarAccessibilityLabel={dobInput.calendarAccessibilityLabel}
        onChangeText={vm.onDateChange}
        // A field also loses the focus to the next screen.
        onBlur={() => navigation.isFocused() && vm.onDateBlur()}
        onSubmitEditing={submit}
        onCalendarPress={vm.onCalendarPress}
        datePickerProps={{
          testID: testIds.datePicker,
          visible: vm.isPickerVisible,
          onCancel: vm.onPickerCancel,
          confirmButtonText: datePicker.confirm,
          confirmButtonPress: vm.onPickerConfirm,
          resetButtonText: datePicker.clear,
          resetButtonPress: vm.onPickerClear,
          selectedDate: vm.pickerSelectedDate,
          visibleDate: vm.visibleDate,
          jumpToken: vm.jumpToken,
          minDateFormatted: vm.minDateFormatted,
          maxDateFormatted: vm.maxDateFormatted,
          // A function, since the picker supplies the colour. It may run outside this render,
          // where MobX would not track the read, but `selectedDate` above reads the same value
          // during the render. A new day thus still redraws the screen and hands over a fresh
          // function.
          markedDates: (color) => buildDatePickerMarkedDates(color, vm.pickerSelectedDate),
          onDayPress: vm.onPickerDayPress,
          onMonthChange: vm.onPickerMonthChange,
          yearPickerEnabled: true,
          isYearGridVisible: vm.isYearGridVisible,
          years: vm.pickerYears,
          selectedYear: vm.selectedPickerYear,
          selectedRow: vm.selectedYearRow,
          onYearToggle: vm.onYearToggle,
          onYearStage: vm.onYearStage,
          selectYearAccessibilityLabel: datePicker.selectYear,
        }}
      />
      <Under18Sheet
        visible={vm.isUnder18SheetVisible}
        onClose={vm.onUnder18SheetClose}
        onUpdate={() => {
          // The sheet is closed first. The timeout has no delay, but its callback still runs after
          // this handler has ended, and the `?.` covers a field that is gone by then.
          vm.onUnder18SheetClose();
          // The sheet still has the focus now.
          setTimeout(() => inputRef.current?.focus());
        }}
      />
    </RegisterStepView>
  );
});
