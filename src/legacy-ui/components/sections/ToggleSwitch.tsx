/*
 * Draws a switch that keeps no state of its own. A press calls the owner's callback, and the thumb
 * and the track's colour start to move once the owner passes the changed `isOn` back. The distance
 * that the thumb moves is worked out from the track's size, so a custom style needs no separate
 * setting for it.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';

type ToggleSwitchProps = {
  isOn: boolean;
  /** The owner changes `isOn` in it. */
  onToggle: () => void;
  /** Of the track. A width and a height that are numbers also say how far the thumb moves. */
  style?: StyleProp<ViewStyle>;
  thumbStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Of the thumb's movement, in milliseconds. The colour takes half of it. */
  duration?: number;
  onColor?: string;
  accessibilityLabel?: string;
  testID?: string;
};

const SLOP = { top: 15, bottom: 15, left: 20, right: 20 };

/**
 * Flattens nested or listed styles first, so the last entry that sets the side wins. A missing
 * length or one such as '50%' is no number, and the fallback is taken.
 */
const getLength = (style: StyleProp<ViewStyle>, side: 'width' | 'height', fallback: number): number => {
  const length = StyleSheet.flatten(style)?.[side];
  return typeof length === 'number' ? length : fallback;
};

export const ToggleSwitch = ({
  isOn,
  onToggle,
  style,
  thumbStyle,
  disabled = false,
  duration = 300,
  onColor,
  accessibilityLabel,
  testID = '',
}: ToggleSwitchProps) => {
  const { product, common } = useTheme().theme.colors;
  const height = getLength(style, 'height', styles.track.height);
  // By default 38 - 22 = 16. The thumb starts 2 from the edge, ends at 2 + 16 + 18 = 36, and so
  // keeps the same gap of 2 on the far side.
  const travel = getLength(style, 'width', styles.track.width) - height;
  const thumbRadius = getLength(thumbStyle, 'height', styles.thumb.height) / 2;

  const color = isOn ? (onColor ?? product.button.bg.success) : product.forms.border.default;
  // `start` already puts the thumb on the right in a mirrored layout, but translateX is not
  // mirrored, so its sign has to change.
  const offset = isOn ? travel * (isRTL ? -1 : 1) : 0;
  const colorChange = useAnimatedStyle(() => ({
    backgroundColor: withTiming(color, { duration: duration / 2 }),
  }));
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: withTiming(offset, { duration }) }] }));

  return (
    <Pressable
      testID={`${testID}.toggleSwitch`}
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ checked: isOn, disabled }}
      disabled={disabled}
      hitSlop={SLOP}
      onPress={() => onToggle()}
      style={disabled && styles.disabled}
    >
      <Animated.View style={[styles.track, { borderRadius: height / 2 }, style, colorChange]}>
        <Animated.View
          style={[
            styles.thumb,
            { borderRadius: thumbRadius, backgroundColor: common.white },
            thumbStyle,
            slide,
          ]}
        />
      </Animated.View>
    </Pressable>
  );
};

/**
 * The numeric sizes are also the fallbacks for the measurements above, so a change here moves the
 * thumb's end point too.
 */
const styles = {
  track: { width: 38, height: 22 },
  thumb: { position: 'absolute', top: 2, start: 2, width: 18, height: 18 },
  disabled: { opacity: 0.5 },
} as const;
