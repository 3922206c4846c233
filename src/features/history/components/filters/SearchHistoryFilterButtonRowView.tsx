/*
 * Lays out the values of one filter as a titled grid of radio buttons, three to a line or two
 * where the screen is narrow for its text size. The selection belongs to the caller: `activeValue`
 * decides which button is checked, and a press only reports its value through `onSelect`. Nothing
 * changes on screen until the caller passes a new `activeValue`.
 */
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryFilterItem } from '../../logic/historyFilters';

/**
 * The numbers serve as React keys of the cells and, by their count, as the number of columns.
 * Dropping the first leaves two.
 */
const COLUMNS = [0, 1, 2];
/** In points of normal text. With less, the labels need the room of two columns. */
const LEAST_WIDTH = 340;

type SearchHistoryFilterButtonRowViewProps<Value extends string> = {
  title: string;
  rowKey: string;
  data: readonly HistoryFilterItem<Value>[];
  activeValue: Value;
  onSelect: (value: Value) => void;
  testIds: {
    readonly container: string;
    readonly title: string;
    readonly list: string;
    readonly button: string;
  };
  style?: StyleProp<ViewStyle>;
};

/** The values of one filter, of which one holds. */
export const SearchHistoryFilterButtonRowView = <Value extends string>({
  title,
  rowKey,
  data,
  activeValue,
  onSelect,
  testIds,
  style,
}: SearchHistoryFilterButtonRowViewProps<Value>) => {
  const styles = useStyles();
  // Dividing by the font scale turns the width into points of normal text. A window of 390 at
  // scale 1.2 counts as 325, which is under 340 and gives two columns; at scale 1 it stays 390 and
  // gives three.
  const isNarrow = useWindowDimensions().width / getFontScale() < LEAST_WIDTH;
  const columns = isNarrow ? COLUMNS.slice(1) : COLUMNS;
  // The value ends the test id, after the row key, so buttons of different rows stay apart even
  // when they share a value.
  const drawButton = ({ value, label }: HistoryFilterItem<Value>) => (
    <ButtonView
      testID={`${testIds.button}.${rowKey}.${value}`}
      accessibilityRole="radio"
      accessibilityState={{ checked: value === activeValue }}
      size="s"
      variant={value === activeValue ? 'neutral' : 'tonal'}
      text={label}
      onPress={() => onSelect(value)}
    />
  );
  return (
    <View testID={testIds.container} style={[styles.block, style]}>
      <TextView testID={testIds.title} preset="Subheading/XS">
        {title}
      </TextView>
      <View
        testID={testIds.list}
        accessibilityRole="radiogroup"
        accessibilityLabel={title}
        style={styles.grid}
      >
        {data
          .filter((_, index) => index % columns.length === 0)
          .map((first, line) => (
            <View key={first.value} style={styles.line}>
              {columns.map((column, place) => {
                const item = data[line * columns.length + place];
                return (
                  <View key={column} style={styles.cell}>
                    {item && drawButton(item)}
                  </View>
                );
              })}
            </View>
          ))}
      </View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  block: { gap: spacing[8], marginTop: spacing[16] },
  grid: { gap: spacing[8] },
  line: { flexDirection: 'row', gap: spacing[8] },
  cell: { flex: 1 },
}));
