/*
 * Draws one button of the tool bar with an icon and, if asked, a small badge in its upper corner.
 * Colors and radius come from the legacy theme.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { chartTestIds } from '#/test-ids/chartTestIds';

type ChartToolBarOptionProps = {
  Icon: LegacyIcon;
  accessibilityLabel: string;
  onPress: () => void;
  showBadge?: boolean;
  /**
   * Used as the icon's stroke; undefined falls back to the theme's subdued text color.
   */
  iconColor?: string;
  /**
   * Comes after the button's own style and before the pressed one, so it can change the background
   * but not the fading while pressed.
   */
  containerStyle?: StyleProp<ViewStyle>;
  testID: string;
};

/**
 * What is left in props, the label, the handler and the test ID, goes straight to Pressable. With
 * a slop of 4 on each side, the 40 wide button takes touches over 48.
 */
export const ChartToolBarOption = ({
  Icon,
  showBadge,
  iconColor,
  containerStyle,
  ...props
}: ChartToolBarOptionProps) => {
  const styles = useStyles();
  return (
    <Pressable
      {...props}
      accessibilityRole="button"
      hitSlop={4}
      style={({ pressed }) => [styles.button, containerStyle, pressed && styles.pressed]}
    >
      <Icon
        testID={chartTestIds.options.option.icon}
        width={16}
        stroke={iconColor ?? styles.iconColor}
        strokeWidth={2}
      />
      {showBadge && <View testID={chartTestIds.options.enabledBadge} style={styles.badge} />}
    </Pressable>
  );
};

const useStyles = makeLegacyStyles(
  ({
    theme: {
      colors: { product },
      radius,
    },
  }) =>
    ({
      button: {
        width: 40,
        minHeight: 40,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: radius.sm,
        backgroundColor: product.surface.tonal.default,
        // The chart's lower edge would cut a focus ring around it.
        outlineOffset: -2,
      },
      pressed: { opacity: 0.6 },
      iconColor: product.button.text.subdued,
      badge: {
        position: 'absolute',
        top: 6,
        end: 6,
        width: 4,
        height: 4,
        borderRadius: radius.pill,
        backgroundColor: product.brand.primary,
      },
    }) as const,
);
