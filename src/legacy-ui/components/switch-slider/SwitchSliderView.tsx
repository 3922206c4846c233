/*
 * Draws the slider with gestures and animated styles. One shared value says where the thumb is,
 * counted in segments, and the thumb's offset, its colour and the fading of the segments are all
 * worked out from it, so they stay in step during a drag. The chosen index is handed on
 * separately, for the selected state of the tabs.
 */
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { isRTL } from '#/platform/language/layoutDirection';
import { SegmentsView } from './SegmentsView';
import type { SwitchSliderViewProps } from './SwitchSliderViewProps';
import { getRestingOffset } from './switchSliderGeometry';
import { useTrackStyles } from './switchSliderStyles';
import { ThumbView } from './ThumbView';
import { useSliderMeasures } from './useSliderMeasures';
import { useSwitchSlider } from './useSwitchSlider';

/** A row of segments with a thumb over the chosen one, to be tapped or dragged. */
export const SwitchSliderView = ({
  tabs,
  onSelect,
  initialValue,
  disabled = false,
  thumbStyle,
  trackStyle,
  ...size
}: SwitchSliderViewProps) => {
  const styles = useTrackStyles();
  // What is left of the props after the named ones goes on as the size.
  const { geometry, touchArea } = useSliderMeasures(tabs.length, size);
  const { width, height, thumb, thumbHeight, gap } = geometry;
  const { value, chosen, select, gesture } = useSwitchSlider({
    geometry,
    initialValue,
    disabled,
    onSelect,
  });

  // Taken out so that the animated style captures one colour and not the whole style object.
  const { disabledColor } = styles;
  const colors = tabs.map(({ colorActive }) => colorActive);
  const thumbAppearance = useAnimatedStyle(() => {
    // The value may lie between two segments. On a track of 172 with two tabs, 0.5 gives 43, while
    // 0 gives the gap of 2 and not 0.
    const offset = getRestingOffset(geometry, value.get());
    // Interpolation needs two stops or more, so a single tab uses its colour as it is. Three tabs
    // have stops at 0, 1 and 2.
    const color = colors.length > 1 ? interpolateColor(value.get(), [...colors.keys()], colors) : colors[0];
    return {
      transform: [{ translateX: isRTL ? -offset : offset }],
      backgroundColor: disabled ? disabledColor : color,
    };
  });

  // The segments are as wide as the thumb and one gap, by default 84 + 2 = 86, which is half the
  // track, so the contents line up with the resting places of the thumb.
  return (
    <GestureArea style={styles.container}>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <View style={touchArea}>
          <View
            {...tabKeys}
            accessibilityRole="tablist"
            style={[styles.track, { width, minHeight: height }, trackStyle]}
          >
            <Animated.View
              style={[
                styles.thumb,
                { top: gap, width: thumb, minHeight: thumbHeight },
                thumbStyle,
                thumbAppearance,
              ]}
            />
            <SegmentsView
              tabs={tabs}
              chosen={chosen}
              disabled={disabled}
              select={select}
              renderSegment={(tab, index) => (
                <ThumbView
                  tab={tab}
                  indexTab={index}
                  value={value}
                  disabled={disabled}
                  style={{ width: thumb + gap }}
                  testId={tab.testId}
                />
              )}
            />
          </View>
        </View>
      </GestureDetector>
    </GestureArea>
  );
};
