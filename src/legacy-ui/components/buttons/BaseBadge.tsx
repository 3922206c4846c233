/*
 * Draws a small marker with a count, or nothing when the rules give no text for it. The length of
 * that text decides the shape, and also the offset when the badge sits on a corner.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { family } from '#/ui-kit/tokens/typography';
import { type BadgeCount, getBadgeText, getCornerOffset } from './baseBadgeRules';

type BaseBadgeProps = {
  count?: BadgeCount;
  /** Lays the badge over the upper corner at the end of its parent. */
  isTopRightTab?: boolean;
  /**
   * Comes last in the list of styles, so it can override the corner position too.
   */
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

export const BaseBadge = ({ count, isTopRightTab, containerStyle, testID = '' }: BaseBadgeProps) => {
  const { styles } = useTheme(stylesCreator);
  const text = getBadgeText(count);
  // An empty text ends it here, so a caller may pass any count without checking it first.
  if (!text) return null;
  return (
    <View
      {...testProps(testID && `${testID}.badge`)}
      style={[
        styles.marker,
        text.length === 1 && styles.round,
        isTopRightTab && { position: 'absolute', top: -11, end: getCornerOffset(text) },
        containerStyle,
      ]}
    >
      <Text {...testProps(testID && `${testID}.badge.value`)} allowFontScaling={false} style={styles.value}>
        {text}
      </Text>
    </View>
  );
};

/**
 * The height is fixed at 16: a line of 14 and 1 of padding above and below. That is why the text
 * does not grow with the system's font size. A single character gets a width of 16 as well, and
 * longer texts widen the marker.
 */
const stylesCreator = ({ colors: { product }, radius }: LegacyTheme) =>
  ({
    marker: {
      height: 16,
      minWidth: 16,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 4,
      paddingVertical: 1,
      borderRadius: radius.sm,
      backgroundColor: product.background.primaryBase,
    },
    round: { width: 16 },
    value: {
      fontFamily: family.emphasis.bold,
      fontWeight: '700',
      fontSize: 9,
      lineHeight: 14,
      writingDirection: 'ltr',
      color: product.button.text.strong,
    },
  }) as const;
