/*
 * Wraps an icon in a pressable. The press, focus and accessibility props are picked out for the
 * pressable and the rest goes to the icon, so the label and the test id do not appear twice. While
 * it is pressed, PRESSED_ICON follows the container style and wins over it.
 */
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView, type IconViewProps, PRESSED_ICON } from '../icons/IconView';

export type IconButtonViewProps = IconViewProps &
  Pick<PressableProps, 'disabled' | 'tabIndex'> & { containerStyle?: StyleProp<ViewStyle> };

/** An icon to press. */
export const IconButtonView = ({
  onPress,
  disabled = false,
  tabIndex,
  testID,
  accessibilityLabel,
  accessibilityRole = 'button',
  containerStyle,
  hitSlop,
  ...icon
}: IconButtonViewProps) => (
  <Pressable
    onPress={onPress}
    disabled={disabled}
    tabIndex={tabIndex}
    testID={testID}
    accessibilityLabel={accessibilityLabel}
    accessibilityRole={accessibilityRole}
    accessibilityState={{ disabled: Boolean(disabled) }}
    hitSlop={hitSlop}
    style={({ pressed }) => [containerStyle, pressed && PRESSED_ICON]}
  >
    <IconView {...icon} />
  </Pressable>
);
