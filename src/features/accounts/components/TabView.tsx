/*
 * Draws one tab as a pressable with a label of a single line, and passes its `id` back to
 * `onPress`. The selected look depends on `selected` alone, so a press changes nothing here until
 * the parent passes new props.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { TabListItem } from '../logic/TabListItem';

export type TabStyles = {
  tabStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  selectedTabStyle?: StyleProp<ViewStyle>;
  selectedTextStyle?: StyleProp<TextStyle>;
};

/**
 * Adds height to the touch area but no width, so it does not reach over the neighbours in a row.
 */
const TOUCH_MARGIN = { top: 6, bottom: 6 };

/**
 * Later styles win: theme, caller's, theme's selected, caller's selected. A border colour in
 * `tabStyle` therefore gives way on a selected tab unless `selectedTabStyle` sets it too.
 */
export const TabView = ({ id, label, selected, onPress, ...own }: TabListItem & TabStyles) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <Pressable
      testID={`${id}.pressable`}
      accessibilityRole="tab"
      accessibilityState={{ selected }}
      hitSlop={TOUCH_MARGIN}
      onPress={() => onPress(id)}
      style={[styles.tab, own.tabStyle, selected && [styles.selectedTab, own.selectedTabStyle]]}
    >
      <TextView
        testID={`${id}.label`}
        preset="Label/SM"
        numberOfLines={1}
        style={[styles.text, own.textStyle, selected && [styles.selectedText, own.selectedTextStyle]]}
      >
        {label}
      </TextView>
    </Pressable>
  );
};

/**
 * The transparent border already takes up its width, so a tab keeps its size when selection
 * colours it.
 */
const stylesCreator = ({ colors: { common, product }, radius, stroke }: LegacyTheme) =>
  ({
    tab: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 12,
      borderRadius: radius.sm,
      borderWidth: stroke.xs,
      borderColor: common.transparent,
    },
    selectedTab: { borderColor: product.stroke.primary, backgroundColor: product.surface.primary },
    text: { color: product.text.tertiary },
    selectedText: { color: product.text.strong },
  }) as const;
