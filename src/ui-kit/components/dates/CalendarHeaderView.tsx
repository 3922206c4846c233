/*
 * Lays out the top of a calendar: a title between two month arrows, with the weekday names below.
 * It keeps no month of its own; an arrow hands the neighbouring month to `onMonthChange`, and the
 * owner passes the new `month` back. While years are shown, the arrows and weekday names go and
 * the title stays.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { addMonths, type DateText, formatMonth } from './calendarDates';
import { MonthArrowView } from './MonthArrowView';
import { WeekdayRowView } from './WeekdayRowView';

type CalendarHeaderViewProps = {
  testID?: string;
  month: DateText;
  firstDay: number;
  leftArrowDisabled?: boolean;
  rightArrowDisabled?: boolean;
  onMonthChange: (month: DateText) => void;
  /** The title stands alone, and keeps the focus, while years are shown in place of the month. */
  isAboveYears: boolean;
  /** The title. */
  children: ReactNode;
};

/** The title between the arrows to the months beside, and the names of the days. */
export const CalendarHeaderView = ({
  testID,
  month,
  firstDay,
  leftArrowDisabled,
  rightArrowDisabled,
  onMonthChange,
  isAboveYears,
  children,
}: CalendarHeaderViewProps) => {
  const styles = useStyles();
  // Each neighbour is used twice, as the arrow's spoken label and as the value it reports, so the
  // two cannot differ.
  const previous = addMonths(month, -1);
  const next = addMonths(month, 1);
  // A hidden arrow leaves `false` in its place among the children. React therefore keeps the same
  // title view when the arrows come and go, and the title does not lose the focus by being mounted
  // anew.
  return (
    <View testID={testID} style={styles.header}>
      <View style={styles.row}>
        {!isAboveYears && (
          <MonthArrowView
            testID={testID && `${testID}.leftArrow`}
            leadsTo="previous"
            disabled={leftArrowDisabled}
            accessibilityLabel={formatMonth(previous)}
            onPress={() => onMonthChange(previous)}
            style={styles.arrow}
          />
        )}
        <View style={styles.title}>{children}</View>
        {!isAboveYears && (
          <MonthArrowView
            testID={testID && `${testID}.rightArrow`}
            leadsTo="next"
            disabled={rightArrowDisabled}
            accessibilityLabel={formatMonth(next)}
            onPress={() => onMonthChange(next)}
            style={styles.arrow}
          />
        )}
      </View>
      {!isAboveYears && <WeekdayRowView testID={testID && `${testID}.dayNames`} firstDay={firstDay} />}
    </View>
  );
};

/**
 * The shares 1, 5 and 1 make seven, so an arrow is as wide as one of seven equal day columns. The
 * row's own minimum height keeps the title from jumping when the arrows are gone.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  header: { gap: spacing[8], paddingBottom: spacing[4] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  // Each arrow stands over the outermost column.
  arrow: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 5, alignItems: 'center' },
}));
