/*
 * Draws a blue button with a label in the inverse colour, which turns to a bolder blue while it is
 * pressed.
 */
import { Pressable } from '#/platform/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type BaseButtonProps = { text: string; onPress: () => void; buttonSize: 'Large' };

export const BaseButton = ({ text, onPress, buttonSize }: BaseButtonProps) => {
  const styles = useStyles();
  // The size is itself the key of the style, so a further size needs an entry of the same name
  // below.
  const style = styles[buttonSize];
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      <TextView preset="Label/MD" color="inverse">
        {text}
      </TextView>
    </Pressable>
  );
};

/**
 * `pressed` is laid over the size, so its background wins as long as the finger is down.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  Large: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[24],
    paddingVertical: spacing[16],
    borderRadius: radius.xs,
    backgroundColor: colors.surface.accent.blue.default,
  },
  pressed: { backgroundColor: colors.surface.accent.blue.bold },
}));
