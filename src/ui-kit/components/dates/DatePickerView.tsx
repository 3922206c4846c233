/*
 * Shows one month of days, a grid of years or two wheels, depending on the selector type and on
 * the flags its owner passes. Dates travel as text and the choice stays with the owner; the one
 * thing kept here is the month the user went to. Header arrows and the day grid both report a new
 * month through the same function, which stores it and tells the owner. A new jump token or theme
 * drops the stored month, and the calendar falls back to the one that the props call for.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import { CalendarHeaderView } from './CalendarHeaderView';
import { CalendarYearGridView } from './CalendarYearGridView';
import {
  type CalendarDay,
  type DateText,
  FIRST_DAY_MONDAY,
  formatMonth,
  getDay,
  getMonth,
  getOpeningMonth,
} from './calendarDates';
import { MonthAndYearCalendarHeaderView } from './MonthAndYearCalendarHeaderView';
import { type MarkedDates, MonthGridView } from './MonthGridView';
import { MonthYearSelectorView } from './MonthYearSelectorView';
import type { WheelItem } from './wheel';
import { YearPickerHeaderToggleView } from './YearPickerHeaderToggleView';

export type DatePickerViewProps = {
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * Decides just the opening month here. The highlight of the day has to come from the marked
   * dates.
   */
  selectedDate?: DateText;
  /** The date whose month is shown. By default the selected one. */
  visibleDate?: DateText | null;
  /** A change leads back to the month of that date. */
  jumpToken?: number;
  /**
   * Compared as text with the month shown, which works because year, month and day have fixed
   * widths and stand in that order.
   */
  minDateFormatted?: DateText;
  maxDateFormatted?: DateText;
  /**
   * Called while the days are rendered, with the selection colour of the current theme.
   */
  markedDates: (selectionColor: string) => MarkedDates;
  onDayPress?: (day: CalendarDay) => void;
  onDayLongPress?: (day: CalendarDay) => void;
  /** The user went to another month. It is told by one of its days. */
  onMonthChange?: (day: CalendarDay) => void;
  /**
   * Adds to the limits: false doesn't open an arrow that the first or last day closes.
   */
  leftArrowDisabled?: boolean;
  rightArrowDisabled?: boolean;
  /** 0 for Sunday. */
  firstDay?: number;
  /** Every month takes six weeks, so that all are equally high. */
  showSixWeeks?: boolean;
  hideExtraDays?: boolean;
  /** What a press on the title opens: years beside the month, or wheels for both. */
  selectorType?: 'month' | 'monthAndYear';

  /**
   * Turns the title into a toggle for the years. Without effect when the selector type is
   * 'monthAndYear'.
   */
  yearPickerEnabled?: boolean;
  /**
   * Needs the year picker to be enabled as well; otherwise the days stay.
   */
  isYearGridVisible?: boolean;
  /** Numbers for the grid of years, items for the wheel. */
  years?: readonly number[] | readonly WheelItem[];
  selectedRow?: number;
  /**
   * Falls back to the year of the month shown.
   */
  selectedYear?: number;
  onYearToggle?: () => void;
  /**
   * Told the pressed year. The month shown doesn't move by this, so the owner has to pass a new
   * date or token if it should.
   */
  onYearStage?: (year: number) => void;
  selectYearAccessibilityLabel?: string;

  /**
   * Counts only with the selector type 'monthAndYear', where the wheels then replace the whole
   * calendar, header included.
   */
  isMonthYearSelectorVisible?: boolean;
  months?: readonly WheelItem[];
  selectedMonthIndex?: number;
  selectedYearIndex?: number;
  onSelectorMonthChange?: (index: number) => void;
  onSelectorYearChange?: (index: number) => void;
  /**
   * Called by the title of the calendar and by that of the open wheels, so the owner has to handle
   * both opening and closing.
   */
  onMonthYearToggle?: () => void;
  monthYearCancelButtonText?: string;
  monthYearConfirmButtonText?: string;
  onMonthYearCancel?: () => void;
  onMonthYearConfirm?: () => void;
  selectMonthYearAccessibilityLabel?: string;
};

const noop = () => {};
/**
 * One shared array, so that a missing list is the same object on each render and doesn't look like
 * a change.
 */
const NO_ITEMS: WheelItem[] = [];

/**
 * Looks at the first entry alone, so a list must not mix numbers and items. An empty or missing
 * list counts as no numbers.
 */
const isYearNumbers = (years: DatePickerViewProps['years']): years is readonly number[] =>
  typeof years?.[0] === 'number';

/** A calendar to pick a date in. Its owner keeps the date and says which of its views is open. */
export const DatePickerView = ({
  testID,
  style,
  selectedDate,
  visibleDate,
  jumpToken = 0,
  minDateFormatted,
  maxDateFormatted,
  markedDates,
  onDayPress,
  onDayLongPress,
  onMonthChange,
  leftArrowDisabled,
  rightArrowDisabled,
  firstDay = FIRST_DAY_MONDAY,
  showSixWeeks = true,
  hideExtraDays = false,
  selectorType = 'month',
  yearPickerEnabled = false,
  isYearGridVisible = false,
  years,
  selectedRow = 0,
  selectedYear,
  onYearToggle,
  onYearStage = noop,
  selectYearAccessibilityLabel,
  isMonthYearSelectorVisible = false,
  months = NO_ITEMS,
  selectedMonthIndex = 0,
  selectedYearIndex = 0,
  onSelectorMonthChange = noop,
  onSelectorYearChange = noop,
  onMonthYearToggle = noop,
  monthYearCancelButtonText = '',
  monthYearConfirmButtonText = '',
  onMonthYearCancel = noop,
  onMonthYearConfirm = noop,
  selectMonthYearAccessibilityLabel,
}: DatePickerViewProps) => {
  const styles = useStyles();
  // Without a test id of its own the picker gives none to its parts.
  const part = (name: string) => testID && `${testID}.${name}`;

  // For the light theme and no token this is "false-0". It is compared with the last one stored,
  // so going from 1 back to 0 counts as a change too.
  const identity = `${styles.dark}-${jumpToken}`;
  // The month is absent until the user goes to another one. Until then the calendar follows the
  // date in the props.
  const [visited, setVisited] = useState<{ identity: string; month?: DateText }>({ identity });
  // Setting state during render makes React render again at once, before anything of the old month
  // is displayed. The condition ends the loop, because the second pass finds the identities equal.
  if (visited.identity !== identity) setVisited({ identity });
  // A visited month wins over a new selected or visible date; the owner has to change the token to
  // lead the user back.
  const month =
    visited.month ?? getOpeningMonth(visibleDate ?? selectedDate, minDateFormatted, maxDateFormatted);
  // Stores the identity along with the month, as a month without the current one would be dropped
  // on the next render.
  const goTo = (nextMonth: DateText) => {
    setVisited({ identity, month: nextMonth });
    onMonthChange?.(getDay(nextMonth));
  };

  // This return has to stay below the hooks, since React needs them to run in the same order
  // whichever view is open.
  if (selectorType === 'monthAndYear' && isMonthYearSelectorVisible) {
    return (
      <View style={[styles.frame, style]}>
        <MonthYearSelectorView
          testID={part('monthYearSelector')}
          months={months}
          years={isYearNumbers(years) || !years ? NO_ITEMS : years}
          selectedMonthIndex={selectedMonthIndex}
          selectedYearIndex={selectedYearIndex}
          onMonthChange={onSelectorMonthChange}
          onYearChange={onSelectorYearChange}
          cancelButtonText={monthYearCancelButtonText}
          onCancel={onMonthYearCancel}
          confirmButtonText={monthYearConfirmButtonText}
          onConfirm={onMonthYearConfirm}
          headerLabel={formatMonth(month)}
          headerAccessibilityLabel={selectMonthYearAccessibilityLabel}
          onHeaderPress={onMonthYearToggle}
        />
      </View>
    );
  }

  // The grid of years belongs to the 'month' selector; with 'monthAndYear' an open flag is ignored
  // and the days are shown.
  const showsYears = selectorType === 'month' && yearPickerEnabled && isYearGridVisible;
  // Shared by both headers. With a first day of 2024-01-30 its month is 2024-01-01, so the left
  // arrow closes as soon as January 2024 is shown; the right arrow works likewise with the last
  // day.
  const headerProps = {
    month,
    firstDay,
    // Beyond the limits there is no day to pick.
    leftArrowDisabled: leftArrowDisabled || Boolean(minDateFormatted && month <= getMonth(minDateFormatted)),
    rightArrowDisabled:
      rightArrowDisabled || Boolean(maxDateFormatted && month >= getMonth(maxDateFormatted)),
    onMonthChange: goTo,
  };
  // The header stays above the years as well as the days, so the toggle that opened the years can
  // close them. A list of wheel items given to the year grid becomes an empty list.
  return (
    <View style={[styles.frame, style]}>
      <View testID={showsYears ? undefined : part('date')} style={styles.calendar}>
        {selectorType === 'monthAndYear' ? (
          <MonthAndYearCalendarHeaderView
            {...headerProps}
            testID={part('monthYearHeader')}
            accessibilityLabel={selectMonthYearAccessibilityLabel}
            onHeaderPress={onMonthYearToggle}
          />
        ) : (
          <CalendarHeaderView {...headerProps} testID={part('date.header')} isAboveYears={showsYears}>
            {yearPickerEnabled ? (
              <YearPickerHeaderToggleView
                testID={part('yearToggle')}
                label={formatMonth(month)}
                isOpen={showsYears}
                accessibilityLabel={selectYearAccessibilityLabel}
                onPress={onYearToggle}
              />
            ) : (
              <TextView
                testID={part('date.header.title')}
                accessibilityRole="header"
                preset="Label/MD"
                weight="semiBold"
                numberOfLines={1}
                adjustsFontSizeToFit
                minFontSize={12}
              >
                {formatMonth(month)}
              </TextView>
            )}
          </CalendarHeaderView>
        )}
        {showsYears ? (
          <CalendarYearGridView
            testID={testID}
            years={isYearNumbers(years) ? years : []}
            selectedRow={selectedRow}
            selectedYear={selectedYear ?? getDay(month).year}
            onYearPress={onYearStage}
          />
        ) : (
          <MonthGridView
            testID={part('date')}
            month={month}
            firstDay={firstDay}
            showSixWeeks={showSixWeeks}
            hideExtraDays={hideExtraDays}
            minDate={minDateFormatted}
            maxDate={maxDateFormatted}
            markedDates={markedDates(styles.selectionColor)}
            onDayPress={onDayPress}
            onDayLongPress={onDayLongPress}
            onMonthChange={goTo}
          />
        )}
      </View>
    </View>
  );
};

/** Keeps the days together where there is much room. */
const GREATEST_WIDTH = 448;

/**
 * The first two entries are plain values and not styles: one goes into the identity above, the
 * other to the marked dates.
 */
const useStyles = makeStyles(({ theme: { colors, dark } }) => ({
  dark,
  selectionColor: colors.icon.selected,
  frame: { width: '100%', backgroundColor: colors.surface.primary },
  calendar: { width: '100%', maxWidth: GREATEST_WIDTH, alignSelf: 'center' },
}));
