/*
 * Turns the data of one day into a pressable column of name, number and impact. The strip decides
 * which cell the Tab key enters and which one gets the ref, while the cell reports a press with
 * its Date and a focus with its date key. Texts are read from the locale store inside an observer.
 */
import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import { type HostInstance, View } from 'react-native';
import { getGridCellProps } from '#/platform/accessibility/gridKeys';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { formatDay } from '#/ui-kit/components/dates/calendarDates';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { TextColorName } from '#/ui-kit/components/text/textStyles';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { formatImpact } from '../../logic/calendarLabels';
import type { DatePickerWeekDay } from '../../view-models/EconomicCalendarDatePickerViewModel';
import { economicCalendarTestIds } from '../economicCalendarTestIds';
import { ImpactIndicatorView } from '../event-card/ImpactIndicatorView';
import { getDaySize, IMPACT_SLOT_HEIGHT, LARGEST_NAME_SCALE, LARGEST_SCALE } from './stripMeasures';

type EconomicCalendarDayCellViewProps = {
  /**
   * Given only to the cell whose date has the focus.
   */
  ref?: Ref<HostInstance>;
  weekDay: DatePickerWeekDay;
  /** Where the Tab key enters the strip. */
  isTabStop: boolean;
  onPress: (date: Date) => void;
  /**
   * Gets the key and not the Date, since the strip finds the focused day by comparing isoDate.
   */
  onFocus: (isoDate: string) => void;
};

/**
 * Today goes before closed: if today is a closed day, its number still has the primary colour.
 */
const getDayNumberColor = ({ isToday, isDisabled }: DatePickerWeekDay): TextColorName => {
  if (isToday) return 'primary';
  return isDisabled ? 'disabled' : 'default';
};

/** A day of the strip: its name, its number and how much its events may move the markets. */
export const EconomicCalendarDayCellView = observer(
  ({ ref, weekDay, isTabStop, onPress, onFocus }: EconomicCalendarDayCellViewProps) => {
    const styles = useStyles();
    const { t } = useStores().localeStore;
    const { date, dayName, dayNumber, impact, isDisabled, isoDate, isSelected, isToday } = weekDay;
    // Parts that do not apply are false or undefined and are filtered out before joining. Today
    // with events may read "Today, Wednesday 11 March 2026, Impact: High", while a plain day
    // without events is just its date.
    const label = [
      isToday && t('economicCalendar.dayHeader.today'),
      formatDay(isoDate),
      impact && formatImpact(impact, t),
    ];
    // A closed day gives up the button role and passes no chosen state to the grid props, so it is
    // not presented as a choice. The grid props are spread before the handlers, role and label, so
    // those written out below them win.
    return (
      <Pressable
        ref={ref}
        testID={`${economicCalendarTestIds.datePicker.dayCell}.${isoDate}`}
        disabled={isDisabled}
        {...getGridCellProps(isTabStop, isDisabled ? undefined : isSelected)}
        onPress={() => onPress(date)}
        onFocus={() => onFocus(isoDate)}
        accessibilityRole={isDisabled ? undefined : 'button'}
        accessibilityLabel={label.filter(Boolean).join(', ')}
        accessibilityState={{ disabled: isDisabled, selected: isSelected }}
        style={styles.column}
      >
        <TextView
          preset="Body/XS"
          color="secondary"
          numberOfLines={1}
          maxFontSizeMultiplier={LARGEST_NAME_SCALE}
        >
          {dayName}
        </TextView>
        <View style={[styles.day, isSelected && styles.selected]}>
          <TextView
            preset="Label/SM"
            weight="semiBold"
            color={getDayNumberColor(weekDay)}
            maxFontSizeMultiplier={LARGEST_SCALE}
          >
            {dayNumber}
          </TextView>
        </View>
        <View style={styles.impact}>{impact && <ImpactIndicatorView level={impact} />}</View>
      </Pressable>
    );
  },
);

/**
 * The box follows the text size within limits: 24 at a scale of 1 or less, and 24 × 1.6 = 38.4
 * from 1.6 on. The number is capped at the same scale, so it does not outgrow its box. The box has
 * a fixed size with its border inside, so choosing a day moves nothing. The impact slot keeps its
 * height when empty, so days with and without events line up.
 */
const useStyles = makeStyles(({ fontScale, theme: { colors, radius, spacing, stroke } }) => {
  const size = getDaySize(fontScale);
  return {
    column: { flex: 1, alignItems: 'center', gap: spacing[4], borderRadius: radius.sm },
    day: { width: size, height: size, alignItems: 'center', justifyContent: 'center' },
    selected: { borderWidth: stroke.xs, borderColor: colors.stroke.focused, borderRadius: radius.sm },
    impact: { height: IMPACT_SLOT_HEIGHT },
  };
});
