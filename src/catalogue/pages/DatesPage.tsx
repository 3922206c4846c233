/*
 * Shows date fields, calendars and date wheels, each with its own state. On import, the module
 * first builds month and weekday names in one language and registers them as the calendars'
 * default locale, so they are in place before anything here renders. Dates travel as 'YYYY-MM-DD'
 * strings, except on the day wheels, which use Date objects. Choosing a year or month is a
 * two-step flow: the choice is held apart first, and confirming it writes a new visible date
 * together with a higher jump token.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { calendarLocales } from '#/platform/language/calendarLocales';
import { isRTL } from '#/platform/language/layoutDirection';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { buildDatePickerMarkedDates } from '#/ui-kit/components/dates/buildDatePickerMarkedDates';
import { FIRST_DAY_SUNDAY } from '#/ui-kit/components/dates/calendarDates';
import { DateInputView } from '#/ui-kit/components/dates/DateInputView';
import { DatePickerBottomSheetView } from '#/ui-kit/components/dates/DatePickerBottomSheetView';
import { DatePickerView } from '#/ui-kit/components/dates/DatePickerView';
import { DateWheelsView } from '#/ui-kit/components/dates/DateWheelsView';
import { Sample, Section } from '../Sections';

/**
 * Settled once, when the module loads. It is used for formatting the names, as the key of the
 * registered locale and as the default for the day wheels.
 */
const LANGUAGE = isRTL ? 'ar-EG' : 'en';

/**
 * Formats one known date per name instead of keeping lists. For months, index 0 gives 1 January
 * and index 11 gives 1 December; for weekdays, index 0 gives 1 February, a Sunday, and index 6
 * gives 7 February, a Saturday. Weekday names therefore start with Sunday.
 */
const getNames = (field: 'month' | 'weekday', style: 'long' | 'short', count: number) =>
  Array.from({ length: count }, (_name, index) =>
    // The first of February 2026 was a Sunday.
    new Date(2026, field === 'month' ? index : 1, field === 'month' ? 1 : index + 1).toLocaleDateString(
      LANGUAGE,
      { [field]: style },
    ),
  );

const monthNames = getNames('month', 'long', 12);

// Changes a shared object at import time, so other calendars that read the same object see this
// language too.
calendarLocales.defaultLocale = LANGUAGE;
calendarLocales.locales[LANGUAGE] = {
  monthNames,
  monthNamesShort: getNames('month', 'short', 12),
  dayNames: getNames('weekday', 'long', 7),
  dayNamesShort: getNames('weekday', 'short', 7),
};

/**
 * Runs backwards from 2026 to 1926, so a position is 2026 minus the year: 2025 is at 1 and 1990 at
 * 36. The wheels store positions, not years, so changing the first year shifts what their starting
 * values mean.
 */
const YEARS = Array.from({ length: 101 }, (_year, index) => 2026 - index);
const YEAR_ITEMS = YEARS.map((year) => ({ id: year, label: String(year) }));
/**
 * The id is the zero-based month, the same as the position in the list; 1 has to be added before
 * it goes into a date string.
 */
const MONTH_ITEMS = monthNames.map((label, id) => ({ id, label }));

const ignore = () => {};

/** The expiry of an order: no day before today, no day of another month. */
const ExpiryCalendar = () => {
  const [date, setDate] = useState('2027-01-14');
  return (
    <DatePickerView
      testID="expiry"
      selectedDate={date}
      minDateFormatted="2027-01-06"
      firstDay={FIRST_DAY_SUNDAY}
      showSixWeeks={false}
      hideExtraDays
      markedDates={(color) => buildDatePickerMarkedDates(color, date)}
      onDayPress={({ dateString }) => setDate(dateString)}
    />
  );
};

/** A date of birth: the title opens the years. */
const useBirthDate = (isGridOpenAtFirst: boolean) => {
  // The chosen day. It changes only through onDayPress, not when a year is staged or confirmed.
  const [date, setDate] = useState('1990-11-05');
  const [visibleDate, setVisibleDate] = useState(date);
  // Goes up with each confirmed year, so the props differ even if the same visible date is set
  // twice in a row.
  const [jumpToken, setJumpToken] = useState(0);
  const [isYearGridVisible, setIsYearGridVisible] = useState(isGridOpenAtFirst);
  // The year picked in the grid but not yet confirmed; undefined means that none is waiting.
  const [stagedYear, setStagedYear] = useState<number>();
  // A staged year wins; otherwise the year is cut from the visible date, so '1990-11-05' gives
  // 1990.
  const selectedYear = stagedYear ?? Number(visibleDate.slice(0, 4));
  // Applies a staged year to what the calendar shows and closes the grid. The month and day are
  // kept from the chosen date: with 1985 staged and '1990-11-05' chosen, the visible date becomes
  // '1985-11-05'. The result tells the caller whether a year was consumed, so that it can tell
  // this step from a final confirmation.
  const confirm = () => {
    if (!stagedYear) return false;
    setVisibleDate(`${stagedYear}${date.slice(4)}`);
    setJumpToken(jumpToken + 1);
    setIsYearGridVisible(false);
    setStagedYear(undefined);
    return true;
  };
  // The bundle is spread straight into a picker. selectedRow counts four years to a row: 1990 is
  // at position 36, which is row 9.
  const props = {
    selectedDate: date,
    visibleDate,
    jumpToken,
    maxDateFormatted: '2026-12-26',
    yearPickerEnabled: true,
    isYearGridVisible,
    years: YEARS,
    selectedYear,
    selectedRow: Math.floor(YEARS.indexOf(selectedYear) / 4),
    // Opening or closing the grid by the title drops a staged year, so an unconfirmed choice does
    // not linger.
    onYearToggle: () => {
      setStagedYear(undefined);
      setIsYearGridVisible(!isYearGridVisible);
    },
    onYearStage: setStagedYear,
    selectYearAccessibilityLabel: 'Select year',
    markedDates: (color: string) => buildDatePickerMarkedDates(color, date),
    onDayPress: ({ dateString }: { dateString: string }) => setDate(dateString),
  };
  return { date, confirm, props };
};

/**
 * The test id depends on the flag because the page shows this calendar twice, once with the years
 * already open.
 */
const BirthCalendar = ({ isGridOpenAtFirst = false }) => (
  <DatePickerView testID={isGridOpenAtFirst ? 'years' : 'birth'} {...useBirthDate(isGridOpenAtFirst).props} />
);

const MonthAndYearCalendar = ({ areWheelsOpenAtFirst = false }) => {
  const [isOpen, setIsOpen] = useState(areWheelsOpenAtFirst);
  // Date and token sit in one state object, so a confirmation replaces both together. The wheels'
  // positions are kept apart below and reach the calendar only on confirmation.
  const [shown, setShown] = useState({ date: '2025-04-01', token: 0 });
  // Position 3 is April and year position 1 is 2025, which matches the '2025-04-01' shown at
  // first.
  const [month, setMonth] = useState(3);
  const [year, setYear] = useState(1);
  const toggle = () => setIsOpen(!isOpen);
  return (
    <DatePickerView
      testID={areWheelsOpenAtFirst ? 'wheels' : 'statement'}
      selectorType="monthAndYear"
      visibleDate={shown.date}
      jumpToken={shown.token}
      markedDates={(color) => buildDatePickerMarkedDates(color, '2025-04-07', '2025-04-16')}
      rightArrowDisabled
      isMonthYearSelectorVisible={isOpen}
      months={MONTH_ITEMS}
      years={YEAR_ITEMS}
      selectedMonthIndex={month}
      selectedYearIndex={year}
      onSelectorMonthChange={setMonth}
      onSelectorYearChange={setYear}
      onMonthYearToggle={toggle}
      monthYearCancelButtonText="Cancel"
      monthYearConfirmButtonText="Confirm"
      onMonthYearCancel={toggle}
      onMonthYearConfirm={() => {
        // Turns the two positions into the first day of that month: month 3 and year 1 give
        // '2025-04-01'. Padding is needed because single-digit months would break the fixed
        // 'YYYY-MM-DD' form.
        setShown({ date: `${YEARS[year]}-${String(month + 1).padStart(2, '0')}-01`, token: shown.token + 1 });
        toggle();
      }}
      selectMonthYearAccessibilityLabel="Select month and year"
    />
  );
};

/** A day of the last three months. */
const DayWheels = ({ language = LANGUAGE }) => {
  // Date counts months from 0, so 11 is December and 8 is September: the wheels start on 19
  // December within a range from 26 September to 26 December 2026.
  const [date, setDate] = useState(new Date(2026, 11, 19));
  return (
    <DateWheelsView
      testID={`dayWheels.${language}`}
      date={date}
      minimumDate={new Date(2026, 8, 26)}
      maximumDate={new Date(2026, 11, 26)}
      locale={language}
      onDateChange={setDate}
    />
  );
};

/**
 * Supplies the picker props that a sample doesn't care about. DateInput passes it unchanged and so
 * stays closed, while WheelsSheet spreads it first and overrides visible and onCancel.
 */
const CLOSED_PICKER: ComponentProps<typeof DatePickerBottomSheetView> = {
  visible: false,
  onCancel: ignore,
  markedDates: () => ({}),
  confirmButtonText: 'Confirm',
  confirmButtonPress: ignore,
  resetButtonText: 'Reset',
  resetButtonPress: ignore,
};

/** A field with its picker, as a registration has it. */
const BirthDateInput = () => {
  // Starts as a half-typed date. The text is separate from the date held by useBirthDate, and
  // typing does not change that date.
  const [value, setValue] = useState('5-11-');
  const [visible, setVisible] = useState(false);
  const { date, confirm, props } = useBirthDate(false);
  return (
    <DateInputView
      testID="birthDate"
      label="Date of birth"
      helperText="As it stands in your passport"
      value={value}
      onChangeText={setValue}
      onInfoPress={ignore}
      onCalendarPress={() => setVisible(true)}
      calendarAccessibilityLabel="Open the calendar"
      datePickerProps={{
        ...props,
        testID: 'birthDatePicker',
        visible,
        onCancel: () => setVisible(false),
        confirmButtonText: 'Confirm',
        confirmButtonPress: () => {
          // If a year was staged, this press only applies it and the sheet stays open on the days.
          // The next press finds nothing staged, gets false and goes on to accept the date.
          if (confirm()) return;
          // The field shows the day first, so '1990-11-05' becomes '05-11-1990'.
          setValue(date.split('-').reverse().join('-'));
          setVisible(false);
        },
        resetButtonText: 'Reset',
        resetButtonPress: () => {
          setValue('');
          setVisible(false);
        },
      }}
    />
  );
};

/**
 * Props are spread last, so a sample states only what differs from an empty field with a closed
 * picker.
 */
const DateInput = (props: Partial<ComponentProps<typeof DateInputView>>) => (
  <DateInputView
    label="Date of birth"
    value=""
    onChangeText={ignore}
    onCalendarPress={ignore}
    datePickerProps={CLOSED_PICKER}
    {...props}
  />
);

const WheelsSheet = () => {
  const [visible, setVisible] = useState(false);
  // As in the calendar above, positions 3 and 1 mean April 2025, in line with the visibleDate
  // given below.
  const [month, setMonth] = useState(3);
  const [year, setYear] = useState(1);
  const close = () => setVisible(false);
  return (
    <>
      <ButtonView text="Choose a month" variant="tonal" onPress={() => setVisible(true)} />
      <DatePickerBottomSheetView
        {...CLOSED_PICKER}
        testID="monthPicker"
        visible={visible}
        onCancel={close}
        selectorType="monthAndYear"
        isMonthYearSelectorVisible
        visibleDate="2025-04-01"
        months={MONTH_ITEMS}
        years={YEAR_ITEMS}
        selectedMonthIndex={month}
        selectedYearIndex={year}
        onSelectorMonthChange={setMonth}
        onSelectorYearChange={setYear}
        monthYearCancelButtonText="Cancel"
        monthYearConfirmButtonText="Confirm"
        onMonthYearCancel={close}
        onMonthYearConfirm={close}
      />
    </>
  );
};

export const DatesPage = () => (
  <>
    <Section title="Date field">
      <Sample name="with its picker">
        <BirthDateInput />
      </Sample>
      <Sample name="empty, translated">
        <DateInput label="Geburtsdatum" placeholder="TT-MM-JJJJ" />
      </Sample>
      <Sample name="error">
        <DateInput value="31-02-2031" errorText="Enter a date that lies in the past" />
      </Sample>
      <Sample name="disabled">
        <DateInput value="05-11-1990" isDisabled onInfoPress={ignore} />
      </Sample>
    </Section>
    <Section title="Expiry of an order">
      <ExpiryCalendar />
    </Section>
    <Section title="Year behind the title">
      <BirthCalendar />
    </Section>
    <Section title="The years">
      <BirthCalendar isGridOpenAtFirst />
    </Section>
    <Section title="A period, month and year behind the title">
      <MonthAndYearCalendar />
    </Section>
    <Section title="The wheels">
      <MonthAndYearCalendar areWheelsOpenAtFirst />
      <View>
        <WheelsSheet />
      </View>
    </Section>
    <Section title="A day on wheels">
      <DayWheels />
      <Sample name="in the order of Chinese dates">
        <DayWheels language="zh" />
      </Sample>
    </Section>
  </>
);
