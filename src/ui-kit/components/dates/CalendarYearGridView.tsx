/*
 * Shows years in a scrolling grid of four columns, opened at the row it is given. A press reports
 * the year to the owner, who holds the selection. Arrow keys are handled through `useGridKeys`,
 * which tracks the focused year; this component tells it which year lies a step away. One year at
 * a time is the stop for the Tab key.
 */
import { memo, type Ref } from 'react';
import { FlatList, type HostInstance, View } from 'react-native';
import { getGridCellProps } from '#/platform/accessibility/gridKeys';
import { Pressable } from '#/platform/controls/Pressable';
import { LowListArea } from '#/platform/scrolling/LowListArea';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import { useGridKeys } from './useGridKeys';
import { getRowHeight } from './wheel';

type CalendarYearGridViewProps = {
  testID?: string;
  years: readonly number[];
  /** The row to open at. */
  selectedRow: number;
  selectedYear: number;
  onYearPress: (year: number) => void;
};

/**
 * Goes together with the width of 25% in the styles: another number of columns needs another
 * width.
 */
const COLUMNS = 4;
const VISIBLE_ROWS = 5;

/** Years to choose from. */
export const CalendarYearGridView = ({
  testID,
  years,
  selectedRow,
  selectedYear,
  onYearPress,
}: CalendarYearGridViewProps) => {
  const styles = useStyles();
  // The list's height, the computed row offsets and the year's style share this height. If they
  // differed, the list would open at the wrong place.
  const rowHeight = getRowHeight();
  // Turns a step into an index in the flat list: one row down from index 5 is 5 + 0 + 1 * 4 = 9.
  // Until a year has been focused, steps count from the selected one. A step beyond either end
  // gives undefined.
  const { focused, focusedView, handleFocus, keyProps } = useGridKeys<number>(
    (from = selectedYear, { columns, rows }) => years[years.indexOf(from) + columns + rows * COLUMNS],
  );
  // The focused year comes first, then the selected one, then the first in the list. Checking that
  // a year is in `years` matters, as otherwise no cell might be reachable with the Tab key.
  const tabStop = [focused, selectedYear].find((year) => year && years.includes(year)) ?? years[0];

  // With several columns, FlatList counts rows in `getItemLayout` and `initialScrollIndex`, so row
  // 3 begins at 3 * `rowHeight`. `extraData` names the values outside `data` on which the cells
  // depend, so that they are drawn again when the selection or focus moves.
  return (
    <LowListArea>
      <FlatList
        {...keyProps}
        testID={testID && `${testID}.yearGrid`}
        data={years}
        numColumns={COLUMNS}
        keyExtractor={String}
        getItemLayout={(_years, row) => ({ length: rowHeight, offset: row * rowHeight, index: row })}
        initialScrollIndex={selectedRow}
        // In a sheet that scrolls itself, Android would never scroll the years.
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        style={{ height: VISIBLE_ROWS * rowHeight }}
        contentContainerStyle={styles.content}
        extraData={[selectedYear, focused]}
        renderItem={({ item: year }) => (
          <YearView
            ref={year === focused ? focusedView : undefined}
            testID={testID && `${testID}.year_${year}`}
            year={year}
            isSelected={year === selectedYear}
            isTabStop={year === tabStop}
            onPress={onYearPress}
            onFocus={handleFocus}
          />
        )}
      />
    </LowListArea>
  );
};

type YearViewProps = {
  ref?: Ref<HostInstance>;
  testID?: string;
  year: number;
  isSelected: boolean;
  isTabStop: boolean;
  onPress: (year: number) => void;
  onFocus: (year: number) => void;
};

/**
 * Memoised so that a moving focus redraws the years whose props change and not the whole grid.
 * That is why it takes callbacks that expect the year, instead of a new closure for each cell.
 */
const YearView = memo(({ ref, testID, year, isSelected, isTabStop, onPress, onFocus }: YearViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      ref={ref}
      testID={testID}
      {...getGridCellProps(isTabStop, isSelected)}
      onPress={() => onPress(year)}
      onFocus={() => onFocus(year)}
      accessibilityRole="button"
      accessibilityState={{ selected: isSelected }}
      style={styles.year}
    >
      <View style={[styles.pill, isSelected && styles.selected]}>
        <TextView preset="Body/LG" color={isSelected ? 'inverse' : 'default'} align="center">
          {year}
        </TextView>
      </View>
    </Pressable>
  );
});

/**
 * The pressable cell fills a quarter of the row, while the smaller pill inside it carries the
 * selected background.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  content: { paddingVertical: spacing[8] },
  year: { width: '25%', height: getRowHeight(), alignItems: 'center', justifyContent: 'center' },
  pill: {
    minWidth: 64,
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[8],
    borderRadius: radius.pill,
  },
  selected: { backgroundColor: colors.icon.selected },
}));
