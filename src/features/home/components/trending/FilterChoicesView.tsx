/*
 * Lays out the values of a filter in rows of buttons and marks those that are selected. It keeps
 * no state: the caller passes the selection and hears of each press, so the same view serves
 * filters with one choice and with several.
 */
import { StyleSheet, View } from 'react-native';
import { BaseButton, type BaseButtonProps } from '#/legacy-ui/components/buttons/BaseButton';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeTrendingTestIds } from './homeTrendingTestIds';

/**
 * A value is the key of its button and the end of its test id, and the first value of a row is the
 * key of that row, so the values have to be distinct.
 */
type FilterChoicesViewProps<Value> = {
  /** Those of one row share its width. */
  rows: readonly (readonly Value[])[];
  getLabel: (value: Value) => string;
  selected: readonly Value[];
  onPress: (value: Value) => void;
  size?: BaseButtonProps['buttonSize'];
};

/** The values of one filter as buttons. */
export const FilterChoicesView = <Value extends string>({
  rows,
  getLabel,
  selected,
  onPress,
  size = 'Large',
}: FilterChoicesViewProps<Value>) => (
  <View style={styles.rows}>
    {rows.map((row) => (
      <View key={row[0]} style={styles.row}>
        {row.map((value) => (
          <BaseButton
            key={value}
            testID={`${homeTrendingTestIds.modal}.${value}`}
            buttonType="Selected"
            buttonSize={size}
            isSelected={selected.includes(value)}
            text={getLabel(value)}
            textNumberOfLines={3}
            textStyles={styles.label}
            onPress={() => onPress(value)}
            buttonStyles={styles.button}
          />
        ))}
      </View>
    ))}
  </View>
);

/**
 * With `flex: 1` a lone button fills its row, while two take half each, less the gap.
 */
const styles = StyleSheet.create({
  rows: { gap: spacing[12] },
  row: { flexDirection: 'row', gap: spacing[12] },
  button: { flex: 1 },
  label: { textAlign: 'center' },
});
