import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Derived, resolveDerived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { TextColorName, TextPreset } from '#/ui-kit/components/text/textStyles';
import { spacing } from '#/ui-kit/tokens/layout';

type DetailRowViewProps = {
  /** A text, or what stands in its place. */
  label: Derived<string | ReactElement>;
  /** Given as a function, a figure that ticks draws this row and nothing else. */
  value: Derived<string>;
  preset?: TextPreset;
  color?: TextColorName;
  /** Where it differs from that of the label. */
  valueColor?: Derived<TextColorName | undefined>;
  testID?: string;
};

/** What something of a trade is called, and what it is. */
export const DetailRowView = observer(
  ({ label, value, preset = 'Body/SM', color, valueColor, testID }: DetailRowViewProps) => {
    const name = resolveDerived(label);
    return (
      <View testID={testID} style={styles.row}>
        {typeof name === 'string' ? (
          <TextView preset={preset} color={color} style={styles.label}>
            {name}
          </TextView>
        ) : (
          name
        )}
        <TextView
          testID={testID && `${testID}.value`}
          preset={preset}
          color={resolveDerived(valueColor) ?? color}
          style={styles.value}
        >
          {resolveDerived(value)}
        </TextView>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // With large text both may need a line of their own.
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing[8],
  },
  label: { flexShrink: 1 },
  // Its sign and unit keep their ends in every layout, and a figure that ticks stands still.
  value: { marginStart: 'auto', fontVariant: ['tabular-nums'], writingDirection: 'ltr' },
});
