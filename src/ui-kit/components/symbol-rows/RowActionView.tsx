/*
 * Draws an icon in a small round button that can be touched beyond its edge and changes its look
 * while pressed.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView, PRESSED_ICON } from '../icons/IconView';
import type { IconName } from '../icons/iconList';

const ICON_SIZE = 16;
/**
 * Added on every side: the button of 24 can be touched across 24 + 2 × 8 = 40.
 */
const TOUCH_MARGIN = 8;

/**
 * `label` is the name that screen readers get for the button, as it holds no text of its own.
 */
type RowActionViewProps = { icon: IconName; label?: string; onPress?: () => void; testID?: string };

/** The round button at the end of a row. */
export const RowActionView = ({ icon, label, onPress, testID }: RowActionViewProps) => {
  const styles = useStyles();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={TOUCH_MARGIN}
      // Even without a handler a press here is none on the row.
      onPress={() => onPress?.()}
      style={({ pressed }) => [styles.button, pressed && PRESSED_ICON]}
    >
      <IconView icon={icon} size={ICON_SIZE} />
    </Pressable>
  );
};

/**
 * The icon of 16 is centred in the 24, with 4 left around it.
 */
const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  button: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.default,
  },
}));
