import { Dimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { Pressable } from '#/platform/controls/Pressable';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import type { SwitchSliderViewProps } from './SwitchSliderViewProps';
import { getSliderGeometry } from './switchSliderGeometry';
import { SMALLEST_TOUCH, useTrackStyles } from './switchSliderStyles';
import { ThumbView } from './ThumbView';
import { useSwitchSlider } from './useSwitchSlider';

/** Read once: sliders keep their width when the window changes. */
const WINDOW_WIDTH = Dimensions.get('window').width;

/** A row of segments with a thumb over the chosen one, to be tapped or dragged. */
export const SwitchSliderView = ({
  tabs,
  onSelect,
  initialValue,
  disabled = false,
  thumbStyle,
  trackStyle,
  windowWidth = WINDOW_WIDTH,
  ...size
}: SwitchSliderViewProps) => {
  const styles = useTrackStyles();
  const geometry = getSliderGeometry(size, {
    count: tabs.length,
    fontScale: getFontScale(),
    windowWidth,
  });
  const { width, height, thumb, thumbHeight, gap } = geometry;
  const touchMargin = Math.max(0, (SMALLEST_TOUCH - height) / 2);
  const { offset, value, chosen, select, gesture } = useSwitchSlider({
    geometry,
    initialValue,
    disabled,
    onSelect,
  });

  const { disabledColor } = styles;
  const colors = tabs.map(({ colorActive }) => colorActive);
  const thumbAppearance = useAnimatedStyle(() => {
    const color = colors.length > 1 ? interpolateColor(value.get(), [...colors.keys()], colors) : colors[0];
    return {
      transform: [{ translateX: isRTL ? -offset.get() : offset.get() }],
      backgroundColor: disabled ? disabledColor : color,
    };
  });

  return (
    <GestureArea style={styles.container}>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <View style={{ paddingVertical: touchMargin, marginVertical: -touchMargin }}>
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
            <View style={styles.cells}>
              {tabs.map((tab, index) => (
                <Pressable
                  key={tab.testId || tab.title || index}
                  accessibilityRole="tab"
                  accessibilityLabel={tab.accessibilityLabel}
                  accessibilityState={{ selected: index === chosen, disabled }}
                  disabled={disabled}
                  onPress={() => select(index)}
                  style={styles.segment}
                >
                  <ThumbView
                    tab={tab}
                    indexTab={index}
                    value={value}
                    disabled={disabled}
                    style={{ width: thumb + gap }}
                    testId={tab.testId}
                  />
                </Pressable>
              ))}
            </View>
          </View>
        </View>
      </GestureDetector>
    </GestureArea>
  );
};
