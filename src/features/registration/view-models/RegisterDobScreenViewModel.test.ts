/*
 * Drives the date of birth step through its handlers, with a real locale store, a small observable
 * form and a fixed today. The first test covers typed dates, the second the calendar and its grid
 * of years.
 */
import { observable } from 'mobx';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { RegisterDobScreenViewModel } from './RegisterDobScreenViewModel';

/**
 * The time has no zone, so it is read as local and the day is the 11th everywhere.
 */
const start = (dateOfBirth = '', today = new Date('2026-03-11T15:00')) => {
  const form = observable({
    dateOfBirth,
    setDateOfBirth(date: string) {
      form.dateOfBirth = date;
    },
  });
  const navigate = vi.fn();
  const vm = new RegisterDobScreenViewModel(
    {
      localeStore: new LocaleStore(),
      registerFormStore: form,
      registerNavigation: { navigate },
    },
    today,
  );
  return { form, navigate, vm };
};

// The last two rows lie around the 18th birthday: one day short is stored but opens the sheet, the
// day itself goes on.
it.each([
  ['', 'Date of birth is required', ''],
  ['5-11-', 'Enter a valid date of birth', ''],
  ['31-02-1990', 'Enter a valid date of birth', ''],
  ['12-03-2026', 'Date of birth can’t be in the future', ''],
  ['12-03-2008', '', '2008-03-12'],
  ['11-03-2008', '', '2008-03-11'],
])('%j is answered with %j, and only somebody of age goes on', (text, error, stored) => {
  const { form, navigate, vm } = start();
  vm.onDateChange(text);
  expect(vm.dobError).toBe('');
  vm.onContinuePress();
  expect([vm.dobError, form.dateOfBirth]).toEqual([error, stored]);
  const isAdult = stored === '2008-03-11';
  expect(navigate.mock.calls).toEqual(isAdult ? [['PhoneNumber']] : []);
  expect(vm.isUnder18SheetVisible).toBe(Boolean(stored) && !isAdult);
});

it('the calendar opens on the date of the field, leads through the years and changes nothing before the end', () => {
  const { form, vm } = start('2000-02-29');
  vm.onCalendarPress();
  // The years start at 2026, so 2000 has index 26, and in rows of four that is row 6.
  expect([vm.pickerSelectedDate, vm.selectedPickerYear, vm.selectedYearRow]).toEqual(['2000-02-29', 2000, 6]);
  vm.onYearToggle();
  vm.onYearStage(2001);
  vm.onPickerConfirm();
  expect([vm.isPickerVisible, vm.isYearGridVisible, vm.pickerSelectedDate]).toEqual([
    true,
    false,
    '2001-02-28',
  ]);
  vm.onPickerCancel();
  expect([vm.dateInput, form.dateOfBirth]).toEqual(['29-02-2000', '2000-02-29']);

  // Opening again starts from the field, so the cancelled 2001-02-28 is gone.
  vm.onCalendarPress();
  vm.onPickerDayPress({ dateString: '2000-12-24' });
  vm.onYearToggle();
  vm.onYearStage(2026);
  // The first confirmation turns 2026-12-24 into today and shows the days, the second writes the
  // field.
  vm.onPickerConfirm();
  vm.onPickerConfirm();
  // No day after today.
  expect([vm.isPickerVisible, vm.dateInput, form.dateOfBirth]).toEqual([false, '11-03-2026', '2026-03-11']);
  vm.onCalendarPress();
  // A blur while the calendar is open does not count, so the emptied field shows no error.
  vm.onDateBlur();
  vm.onPickerClear();
  expect([vm.dateInput, form.dateOfBirth, vm.dobError]).toEqual(['', '', '']);
});
