/*
 * Draws a label and a checkbox as one control, for the finger as well as for a screen reader. It
 * keeps no state: a press calls `onToggle`, and the tick changes when the parent passes another
 * `checked`.
 */
import { View } from 'react-native';
import { onlyDrawn } from '#/platform/accessibility/onlyDrawn';
import { Pressable } from '#/platform/controls/Pressable';
import { CheckboxView } from '#/ui-kit/components/checkboxes/CheckboxView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type PreferenceRowViewProps = { label: string; checked: boolean; onToggle: () => void; testID: string };

/** Something that the user may want. The whole row ticks it. */
export const PreferenceRowView = ({ label, checked, onToggle, testID }: PreferenceRowViewProps) => {
  const styles = useStyles();
  // Role, label and state sit on the row, which is what a screen reader should find. The box
  // inside is there for the eye, and its test id is the row's with `.checkbox` added.
  return (
    <Pressable
      testID={testID}
      onPress={onToggle}
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <TextView preset="Label/SM" style={styles.label}>
        {label}
      </TextView>
      <View {...onlyDrawn} style={styles.checkbox}>
        <CheckboxView testID={`${testID}.checkbox`} checked={checked} />
      </View>
    </Pressable>
  );
};

/**
 * `pointerEvents: 'none'` lets a press on the box through to the row instead of ending in the box.
 * The height is a minimum, so a label of several lines makes the row grow.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    minHeight: spacing[48],
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { backgroundColor: colors.surface.tonal.bold },
  label: { flex: 1 },
  checkbox: { pointerEvents: 'none' },
}));
