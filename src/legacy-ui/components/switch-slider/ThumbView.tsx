/*
 * Draws the icon, title and count of one segment. How each of them looks depends on the distance
 * between the segment's index and the thumb's shared value: 0 is fully chosen, 1 or more is not
 * chosen. The animated styles follow that value directly, so a drag needs no render of the
 * segment.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, {
  interpolate,
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import type { SwitchSliderTab } from './SwitchSliderTab';
import { FADED, ICON_SIZE, SMALLEST_TITLE, useSegmentStyles, writeCount } from './switchSliderStyles';

type ThumbViewProps = {
  tab: SwitchSliderTab;
  indexTab: number;
  /** Where the thumb is, in segments. */
  value: SharedValue<number>;
  disabled: boolean;
  style?: StyleProp<ViewStyle>;
  testId?: string;
};

/**
 * An animated style can only be applied to a component wrapped like this.
 */
const AnimatedText = Animated.createAnimatedComponent(Text);

/** What one segment shows. It fades as the thumb leaves it. */
export const ThumbView = ({ tab, indexTab, value, disabled, style, testId = '' }: ThumbViewProps) => {
  const styles = useSegmentStyles();
  const { title, count, Icon } = tab;
  // The colour at distance 0 comes first and the one at distance 1 second, to match the input
  // range below.
  const titleColors = disabled
    ? [styles.disabledColors.chosen, styles.disabledColors.other]
    : [tab.colorTitleActive, tab.colorTitleInactive];
  const { badgeColors } = styles;

  // Halfway, at distance 0.5, the opacity is 0.75. Without the clamp it would fall to 0 at
  // distance 2. A disabled icon stays faded, even on the chosen segment.
  const iconStyle = useAnimatedStyle(() => ({
    opacity: disabled ? FADED : interpolate(Math.abs(indexTab - value.get()), [0, 1], [1, FADED], 'clamp'),
  }));
  // `interpolateColor` keeps to its end colours by itself, so far segments need no clamp here.
  const titleStyle = useAnimatedStyle(() => ({
    color: interpolateColor(Math.abs(indexTab - value.get()), [0, 1], titleColors),
  }));
  const badgeStyle = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(Math.abs(indexTab - value.get()), [0, 1], badgeColors),
  }));

  // A count of 0 still gets a badge; only undefined hides it. The `!!` keeps an empty title from
  // being placed as bare text in a View.
  return (
    <View style={[styles.cell, style]}>
      {Icon && (
        <Animated.View {...testProps(testId)} style={[styles.icon, iconStyle]}>
          <Icon width={ICON_SIZE} height={ICON_SIZE} stroke={tab.colorIcon ?? tab.colorTitleActive} />
        </Animated.View>
      )}
      {!!title && (
        <AnimatedText
          {...testProps(testId)}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={SMALLEST_TITLE}
          style={[styles.title, titleStyle]}
        >
          {title}
        </AnimatedText>
      )}
      {count !== undefined && (
        <Animated.View style={[styles.badge, badgeStyle]}>
          <Text allowFontScaling={false} style={styles.count}>
            {writeCount(count)}
          </Text>
        </Animated.View>
      )}
    </View>
  );
};
