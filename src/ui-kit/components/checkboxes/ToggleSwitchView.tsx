/*
 * Draws a switch as a track, optional icons on it and a thumb that slides over them. The position
 * follows `checked` alone: a tap calls `onToggle`, and nothing moves until the owner passes the
 * new value. Sizes and icon names are looked up by `size`, colours come from the theme, and the
 * changes of track colour and thumb position are animated.
 */
import { View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { IconView } from '../icons/IconView';
import {
  getToggleSwitchViewIcons,
  getToggleSwitchViewSizeConfig,
  type ToggleSwitchSize,
} from './toggleSwitchStyles';

type ToggleSwitchViewProps = {
  checked: boolean;
  /** The owner changes `checked` in it. */
  onToggle?: () => void;
  disabled?: boolean;
  size?: ToggleSwitchSize;
  /** "icon" adds a check mark and a cross on the track. */
  variant?: 'regular' | 'icon';
  testID?: string;
  accessibilityLabel?: string;
};

/**
 * Both animations start together, so the track has its new colour halfway through the thumb's
 * slide.
 */
const COLOR_CHANGE = { duration: 150 };
const SLIDE = { duration: 300 };

export const ToggleSwitchView = ({
  checked,
  onToggle,
  disabled = false,
  size = 'sm',
  variant = 'regular',
  testID,
  accessibilityLabel,
}: ToggleSwitchViewProps) => {
  const { colors, radius, spacing } = useUIKitTheme();
  const { surface } = colors;
  const { trackWidth, trackHeight, thumbSize, iconSize, padding, travel } = getToggleSwitchViewSizeConfig(
    size,
    spacing[2],
  );
  const icons = getToggleSwitchViewIcons(size);

  // Matters only while the switch is off. A disabled switch that is on keeps the brand colour and
  // is shown at half opacity instead, so its position can still be told.
  const offColor = disabled ? surface.disabled : colors.stroke.control;
  const trackColor = checked ? surface.fixed.brand.default : offColor;
  // The thumb rests at the start edge, which is on the right in a right-to-left layout, but
  // `translateX` doesn't mirror. With a travel of 20, "on" is thus 20 or -20, and "off" is 0 in
  // both directions.
  const thumbOffset = checked ? travel * (isRTL ? -1 : 1) : 0;
  const trackStyle = useAnimatedStyle(() => ({ backgroundColor: withTiming(trackColor, COLOR_CHANGE) }));
  const thumbStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: withTiming(thumbOffset, SLIDE) }],
  }));

  // Shared by the thumb and the icon slots, so that icons and thumb have the same height and size
  // on the track.
  const place = { position: 'absolute', top: padding, width: thumbSize, height: thumbSize } as const;
  // Slots let touches through to the `Pressable` around them.
  const slot = {
    ...place,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  } as const;

  // The check mark sits at the start and the cross at the end, each shown when the thumb is at the
  // other side. Both stay mounted and only their opacity changes. The thumb is drawn last, so it
  // passes over them.
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityState={{ checked, disabled }}
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      hitSlop={8}
      testID={testID}
      onPress={onToggle}
      style={{ width: trackWidth, height: trackHeight }}
    >
      <Animated.View
        style={[
          {
            width: trackWidth,
            height: trackHeight,
            borderRadius: radius.pill,
            overflow: 'hidden',
            opacity: disabled && checked ? 0.5 : 1,
          },
          trackStyle,
        ]}
      />
      {variant === 'icon' && (
        <>
          <View style={[slot, { start: padding, opacity: checked ? 1 : 0 }]}>
            <IconView
              icon={icons.on}
              size={iconSize}
              tint={colors.icon.fixed.inverse.secondary}
              testID={testID && `${testID}.onIcon`}
            />
          </View>
          <View style={[slot, { end: padding, opacity: checked ? 0 : 1 }]}>
            <IconView
              icon={icons.off}
              size={iconSize}
              tint={disabled ? colors.icon.disabled : colors.icon.fixed.inverse.secondary}
              testID={testID && `${testID}.offIcon`}
            />
          </View>
        </>
      )}
      <Animated.View
        style={[
          place,
          {
            start: padding,
            borderRadius: radius.pill,
            backgroundColor: disabled && !checked ? surface.disabled : surface.fixed.primary,
          },
          thumbStyle,
        ]}
      />
    </Pressable>
  );
};
