import { Dimensions, type StyleProp, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { Pressable } from '#/platform/controls/Pressable';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { SwitchSliderTab } from './SwitchSliderTab';
import { getSliderGeometry, type SwitchSliderSize } from './switchSliderGeometry';
import { ThumbView } from './ThumbView';
import { useSwitchSlider } from './useSwitchSlider';

type SwitchSliderViewProps = SwitchSliderSize & {
  tabs: readonly SwitchSliderTab[];
  /** Hears of every tap and drag, also when the segment stays the same. */
  onSelect: (index: number) => void;
  /** Where the thumb is placed. A change moves it at once and cuts a glide short. */
  initialValue: number;
  disabled?: boolean;
  thumbStyle?: StyleProp<ViewStyle>;
  trackStyle?: StyleProp<ViewStyle>;
  /** For a slider that follows its room when that changes. */
  windowWidth?: number;
};

/** Read once: sliders keep their width when the window changes. */
const WINDOW_WIDTH = Dimensions.get('window').width;
const SMALLEST_TOUCH = 44;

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
  const styles = useStyles();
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

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  disabledColor: colors.surface.disabled,
  container: { alignItems: 'center' },
  track: { borderRadius: 10, backgroundColor: colors.surface.tonal.default, cursor: 'pointer' },
  thumb: { position: 'absolute', start: 0, borderRadius: radius.sm },
  // Touches belong to the track. Keys and screen readers press the segments.
  cells: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  segment: { justifyContent: 'center', borderRadius: radius.sm },
}));
