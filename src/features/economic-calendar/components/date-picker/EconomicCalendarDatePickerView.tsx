/*
 * Lays three weeks side by side in a pager whose page index stays on the middle one. Swipes,
 * arrows and keys report only a direction through onWeekSwipe, and the owner answers with three
 * new weeks. The keyboard focus is tracked by date and not by place, so it can follow its day when
 * the weeks shift.
 */
import { View } from 'react-native';
import { HorizontalPager } from '#/platform/scrolling/HorizontalPager';
import { useGridKeys } from '#/ui-kit/components/dates/useGridKeys';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DAYS_IN_WEEK } from '../../logic/calendarDays';
import type { DatePickerWeekDay } from '../../view-models/EconomicCalendarDatePickerViewModel';
import { economicCalendarTestIds } from '../economicCalendarTestIds';
import { EconomicCalendarDayCellView } from './EconomicCalendarDayCellView';
import { StripTitleView, type StripTitleViewProps } from './StripTitleView';

/**
 * Takes over the title's props except two that are worked out here: its weeks have another shape,
 * and its arrows follow scrollEnabled.
 */
type EconomicCalendarDatePickerViewProps = Omit<StripTitleViewProps, 'areArrowsEnabled' | 'weeks'> & {
  /** The week on show, between the one before and the one after. */
  weeks: readonly (readonly DatePickerWeekDay[])[];
  scrollEnabled: boolean;
  onDayPress: (date: Date) => void;
};

/** The place of the week on show. */
const SHOWN = 1;

/** The days of a week, of which one is chosen. A swipe, the arrows and the arrow keys lead to the weeks beside it. */
export const EconomicCalendarDatePickerView = ({
  weeks,
  scrollEnabled,
  onDayPress,
  onWeekSwipe,
  ...title
}: EconomicCalendarDatePickerViewProps) => {
  const styles = useStyles();
  const days = weeks.flat();
  const shownDays = weeks[SHOWN]!;

  const showWeek = (index: number) => {
    // A key move within the week on show also comes here, with index 1, and must not turn the
    // page.
    if (index !== SHOWN) onWeekSwipe(index < SHOWN ? 'previous' : 'next');
  };

  // Gets the focused date and returns the date to go to, or undefined to stay. One column right is
  // a step of 1, one row up a step of -7.
  const { focused, focusedView, handleFocus, keyProps } = useGridKeys<string>((from, { columns, rows }) => {
    const step = columns + rows * DAYS_IN_WEEK;
    let index = days.findIndex(({ isoDate }) => isoDate === from) + step;
    // Repeats the whole step, so a move by rows keeps its weekday. From Friday at index 11, a step
    // of 1 passes 12 and 13 and stops at 14, the next Monday. Past either end there is no day,
    // which ends the loop.
    while (days[index]?.isDisabled) index += step;
    const week = Math.floor(index / DAYS_IN_WEEK);
    // Refuses before showWeek runs, so a key that leads nowhere, or into a week that may not be
    // shown yet, reports no swipe.
    if (!days[index] || (week !== SHOWN && !scrollEnabled)) return undefined;
    const { isoDate } = days[index]!;
    showWeek(week);
    return isoDate;
  });

  const enabledDays = shownDays.filter(({ isDisabled }) => !isDisabled);
  // The focused day comes first, then the chosen one, then the first open one. A week with no open
  // day has no stop. The cells compare by identity, which works because the stop is taken from the
  // same week objects.
  const tabStop =
    enabledDays.find(({ isoDate }) => isoDate === focused) ??
    enabledDays.find(({ isSelected }) => isSelected) ??
    enabledDays[0];

  return (
    <View testID={economicCalendarTestIds.datePicker.container} style={styles.strip}>
      <StripTitleView
        {...title}
        weeks={{ previous: weeks[0]!, next: weeks[2]! }}
        areArrowsEnabled={scrollEnabled}
        onWeekSwipe={onWeekSwipe}
      />
      <HorizontalPager
        pageIndex={SHOWN}
        onPageSelected={showWeek}
        isScrollEnabled={scrollEnabled}
        style={styles.pager}
      >
        {weeks.map((week) => (
          <View key={week[0]!.isoDate} {...keyProps} style={styles.week}>
            {week.map((weekDay) => (
              <EconomicCalendarDayCellView
                key={weekDay.isoDate}
                ref={weekDay.isoDate === focused ? focusedView : undefined}
                weekDay={weekDay}
                isTabStop={weekDay === tabStop}
                onPress={onDayPress}
                onFocus={handleFocus}
              />
            ))}
          </View>
        ))}
      </HorizontalPager>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  strip: { gap: spacing[8], paddingHorizontal: spacing[16], paddingBottom: spacing[8] },
  // A week that is swiped away goes to the edge of the screen. The focus is drawn around its days.
  pager: { marginHorizontal: -spacing[16], marginVertical: -spacing[4] },
  week: { flexDirection: 'row', paddingHorizontal: spacing[8], paddingVertical: spacing[4] },
}));
