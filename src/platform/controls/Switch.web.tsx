/*
 * Draws a switch as a pressable track with a round thumb inside. It keeps no state: a press hands
 * the opposite of `value` to `onValueChange`, and the thumb moves only once the owner passes the
 * new value back.
 */
import { Pressable, StyleSheet, type SwitchProps, View, type ViewStyle } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';

const WIDTH = 50;
const HEIGHT = 30;
const INSET = 2;
/**
 * 30 - 2 * 2 = 26, so the thumb fills the height between the insets.
 */
const THUMB = HEIGHT - 2 * INSET;
/**
 * 50 - 26 - 2 * 2 = 20 is the room left beside the thumb. It becomes -20 in a right-to-left
 * layout, because a transform is not mirrored with the layout.
 */
const TRAVEL = (WIDTH - THUMB - 2 * INSET) * (isRTL ? -1 : 1);

/** The platform's switch. Browsers have none, so this one is drawn. */
export const Switch = ({
  value = false,
  onValueChange,
  disabled = false,
  trackColor,
  thumbColor,
  style,
  accessibilityState,
  // In browsers a switch is checked or not, and has no value beside that.
  accessibilityValue: _accessibilityValue,
  ...props
}: SwitchProps) => (
  <Pressable
    accessibilityRole="switch"
    {...props}
    accessibilityState={{ checked: value, disabled: !!disabled, ...accessibilityState }}
    disabled={disabled}
    onPress={() => onValueChange?.(!value)}
    style={[
      styles.track,
      { backgroundColor: (value ? trackColor?.true : trackColor?.false) ?? undefined },
      disabled && styles.disabled,
      style,
    ]}
  >
    <View
      style={[styles.thumb, { backgroundColor: thumbColor, transform: [{ translateX: value ? TRAVEL : 0 }] }]}
    />
  </Pressable>
);

/**
 * Track and thumb share one duration, so that the colour and the slide end together.
 */
const getTransition = (transitionProperty: string) =>
  ({ transitionProperty, transitionDuration: '200ms' }) as ViewStyle;

const styles = StyleSheet.create({
  track: {
    width: WIDTH,
    height: HEIGHT,
    padding: INSET,
    borderRadius: HEIGHT / 2,
    ...getTransition('background-color'),
  },
  thumb: {
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    boxShadow: '0 2px 4px #00000033',
    ...getTransition('transform'),
  },
  disabled: { opacity: 0.5 },
});
