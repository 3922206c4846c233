/*
 * Draws a label, an id and a copy icon as one button. It copies nothing itself: the press goes to
 * onPress, which HistoryDetailView ties to the model's onCopyPress.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * testID as it stands marks the label, while the row, the value and the icon add a suffix to it.
 */
type HistoryDetailIdItemViewProps = { testID: string; label: string; value: string; onPress: () => void };

/** A number that a press copies. */
export const HistoryDetailIdItemView = ({ testID, label, value, onPress }: HistoryDetailIdItemViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={`${testID}.id.row`}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <TextView testID={testID} preset="Body/SM" color="secondary" style={styles.label}>
        {label}
      </TextView>
      <TextView testID={`${testID}.id`} preset="Body/SM" style={styles.value}>
        {value}
      </TextView>
      <IconView testID={`${testID}.copy`} icon="Copy" size={16} tint={styles.iconColor} />
    </Pressable>
  );
};

/**
 * iconColor is a colour and not a style; it is passed as the icon's tint. label takes the free
 * width and so pushes the rest to the end, and value may shrink, so a long id wraps before it
 * pushes the icon out.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  iconColor: colors.icon.secondary,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[16],
    borderRadius: radius.xs,
    backgroundColor: colors.surface.secondary,
  },
  pressed: { opacity: 0.5 },
  label: { flex: 1 },
  value: { flexShrink: 1 },
}));
