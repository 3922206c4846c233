/*
 * Joins several labels into the one line of a chip: 'Demo' and 'USD' become "Demo | USD", and a
 * single label gets no line.
 */
import { StyleSheet } from 'react-native';
import { ChipView, type ChipViewProps } from '#/ui-kit/components/chips/ChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';

/**
 * The two label props are left out because this view fills `labelContent` itself. The labels serve
 * as React keys, so no two may be equal.
 */
type MultiPartLabelChipViewProps = Omit<ChipViewProps, 'label' | 'labelContent'> & {
  labels: readonly string[];
};

/** A chip that says several things, with a line between them. */
export const MultiPartLabelChipView = ({ labels, testID, ...chip }: MultiPartLabelChipViewProps) => (
  <ChipView
    {...chip}
    testID={testID}
    labelContent={
      <TextView testID={testID && `${testID}.label`} preset="Label/XS" numberOfLines={1} style={styles.label}>
        {labels.map((label, index) => (
          <TextView key={label} preset="Label/XS">
            {index > 0 && (
              <TextView preset="Body/SM" color="disabled">
                {' | '}
              </TextView>
            )}
            {label}
          </TextView>
        ))}
      </TextView>
    }
  />
);

/**
 * The text may shrink inside the chip, so that a long line is cut short.
 */
const styles = StyleSheet.create({ label: { flexShrink: 1, marginHorizontal: spacing[2] } });
