/*
 * Draws a month as rows of seven days and leads arrow keys and the Tab key through them. getWeeks
 * lays out the days, and each gets its marking, its disabled state and its handlers from the
 * props. useGridKeys holds the focused day, while the month belongs to the owner: when a key leads
 * out of it, onMonthChange asks for the other month and the focus waits on the new day.
 */
import { useCallback, useMemo, useRef } from 'react';
import { View } from 'react-native';
import { CalendarDayComponent, type DayMarking } from './CalendarDayComponent';
import {
  addDays,
  type CalendarDay,
  type DateText,
  getMonth,
  getToday,
  getWeeks,
  isWithin,
} from './calendarDates';
import { useGridKeys } from './useGridKeys';

export type MarkedDates = Record<DateText, DayMarking>;

type MonthGridViewProps = {
  testID?: string;
  /**
   * In the form of getMonth, such as "2026-03-01". With another day of the month isInMonth would
   * match nothing.
   */
  month: DateText;
  firstDay: number;
  showSixWeeks: boolean;
  /** Leaves out the days of the months beside. */
  hideExtraDays: boolean;
  minDate?: DateText;
  maxDate?: DateText;
  markedDates: MarkedDates;
  onDayPress?: (day: CalendarDay) => void;
  onDayLongPress?: (day: CalendarDay) => void;
  /** The arrow keys led into another month. */
  onMonthChange: (month: DateText) => void;
};

const DAYS_IN_WEEK = 7;

/** A handler that stays the same, so that days draw again only when they change. */
const useStableHandler = (handler?: (day: CalendarDay) => void) => {
  const latest = useRef(handler);
  // Written anew on each draw, so the callback below, which keeps its identity, still calls the
  // newest handler.
  latest.current = handler;
  return useCallback((day: CalendarDay) => latest.current?.(day), []);
};

/** The days of a month in their weeks. */
export const MonthGridView = ({
  testID,
  month,
  firstDay,
  showSixWeeks,
  hideExtraDays,
  minDate,
  maxDate,
  markedDates,
  onDayPress,
  onDayLongPress,
  onMonthChange,
}: MonthGridViewProps) => {
  const weeks = useMemo(() => getWeeks(month, firstDay, showSixWeeks), [month, firstDay, showSixWeeks]);
  const handlePress = useStableHandler(onDayPress);
  // Handed to the days only when onDayLongPress is given, so that they can tell that there is no
  // long press.
  const handleLongPress = useStableHandler(onDayLongPress);

  const isInMonth = (date: DateText) => getMonth(date) === month;
  const canPress = (date: DateText) => isWithin(date, minDate, maxDate) && !markedDates[date]?.disabled;
  const { focused, focusedView, handleFocus, keyProps } = useGridKeys<DateText>(
    (from = month, { columns, rows }) => {
      // One row down and no column is 7 days, so 2026-03-28 leads to 2026-04-04, and April is
      // asked for.
      const step = columns + rows * DAYS_IN_WEEK;
      let target = addDays(from, step);
      // Goes on in the same direction past disabled days. If it ends outside minDate and maxDate,
      // the key does nothing.
      while (markedDates[target]?.disabled) target = addDays(target, step);
      if (!canPress(target)) return undefined;
      if (!isInMonth(target)) onMonthChange(getMonth(target));
      return target;
    },
  );

  const selected = Object.keys(markedDates).find(
    (date) => markedDates[date]?.selected || markedDates[date]?.startingDay,
  );
  const days = weeks.flat().map(({ dateString }) => dateString);
  // The first of these that lies in this month and can be pressed is the one day that Tab reaches;
  // if there is none, no day is.
  const tabStop = [focused, selected, getToday(), ...days].find(
    (date) => date && isInMonth(date) && canPress(date),
  );

  const renderDay = (day: CalendarDay) => {
    const { dateString } = day;
    // The empty cell keeps its share of the row, so the other days stay in their weekday's column.
    if (hideExtraDays && !isInMonth(dateString)) return <View key={dateString} style={EMPTY_DAY} />;
    return (
      <CalendarDayComponent
        key={dateString}
        ref={dateString === focused ? focusedView : undefined}
        testID={testID && `${testID}.day_${dateString}`}
        date={day}
        marking={markedDates[dateString]}
        state={isInMonth(dateString) && isWithin(dateString, minDate, maxDate) ? undefined : 'disabled'}
        isTabStop={dateString === tabStop}
        onPress={handlePress}
        onLongPress={onDayLongPress && handleLongPress}
        onFocus={handleFocus}
      />
    );
  };

  return (
    <View {...keyProps}>
      {weeks.map((week) => (
        <View key={week[0]!.dateString} style={WEEK}>
          {week.map(renderDay)}
        </View>
      ))}
    </View>
  );
};

const WEEK = { flexDirection: 'row' } as const;
const EMPTY_DAY = { flex: 1, aspectRatio: 1 };
