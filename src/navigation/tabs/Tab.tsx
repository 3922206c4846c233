/*
 * Draws one button of the bottom bar: an icon, a name and, where a count is given, a badge. It
 * keeps no state; the bar decides on focus and colour, and a press hands the id back to it.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { BaseBadge } from '#/legacy-ui/components/buttons/BaseBadge';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import type { IconDrawing } from '#/ui-kit/components/icons/IconDrawing';
import type { MainTab } from '../routeParams';

/** Not sideways: there lies the next tab, or the edge of the app, which a browser would then let scroll. */
const REACH = { top: 10, bottom: 10 };

type TabProps = {
  id: MainTab;
  name: string;
  Icon: IconDrawing;
  onTabPress: (id: MainTab) => void;
  /**
   * The colour for either state, not just the focused one: the bar passes a different one when the
   * tab is not in front.
   */
  activeColor: string;
  isFocused: boolean;
  /**
   * Undefined leaves the badge out, while 0 still mounts it. The spoken label adds the count only
   * above zero: 3 gives "Portfolio, 3", and 0 gives "Portfolio".
   */
  badgeCount?: number;
  testID: string;
};

/**
 * `memo` skips a redraw while the props are the same by reference, so `onTabPress` and `Icon` must
 * not be made anew at each render of the bar.
 */
export const Tab = memo(
  ({ id, name, Icon, onTabPress, activeColor, isFocused, badgeCount, testID }: TabProps) => {
    const { styles } = useTheme(stylesCreator);
    // Applied to the icon's lines and to the name separately, so the badge keeps its full strength
    // on a dimmed tab.
    const opacity = isFocused ? 1 : 0.5;
    return (
      <Pressable
        {...testProps(testID)}
        accessibilityRole="tab"
        accessibilityState={{ selected: isFocused }}
        accessibilityLabel={badgeCount ? `${name}, ${badgeCount}` : name}
        hitSlop={REACH}
        onPress={() => onTabPress(id)}
        style={styles.tab}
      >
        <View style={styles.icon}>
          <Icon width={20} height={20} stroke={activeColor} strokeOpacity={opacity} />
          {badgeCount !== undefined && (
            <BaseBadge isTopRightTab count={badgeCount} testID={testID} containerStyle={styles.badge} />
          )}
        </View>
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          style={[styles.name, { color: activeColor, opacity }]}
        >
          {name}
        </Text>
      </Pressable>
    );
  },
);
// An arrow function passed straight to `memo` has no name for the developer tools to show.
Tab.displayName = 'Tab';

const stylesCreator = ({ typeface }: LegacyTheme) =>
  ({
    tab: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
      paddingHorizontal: 2,
      outlineOffset: -2,
    },
    // The badge counts from the end of this box, and lands on the icon's corner.
    icon: { width: 64, alignItems: 'center' },
    badge: { top: -7 },
    name: { ...typeface.label.xs, maxWidth: '100%' },
  }) as const;
