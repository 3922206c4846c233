/*
 * Puts the title row with its two arrows above the row of weekdays. It works out the neighbouring
 * months once and uses them both for the arrows' labels and for what a press reports. It keeps no
 * month itself: the new one appears when the owner passes it back.
 */
import { View } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { addMonths, type DateText, formatMonth } from './calendarDates';
import { MonthYearSelectorHeaderView } from './MonthYearSelectorHeaderView';
import { WeekdayRowView } from './WeekdayRowView';

type MonthAndYearCalendarHeaderViewProps = {
  testID?: string;
  month: DateText;
  firstDay: number;
  accessibilityLabel?: string;
  leftArrowDisabled?: boolean;
  rightArrowDisabled?: boolean;
  onHeaderPress: () => void;
  onMonthChange: (month: DateText) => void;
};

/** The header of a calendar whose title opens the wheels. */
export const MonthAndYearCalendarHeaderView = ({
  testID,
  month,
  firstDay,
  onMonthChange,
  ...props
}: MonthAndYearCalendarHeaderViewProps) => {
  // Steps across a year's end too: January 2026 leads back to December 2025.
  const previous = addMonths(month, -1);
  const next = addMonths(month, 1);
  return (
    <View testID={testID} style={{ paddingBottom: spacing[4] }}>
      <MonthYearSelectorHeaderView
        {...props}
        testID={testID && `${testID}.header`}
        label={formatMonth(month)}
        isExpanded={false}
        leftArrowLabel={formatMonth(previous)}
        rightArrowLabel={formatMonth(next)}
        onLeftArrowPress={() => onMonthChange(previous)}
        onRightArrowPress={() => onMonthChange(next)}
      />
      <WeekdayRowView firstDay={firstDay} />
    </View>
  );
};
