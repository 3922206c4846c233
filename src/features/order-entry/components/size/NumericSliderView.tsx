/*
 * Draws a slider whose owner holds the value. The value, width and scale go into useNumericSlider,
 * which returns the thumb's position, whether it is held, and the gesture. The animated styles
 * follow the first two without a new React draw, so the thumb keeps up with the finger even if the
 * owner is slow to answer. Keys and screen reader actions bypass the gesture and go through step.
 * Either way a chosen value leaves by onValueChange, and the owner has to pass it back as value
 * for the slider to stay there.
 */
import { useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useStrings } from '#/localisation/useStrings';
import { getStateProps } from '#/platform/accessibility/getStateProps';
import { getGridKeyProps } from '#/platform/accessibility/gridKeys';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { isRTL } from '#/platform/language/layoutDirection';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getSteppedValue, type SliderScale } from './sliderArithmetic';
import { SIDE_MARGIN, useNumericSlider } from './useNumericSlider';

type NumericSliderViewProps = SliderScale & {
  /**
   * Where the thumb comes to rest. If the owner keeps another value than the one reported, the
   * thumb returns to the owner's when its glide ends.
   */
  value: number;
  /** Hears of every value while the thumb is dragged, and of the last one once more. */
  onValueChange: (value: number) => void;
  /** With its insets. Without it, the slider is as wide as the window, and never wider than its parent. */
  width?: number;
  /**
   * Taken off the width once for each side: a width of 300 with 16 here leaves a track of 268.
   */
  extraWidthHorizontalPadding?: number;
  /**
   * Of the track alone. The slider is as high as the larger of this and thumbSize.
   */
  height?: number;
  thumbSize?: number;
  disabled?: boolean;
  /**
   * Only the drawing goes. Drags, taps and keys work as before.
   */
  isThumbHidden?: boolean;
  trackColor?: string;
  activeTrackColor?: string;
  thumbColor?: string;
  /** The least time between two values of a drag. */
  delayMs?: number;
  accessibilityLabel?: string;
  /** The value as the user reads it. */
  accessibilityValueText?: string;
  testID?: string;
};

/**
 * The handler compares with increment alone and takes anything else as a step down.
 */
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];
/** Above and below the track. */
const TOUCH_MARGIN = 20;
const HELD_THUMB_SCALE = 1.2;

/** A number between two others, to be dragged, tapped or stepped to. */
export const NumericSliderView = ({
  value,
  onValueChange,
  minValue,
  maxValue,
  stepSize,
  stepIncrement,
  normalizerValue,
  width: outerWidth,
  extraWidthHorizontalPadding = 0,
  height = 8,
  thumbSize = 18,
  disabled = false,
  isThumbHidden = false,
  trackColor,
  activeTrackColor,
  thumbColor,
  delayMs = 0,
  accessibilityLabel,
  accessibilityValueText = String(value),
  testID,
}: NumericSliderViewProps) => {
  const styles = useStyles();
  const { lots } = useStrings().orderEntryScreen;
  const window = useWindowDimensions();
  const [room, onLayout] = useComponentSize();
  const insets = 2 * extraWidthHorizontalPadding;
  // Until the parent has been measured, Infinity leaves the choice to the window. The insets come
  // off the window but not off the measured room.
  const width = outerWidth ? outerWidth - insets : Math.min(window.width - insets, room?.width || Infinity);
  // A new object at every draw. The hook compares its numbers one by one, so this does not count
  // as a change.
  const scale = { minValue, maxValue, stepSize, stepIncrement, normalizerValue };
  const { position, held, gesture } = useNumericSlider({
    value,
    width,
    scale,
    disabled,
    delayMs,
    onValueChange,
  });

  // Disabling the gestures does not stop keys or screen reader actions, hence the check here. At
  // either end the same value is reported again.
  const step = (direction: 1 | -1) => {
    if (!disabled) onValueChange(getSteppedValue(value, direction, scale));
  };
  // The filled part is as wide as the track and is pushed out of it, and the track clips the rest.
  // With a width of 200 and a position of 50 it moves by 150 and 50 stay visible. translateX
  // ignores the layout direction, so the sign turns for right-to-left.
  const activePart = useAnimatedStyle(() => {
    const hidden = width - Math.max(0, position.get());
    return { transform: [{ translateX: isRTL ? hidden : -hidden }] };
  });
  // Half the thumb is taken off to put its centre on the position: at 50, a thumb of 18 starts at
  // 41. A value below the smallest has a negative position, which is drawn as 0.
  const thumbPlace = useAnimatedStyle(() => {
    const offset = Math.max(0, position.get()) - thumbSize / 2;
    return { transform: [{ translateX: isRTL ? -offset : offset }] };
  });
  // On a view inside the one that moves, because two styles with a transform on the same view
  // would not add up: the later would replace the earlier.
  const thumbGrip = useAnimatedStyle(() => ({
    transform: [{ scale: withTiming(held.get() ? HELD_THUMB_SCALE : 1, { duration: 100 }) }],
  }));

  return (
    <GestureArea onLayout={onLayout} style={styles.container}>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <View style={[styles.touchArea, disabled && styles.disabled]}>
          <View
            {...getGridKeyProps(({ columns, rows }) => step(columns - rows > 0 ? 1 : -1))}
            {...getStateProps({ disabled })}
            testID={testID}
            accessible
            accessibilityRole="adjustable"
            accessibilityLabel={accessibilityLabel ?? lots.label}
            aria-valuemin={minValue}
            aria-valuemax={Math.max(minValue, maxValue)}
            aria-valuenow={value}
            aria-valuetext={accessibilityValueText}
            accessibilityActions={ACTIONS}
            onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
            tabIndex={disabled ? -1 : 0}
            style={[styles.slider, { height: Math.max(height, thumbSize) }]}
          >
            <View style={[styles.track, { width, height, backgroundColor: trackColor ?? styles.trackColor }]}>
              <Animated.View
                style={[
                  styles.activeTrack,
                  { backgroundColor: activeTrackColor ?? styles.activeTrackColor },
                  activePart,
                ]}
              />
            </View>
            {!isThumbHidden && (
              <Animated.View style={[styles.thumbPlace, thumbPlace]}>
                <Animated.View
                  style={[
                    styles.thumb,
                    { width: thumbSize, height: thumbSize, borderRadius: thumbSize / 2 },
                    { backgroundColor: thumbColor ?? styles.thumbColor },
                    thumbGrip,
                  ]}
                />
              </Animated.View>
            )}
          </View>
        </View>
      </GestureDetector>
    </GestureArea>
  );
};

/**
 * The padding and negative margins of touchArea cancel out, so it takes touches above and below
 * the track without moving its neighbours. At the sides the slider's own padding makes up for the
 * negative margin. The first three entries are plain colours, not styles.
 */
const useStyles = makeStyles(({ theme: { colors, elevation, stroke } }) => ({
  trackColor: colors.surface.tonal.default,
  activeTrackColor: colors.surface.brand.default,
  thumbColor: colors.surface.primary,
  container: { alignSelf: 'stretch', alignItems: 'center' },
  touchArea: {
    paddingVertical: TOUCH_MARGIN,
    marginVertical: -TOUCH_MARGIN,
    marginHorizontal: -SIDE_MARGIN,
    cursor: 'pointer',
  },
  disabled: { opacity: 0.5, cursor: 'auto' },
  slider: { justifyContent: 'center', paddingHorizontal: SIDE_MARGIN, borderRadius: SIDE_MARGIN },
  track: { overflow: 'hidden', borderRadius: 10 },
  activeTrack: { flex: 1, borderRadius: 10 },
  thumbPlace: { position: 'absolute', start: SIDE_MARGIN },
  thumb: {
    borderWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    boxShadow: `0 1px 4px ${elevation.boldest}`,
  },
}));
