/*
 * Draws a row with a sign, a label and a box, and makes the whole of it one checkbox for touch and
 * for screen readers. It keeps no state: a press only calls `onPress`, and the tick changes when
 * the caller passes another `selected`.
 */
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type FilterSelectionRowViewProps = {
  /** Stands before the label. */
  sign: ReactNode;
  label: string;
  selected: boolean;
  onPress: () => void;
  /**
   * Also the stem of the box's own id, which adds `.checkbox`.
   */
  testID: string;
};

/**
 * Leaves 4 on each side of the check, which is 16 wide, with the border included.
 */
const BOX_SIZE = 24;

/** Something that the calendar shows if it is ticked. */
export const FilterSelectionRowView = memo(
  ({ sign, label, selected, onPress, testID }: FilterSelectionRowViewProps) => {
    const styles = useStyles();
    return (
      <Pressable
        testID={testID}
        accessibilityRole="checkbox"
        accessibilityState={{ checked: selected }}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        {sign}
        <TextView preset="Label/SM" numberOfLines={1} style={styles.label}>
          {label}
        </TextView>
        <View testID={`${testID}.checkbox`} style={[styles.box, selected && styles.ticked]}>
          {selected && <IconView icon="Check" size={16} tint={styles.checkColor} />}
        </View>
      </Pressable>
    );
  },
);

/**
 * `checkColor` is a plain colour for the icon's tint. The label takes all free width, which keeps
 * the boxes in line at the far edge. A ticked box hides its border by colour and keeps its width,
 * so the check is not shifted.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  checkColor: colors.icon.inverse.primary,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { backgroundColor: colors.surface.tonal.bold },
  label: { flex: 1 },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: BOX_SIZE,
    height: BOX_SIZE,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.control,
    borderRadius: radius.xs,
  },
  ticked: { borderColor: 'transparent', backgroundColor: colors.surface.inverse.primary },
}));
