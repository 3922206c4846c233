import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, {
  interpolate,
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { SwitchSliderTab } from './SwitchSliderTab';

type ThumbViewProps = {
  tab: SwitchSliderTab;
  indexTab: number;
  /** Where the thumb is, in segments. */
  value: SharedValue<number>;
  disabled: boolean;
  style?: StyleProp<ViewStyle>;
  testId?: string;
};

const AnimatedText = Animated.createAnimatedComponent(Text);

const ICON_SIZE = 16;
const FADED = 0.5;
const LARGEST_COUNT = 99;

/** What one segment shows. It fades as the thumb leaves it. */
export const ThumbView = ({ tab, indexTab, value, disabled, style, testId = '' }: ThumbViewProps) => {
  const styles = useStyles();
  const { title, count, Icon } = tab;
  const titleColors = disabled
    ? [styles.disabledColors.chosen, styles.disabledColors.other]
    : [tab.colorTitleActive, tab.colorTitleInactive];
  const { badgeColors } = styles;

  const iconStyle = useAnimatedStyle(() => ({
    opacity: disabled ? FADED : interpolate(Math.abs(indexTab - value.get()), [0, 1], [1, FADED], 'clamp'),
  }));
  const titleStyle = useAnimatedStyle(() => ({
    color: interpolateColor(Math.abs(indexTab - value.get()), [0, 1], titleColors),
  }));
  const badgeStyle = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(Math.abs(indexTab - value.get()), [0, 1], badgeColors),
  }));

  return (
    <View style={[styles.cell, style]}>
      {Icon && (
        <Animated.View {...testProps(testId)} style={[styles.icon, iconStyle]}>
          <Icon width={ICON_SIZE} height={ICON_SIZE} stroke={tab.colorIcon ?? tab.colorTitleActive} />
        </Animated.View>
      )}
      {!!title && (
        <AnimatedText {...testProps(testId)} numberOfLines={1} style={[styles.title, titleStyle]}>
          {title}
        </AnimatedText>
      )}
      {count !== undefined && (
        <Animated.View style={[styles.badge, badgeStyle]}>
          <Text allowFontScaling={false} style={styles.count}>
            {count > LARGEST_COUNT ? `${LARGEST_COUNT}+` : count}
          </Text>
        </Animated.View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  disabledColors: { chosen: colors.text.secondary, other: colors.text.disabled },
  badgeColors: [colors.surface.brand.default, colors.icon.disabled],
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[4],
    paddingHorizontal: spacing[4],
  },
  icon: { width: spacing[32], alignItems: 'center' },
  title: { flexShrink: 1, ...typeface.label.xs, textAlign: 'center', textTransform: 'capitalize' },
  badge: {
    minWidth: spacing[16],
    height: spacing[16],
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[4],
    borderRadius: radius.sm,
  },
  count: {
    ...typeface.label.xxs,
    lineHeight: spacing[12],
    writingDirection: 'ltr',
    color: colors.text.fixed.inverse.primary,
  },
}));
