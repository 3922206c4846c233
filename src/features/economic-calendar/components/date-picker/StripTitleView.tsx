/*
 * Draws the row above the days: the month fills the free width, followed by the today button while
 * it is visible and the two arrows. Both arrows come from one render function and report only a
 * direction, so moving the weeks is left to the owner.
 */
import { View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { formatDay } from '#/ui-kit/components/dates/calendarDates';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type {
  DatePickerTodayButton,
  DatePickerWeekDay,
  WeekDirection,
} from '../../view-models/EconomicCalendarDatePickerViewModel';
import { economicCalendarTestIds } from '../economicCalendarTestIds';

export type StripTitleViewProps = {
  monthLabel: string;
  todayButton: DatePickerTodayButton;
  /**
   * Serves to name the arrows. Neither week may be empty, because the name is made from its first
   * and last day.
   */
  weeks: Record<WeekDirection, readonly DatePickerWeekDay[]>;
  areArrowsEnabled: boolean;
  onWeekSwipe: (direction: WeekDirection) => void;
};

const testIds = economicCalendarTestIds.datePicker;

/**
 * Widens the area that takes a press without moving the layout: 16 with 10 on each side reaches
 * 36.
 */
const REACH = 10;

/** The days of the week from the first to the last. */
const describeWeek = (week: readonly DatePickerWeekDay[]): string =>
  [week.at(0), week.at(-1)].map((day) => formatDay(day!.isoDate)).join(' – ');

/** The month above the strip, with ways to the weeks beside it and back to today. */
export const StripTitleView = ({
  monthLabel,
  todayButton,
  weeks,
  areArrowsEnabled,
  onWeekSwipe,
}: StripTitleViewProps) => {
  const styles = useStyles();
  // The direction picks the test id, the icon and the name together. For 'previous' the icon is
  // ArrowLeft, but where isRTL is true the comparison turns round and gives ArrowRight, so the
  // arrow points to the side where that week lies.
  const renderArrow = (leadsTo: WeekDirection) => (
    <IconButtonView
      testID={testIds[`${leadsTo}Week`]}
      icon={(leadsTo === 'previous') !== isRTL ? 'ArrowLeft' : 'ArrowRight'}
      size={16}
      tint={styles.arrowColor}
      disabled={!areArrowsEnabled}
      hitSlop={REACH}
      accessibilityLabel={describeWeek(weeks[leadsTo])}
      onPress={() => onWeekSwipe(leadsTo)}
    />
  );
  return (
    <View style={styles.row}>
      <TextView testID={testIds.monthLabel} preset="Label/SM" numberOfLines={1} style={styles.month}>
        {monthLabel}
      </TextView>
      {todayButton.isVisible && (
        <ButtonView
          testID={testIds.todayButton}
          size="xs"
          variant="tonal"
          text={todayButton.label}
          hitSlop={REACH}
          onPress={todayButton.onPress}
        />
      )}
      {renderArrow('previous')}
      {renderArrow('next')}
    </View>
  );
};

/**
 * The arrow colour is a bare value for tint, not a style. The least height matches the title of
 * the skeleton, so the two should change together.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  arrowColor: colors.icon.secondary,
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16], minHeight: 24 },
  month: { flex: 1 },
}));
