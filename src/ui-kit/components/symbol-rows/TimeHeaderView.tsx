/*
 * Shows a label at one side and a pressable time at the other. The component holds no state: the
 * owner passes the time and `selected`, and learns of a press through `onPress`. `selected`
 * changes both the ring around the time and what is announced to screen readers.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';

type TimeHeaderViewProps = {
  label: string;
  value: string;
  /** Whether the time is being chosen. */
  selected?: boolean;
  onPress: () => void;
  /**
   * Falls back to `value`, so a screen reader then hears the time without the label beside it.
   * Pass one that names both where the time alone is unclear.
   */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** A time with its label. A press on the time opens what it is chosen with. */
export const TimeHeaderView = ({
  label,
  value,
  selected = false,
  onPress,
  accessibilityLabel = value,
  style,
  testID,
}: TimeHeaderViewProps) => {
  const styles = useStyles();
  // Inside the pressable, `focused` has to follow `ring`, because it overrides nothing but the
  // border colour. The ring is a view of its own around the box, so the box keeps its own border
  // while selected.
  return (
    <View testID={testID} style={[styles.row, style]}>
      <TextView
        preset="Label/SM"
        numberOfLines={1}
        allowFontScaling
        adjustsFontSizeToFit
        testID={`${testID}.label`}
        style={styles.label}
      >
        {label}
      </TextView>
      <Pressable
        testID={`${testID}.timeDisplay`}
        accessibilityRole="button"
        // Browsers know no selected buttons, but open ones.
        accessibilityState={{ selected, expanded: selected }}
        accessibilityLabel={accessibilityLabel}
        onPress={onPress}
        style={[styles.ring, selected && styles.focused]}
      >
        <View style={styles.box}>
          <TextView
            preset="Label/SM"
            align="center"
            numberOfLines={1}
            testID={`${testID}.timeDisplay.text`}
            style={styles.value}
          >
            {value}
          </TextView>
        </View>
      </Pressable>
    </View>
  );
};

/**
 * The box lies twice `stroke.sm` inside the outer edge of the ring, once for the ring's border and
 * once for its padding. The label may shrink, so a long one gives way to the time.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  row: { height: 57, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { flexShrink: 1, marginEnd: spacing[16], color: colors.text.primary },
  // The ring keeps its room, so that nothing moves when it appears.
  ring: {
    padding: stroke.sm,
    borderWidth: stroke.sm,
    borderColor: colors.surface.transparent,
    borderRadius: radius.sm + stroke.sm,
  },
  focused: { borderColor: colors.stroke.focused },
  box: {
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[8],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
    backgroundColor: colors.surface.primary,
  },
  value: { fontVariant: ['tabular-nums'] },
}));
