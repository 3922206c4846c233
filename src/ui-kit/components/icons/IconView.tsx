/*
 * Looks up a drawing by its name, gives it a square size and a colour, and wraps it in a box. The
 * colour comes from the tint, or else from the theme, and `getIconColorProps` decides which props
 * of the drawing carry it. With `onPress` the box is a pressable button; without it, a plain view
 * that screen readers meet only if it has a label.
 */
import { type PressableProps, type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { getIconColorProps } from './getIconColorProps';
import type { IconDrawingProps } from './IconDrawing';
import { ICONS, type IconName } from './iconList';

/**
 * Width and height are left out because `size` sets both, which keeps the drawing square.
 */
export type IconViewProps = Omit<IconDrawingProps, 'width' | 'height'> &
  Pick<PressableProps, 'onPress' | 'hitSlop' | 'accessibilityLabel' | 'accessibilityRole'> & {
    icon: IconName;
    tint?: string;
    size?: number;
    style?: StyleProp<ViewStyle>;
    testID?: string;
  };

/** How an icon answers to a press. */
export const PRESSED_ICON = { opacity: 0.2 };

/** The arrow that leads back. */
export const ArrowIcon: IconName = isRTL ? 'ArrowRight' : 'ArrowLeft';

export const IconView = ({
  icon,
  tint,
  size = 24,
  style,
  testID,
  onPress,
  hitSlop,
  accessibilityLabel,
  accessibilityRole,
  ...props
}: IconViewProps) => {
  const { colors } = useUIKitTheme();
  const Drawing = ICONS[icon];
  // The order of the spreads is the rule: colour props come last and replace the caller's. They
  // replace just the keys that the icon's case returns, so for `Close`, with { stroke: tint }, a
  // caller's `fill` still passes through, though a line drawing looks at the stroke first.
  const drawing = (
    <Drawing
      {...props}
      width={size}
      height={size}
      {...getIconColorProps(icon, tint ?? colors.icon.primary)}
    />
  );
  // The caller's style comes second and may resize the box, but the drawing inside keeps `size`.
  const box = [{ width: size, height: size }, style];
  if (onPress) {
    return (
      <Pressable
        testID={testID}
        onPress={onPress}
        hitSlop={hitSlop}
        accessibilityLabel={accessibilityLabel}
        accessibilityRole={accessibilityRole ?? 'button'}
        style={({ pressed }) => [box, pressed && PRESSED_ICON]}
      >
        {drawing}
      </Pressable>
    );
  }
  // `hitSlop` has no use here and is dropped. Without a label, or with an empty one, the icon
  // counts as decoration and is hidden from screen readers; with one it is announced as an image,
  // unless the caller names another role.
  return (
    <View
      testID={testID}
      aria-hidden={!accessibilityLabel}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={accessibilityRole ?? (accessibilityLabel ? 'image' : undefined)}
      style={box}
    >
      {drawing}
    </View>
  );
};
