/*
 * Lays out a label with an optional tooltip and its value in one row, as used for the facts in the
 * order's details.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { LabelTooltipView } from '#/ui-kit/components/inputs/LabelTooltipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type DetailRowProps = {
  testID: string;
  label: string;
  /**
   * A string is wrapped in a `TextView`, since React Native shows text only inside a text
   * component. Other nodes are shown as they are, and undefined leaves the side empty.
   */
  right: ReactNode;
  /** Explains the label. */
  onTooltipPress?: () => void;
};

/** One fact about the order. */
export const DetailRow = ({ testID, label, right, onTooltipPress }: DetailRowProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.row}>
      <LabelTooltipView
        testID={testID}
        label={label}
        labelTextPreset="Body/SM"
        labelColor="secondary"
        iconTintColor={styles.iconTint}
        iconSize={14}
        onInfoPress={onTooltipPress}
        style={styles.label}
      />
      {typeof right === 'string' ? <TextView preset="Body/SM">{right}</TextView> : right}
    </View>
  );
};

/**
 * `iconTint` is a plain colour, not a style. The label grows and so pushes the value to the far
 * edge, and `flex-end` keeps it there after it has wrapped.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  iconTint: colors.icon.secondary,
  // The value goes below its label before it squeezes it.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'flex-end',
    columnGap: spacing[16],
    minHeight: 52,
    paddingVertical: spacing[8],
    borderBottomWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
  },
  label: { flexGrow: 1 },
}));
