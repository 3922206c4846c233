import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  addDays,
  addMonths,
  type DateText,
  formatDay,
  getDay,
  getLastDayOfMonth,
  getLocalDay,
  getMonth,
  getMonthName,
} from './calendarDates';
import { WheelBandView } from './WheelBandView';
import { WheelColumnView } from './WheelColumnView';

type DateWheelsViewProps = {
  testID: string;
  /** Of this date and of both ends only the day counts. */
  date: Date;
  minimumDate: Date;
  maximumDate: Date;
  locale: string;
  /** Is told the first moment of the day. */
  onDateChange: (date: Date) => void;
};

const getEarlier = (one: DateText, other: DateText): DateText => (one < other ? one : other);
const getLater = (one: DateText, other: DateText): DateText => (one > other ? one : other);

const useItems = (first: number, last: number, getLabel: (id: number) => string) =>
  useMemo(
    () =>
      Array.from({ length: last - first + 1 }, (_item, index) => first + index).map((id) => ({
        id,
        label: getLabel(id),
      })),
    [first, last, getLabel],
  );

const getNameOfMonth = (month: number) => getMonthName(addMonths('2000-01-01', month - 1));

/** Chinese and Mongolian write the largest part of a date first. */
const startsWithYear = (locale: string): boolean => /^(zh|mn)/.test(locale);

/** A day on three wheels, which hold no day outside of the range. */
export const DateWheelsView = ({
  testID,
  date,
  minimumDate,
  maximumDate,
  locale,
  onDateChange,
}: DateWheelsViewProps) => {
  const earliest = getLocalDay(minimumDate);
  const latest = getLocalDay(maximumDate);
  const clamp = (text: DateText) => getLater(earliest, getEarlier(latest, text));

  const shown = clamp(getLocalDay(date));
  const { year, month, day } = getDay(shown);
  const firstDay = getDay(clamp(getMonth(shown))).day;
  const firstMonth = getDay(clamp(`${year}-01-01`)).month;
  const firstYear = getDay(earliest).year;
  const days = useItems(firstDay, getDay(clamp(getLastDayOfMonth(shown))).day, String);
  const months = useItems(firstMonth, getDay(clamp(`${year}-12-31`)).month, getNameOfMonth);
  const years = useItems(firstYear, getDay(latest).year, String);

  const change = (text: DateText) => {
    const chosen = getDay(clamp(text));
    onDateChange(new Date(chosen.year, chosen.month - 1, chosen.day));
  };
  /** The same day of another month, or its last one. */
  const moveTo = (otherMonth: DateText) =>
    change(getEarlier(otherMonth.slice(0, 8) + shown.slice(8), getLastDayOfMonth(otherMonth)));

  const wheels = [
    {
      name: 'day' as const,
      items: days,
      selectedIndex: day - firstDay,
      onChange: (index: number) => change(addDays(shown, firstDay + index - day)),
    },
    {
      name: 'month' as const,
      items: months,
      selectedIndex: month - firstMonth,
      onChange: (index: number) => moveTo(addMonths(getMonth(shown), firstMonth + index - month)),
    },
    {
      name: 'year' as const,
      items: years,
      selectedIndex: year - firstYear,
      onChange: (index: number) => moveTo(addMonths(getMonth(shown), 12 * (firstYear + index - year))),
    },
  ];

  return (
    <View testID={testID} style={styles.wheels}>
      <WheelBandView />
      {(startsWithYear(locale) ? wheels.toReversed() : wheels).map(({ name, ...wheel }) => (
        <View key={name} style={styles[name]}>
          <WheelColumnView {...wheel} testID={`${testID}.${name}`} accessibilityLabel={formatDay(shown)} />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row' },
  // Shares that hold the longest name of a month, and a year in large text.
  day: { flex: 3 },
  month: { flex: 8 },
  year: { flex: 4 },
});
