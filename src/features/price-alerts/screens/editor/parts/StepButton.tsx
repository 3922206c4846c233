/*
 * Draws a round icon button whose look follows its pressed and disabled states. It counts no steps
 * and runs no timer: press, long press and press-out go straight to the parent, which has to start
 * the repetition on one and end it on another.
 */
import type { PressableProps } from 'react-native';
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { Pressable } from '#/platform/controls/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * The caller can pass just these press props. Role, style and hit area are set after the spread
 * and stay fixed.
 */
type StepButtonProps = Pick<
  PressableProps,
  'accessibilityLabel' | 'onLongPress' | 'onPress' | 'onPressOut' | 'testID'
> & { Icon: LegacyIcon; disabled: boolean };

const ICON_SIZE = 16;
const SLOP = 10;

/** One step with a press, and many while it is held. */
export const StepButton = ({ Icon, disabled, ...props }: StepButtonProps) => {
  const styles = useStyles();
  return (
    <Pressable
      {...props}
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={SLOP}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {({ pressed }) => (
        <Icon
          width={ICON_SIZE}
          height={ICON_SIZE}
          stroke={pressed ? styles.pressedIconColor : styles.iconColor}
        />
      )}
    </Pressable>
  );
};

/**
 * A press swaps the background and the icon colour together, so that the icon stands out against
 * both backgrounds.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  iconColor: colors.text.secondary,
  pressedIconColor: colors.icon.inverse.primary,
  button: {
    width: spacing[32],
    height: spacing[32],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { backgroundColor: colors.surface.inverse.primary },
  disabled: { opacity: 0.5 },
}));
