/*
 * Draws one day of a month as a cell with a pressable frame, and behind it a band that joins the
 * days of a period. The marking is turned into a band, a selected state and a text colour; `state`
 * can disable the day as well. Presses hand the whole date to the owner, while focus hands over
 * just its text. The component is memoised, so it is spared a new drawing as long as its props,
 * callbacks and objects included, stay the same ones.
 */
import { memo, type Ref, useMemo } from 'react';
import { type HostInstance, View } from 'react-native';
import { getGridCellProps } from '#/platform/accessibility/gridKeys';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import type { TextColorName } from '../text/textStyles';
import { type CalendarDay, type DateText, formatDay, getToday } from './calendarDates';

/** How a day stands out. */
export type DayMarking = {
  selected?: boolean;
  /** A period begins or ends here. */
  startingDay?: boolean;
  endingDay?: boolean;
  /** Set on its own, the day lies inside a period. */
  color?: string;
  selectedColor?: string;
  disabled?: boolean;
};

type CalendarDayComponentProps = {
  ref?: Ref<HostInstance>;
  testID?: string;
  date: CalendarDay;
  marking?: DayMarking;
  state?: 'disabled';
  /** Where the Tab key enters the month. */
  isTabStop: boolean;
  onPress: (date: CalendarDay) => void;
  onLongPress?: (date: CalendarDay) => void;
  onFocus: (date: DateText) => void;
};

type Band = 'fromCentre' | 'toCentre' | 'across';

/**
 * A start alone gives 'fromCentre', an end alone 'toCentre'. A day that is both is a period of one
 * day and gets no band, having no neighbour to join. Otherwise a colour without `selected` means a
 * day inside the period, with a band from edge to edge. The colour's presence is what counts here;
 * the band is painted from the theme.
 */
const getBand = ({ startingDay, endingDay, selected, color }: DayMarking): Band | undefined => {
  if (startingDay || endingDay) {
    if (startingDay && endingDay) return undefined;
    return startingDay ? 'fromCentre' : 'toCentre';
  }
  return color && !selected ? 'across' : undefined;
};

/**
 * The order sets the priority: selected comes before today, and today before disabled, so today
 * keeps 'primary' even when it cannot be picked.
 */
const getTextColor = (isSelected: boolean, isToday: boolean, isDisabled: boolean): TextColorName => {
  if (isSelected) return 'default';
  if (isToday) return 'primary';
  return isDisabled ? 'disabled' : 'default';
};

/**
 * Shared by the days without a marking, so it must not be changed.
 */
const NO_MARKING: DayMarking = {};

export const CalendarDayComponent = memo(
  ({
    ref,
    testID,
    date,
    marking = NO_MARKING,
    state,
    isTabStop,
    onPress,
    onLongPress,
    onFocus,
  }: CalendarDayComponentProps) => {
    const styles = useStyles();
    const isToday = useMemo(() => date.dateString === getToday(), [date.dateString]);
    // The ends of a period count as selected even when `selected` is not set, so they get the
    // frame's border and are announced as selected.
    const isSelected = Boolean(marking.selected || marking.startingDay || marking.endingDay);
    const isDisabled = Boolean(marking.disabled) || state === 'disabled';
    const band = getBand(marking);
    return (
      <View style={styles.cell}>
        {band && <View style={[styles.band, styles[band]]} />}
        <Pressable
          ref={ref}
          testID={testID}
          disabled={isDisabled}
          // A day that cannot be picked is no button, and so cannot be a pressed one.
          {...getGridCellProps(isTabStop, isDisabled ? undefined : isSelected)}
          onPress={() => onPress(date)}
          onLongPress={onLongPress && (() => onLongPress(date))}
          onFocus={() => onFocus(date.dateString)}
          accessibilityRole={isDisabled ? undefined : 'button'}
          accessibilityLabel={formatDay(date.dateString)}
          accessibilityState={{ disabled: isDisabled, selected: isSelected }}
          style={[styles.frame, isSelected && styles.selected]}
        >
          <TextView
            preset="Label/SM"
            weight="semiBold"
            maxFontSizeMultiplier={LARGEST_SCALE}
            color={getTextColor(isSelected, isToday, isDisabled)}
          >
            {date.day}
          </TextView>
        </Pressable>
      </View>
    );
  },
);

/**
 * Limits the frame and sets the band's height, so that the band is as high as the largest frame.
 */
const FRAME_SIZE = 44;

/** Two larger digits would not fit the frame. */
const LARGEST_SCALE = 2;

/**
 * The band starts at half the cell's height and is pulled up by 22, half of its 44, which centres
 * it. It reaches the cell's edge, beyond the frame, so that bands of adjoining cells meet. `start`
 * and `end` follow the reading direction, so a period also runs the right way in right-to-left
 * layouts.
 */
const useStyles = makeStyles(({ theme: { colors, radius, stroke } }) => ({
  cell: { flex: 1, aspectRatio: 1, alignItems: 'center', justifyContent: 'center' },
  frame: {
    width: '100%',
    height: '100%',
    maxWidth: FRAME_SIZE,
    maxHeight: FRAME_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
  },
  selected: {
    borderWidth: stroke.sm,
    borderColor: colors.stroke.focused,
    backgroundColor: colors.surface.primary,
  },
  band: {
    position: 'absolute',
    top: '50%',
    height: FRAME_SIZE,
    marginTop: -FRAME_SIZE / 2,
    backgroundColor: colors.surface.tonal.default,
  },
  fromCentre: { start: '50%', end: 0 },
  toCentre: { start: 0, end: '50%' },
  across: { start: 0, end: 0 },
}));
