/*
 * Draws a bordered button that names the current sort field and direction between two icons. It
 * keeps no sorting state: the labels and the icon come from the caller, and a press is only
 * reported.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { wholeWords } from '#/platform/text/wholeWords';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { CONTROL_HEIGHT } from './headerMeasures';

type SortingButtonViewProps = {
  fieldLabel: string;
  /**
   * Lowercased in the visible text but left as it is for screen readers: "Date" with "Newest"
   * shows "Date: newest" and is announced as "Date: Newest".
   */
  directionLabel: string;
  icon: IconName;
  onPress: () => void;
  /**
   * Comes last in the style list, so it also overrides the pressed background.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * The floor for shrinking the text when a long label doesn't fit into its two lines.
 */
const SMALLEST_LABEL = 8;
/**
 * Extends the touch area by 6 above and below, 12 in all, without making the button taller. The
 * sides are left out, so it doesn't reach towards its neighbour in the row.
 */
const REACH = { top: 6, bottom: 6 };

/** Tells how the list is sorted, and opens the choice. */
export const SortingButtonView = ({
  fieldLabel,
  directionLabel,
  icon,
  onPress,
  style,
  testID,
}: SortingButtonViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={`${fieldLabel}: ${directionLabel}`}
      hitSlop={REACH}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, style]}
    >
      <IconView icon={icon} size={16} />
      <TextView
        preset="Label/XS"
        numberOfLines={2}
        adjustsFontSizeToFit
        minFontSize={SMALLEST_LABEL}
        style={styles.label}
      >
        {`${fieldLabel}: ${directionLabel.toLowerCase()}`}
      </TextView>
      <IconView icon="ChevronDown" size={16} />
    </Pressable>
  );
};

/**
 * Both the button and its label may shrink, so a long text gives way to the view switch beside it
 * instead of pushing that out of the row.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  button: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    minHeight: CONTROL_HEIGHT,
    paddingHorizontal: spacing[8],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
  },
  pressed: { backgroundColor: colors.surface.tonal.default },
  label: { flexShrink: 1, ...wholeWords },
}));
