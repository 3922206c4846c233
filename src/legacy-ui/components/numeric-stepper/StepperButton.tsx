/*
 * Draws a square button with a minus or a plus, as the variant says. Pressable tells both the
 * style and the icon whether it is pressed, so background and icon swap colours at the same
 * moment. What a press does is up to the caller.
 */
import type { PressableProps } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { MinusIconRoundedSVG, PlusIconRoundedSVG } from '../icons/legacyIcons';

/**
 * Children and style are left out because the button sets both itself.
 */
type StepperButtonProps = Omit<PressableProps, 'children' | 'style'> & {
  variant: 'decrement' | 'increment';
};

/**
 * The stroke width follows from this: 36 / 14 is about 2.57 units, which come out 1.5 points thick
 * at this size.
 */
const ICON_SIZE = 14;
// 1.5 points: icons are drawn on a square of 24 units.
const ICON_STROKE_WIDTH = (1.5 * 24) / ICON_SIZE;
// Up to the edge of the stepper's box.
const TOUCH_MARGIN = 8;

/**
 * The flag may be null or undefined, so it is made a plain boolean for accessibility. It is set
 * again after the spread, together with the style, so neither can be replaced there.
 */
export const StepperButton = ({ variant, disabled, ...props }: StepperButtonProps) => {
  const { styles } = useTheme(stylesCreator);
  const Icon = variant === 'decrement' ? MinusIconRoundedSVG : PlusIconRoundedSVG;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled: !!disabled }}
      hitSlop={TOUCH_MARGIN}
      {...props}
      disabled={disabled}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {({ pressed }) => (
        <Icon
          width={ICON_SIZE}
          height={ICON_SIZE}
          stroke={pressed ? styles.pressedIconColor : styles.iconColor}
          strokeWidth={ICON_STROKE_WIDTH}
        />
      )}
    </Pressable>
  );
};

/**
 * Later styles win, so the pressed background covers the normal one. With the touch margin of 8 on
 * each side, the 40 points react as 56.
 */
const stylesCreator = ({ colors: { product }, radius }: LegacyTheme) =>
  ({
    iconColor: product.icon.tertiary,
    pressedIconColor: product.icon.inverse.primary,
    button: {
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 40,
      height: 40,
      borderRadius: radius.sm,
      backgroundColor: product.surface.primary,
    },
    pressed: { backgroundColor: product.surface.inverse.primary },
    disabled: { opacity: 0.5 },
  }) as const;
