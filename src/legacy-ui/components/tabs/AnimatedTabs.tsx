/*
 * Lays out pressable tabs of equal width over a highlight that springs sideways to one of them.
 * The measured width of the bar gives the step between two tabs, and a shared offset holds how far
 * the highlight has moved. A press moves it at once and then reports the tab; an effect moves it
 * when the selected tab or the step changes. The look of the texts follows `selectedTab` alone.
 */
import { useCallback, useEffect } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { testProps } from '#/platform/controls/testProps';
import { isRTL } from '#/platform/language/layoutDirection';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { TextTouchable } from '../buttons/TextTouchable';

export type AnimatedTab = {
  id: string | number;
  text: string;
  /**
   * Compared by `===` to find the selected tab, so it must differ between tabs, and an object must
   * be the same one in `tabs` and in `selectedTab`.
   */
  value: unknown;
  /**
   * Has to be the tab's place in `tabs`, counted from 0: the effect aims the highlight by it, a
   * press by the place itself.
   */
  index: number;
  testID?: string;
};

type AnimatedTabsProps<Tab extends AnimatedTab> = {
  tabs: readonly Tab[];
  selectedTab: Tab;
  /** The owner changes `selectedTab` in it. */
  onTabChange: (tab: Tab) => void;
  /** Another tab was pressed while the bar is not `enabled`. */
  onTabChangeError?: () => void;
  enabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Of the highlight. */
  animatedContainerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Of the selected tab's text. */
  animatedTabTextStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A bar of equal tabs whose highlight slides to the selected one. */
export const AnimatedTabs = <Tab extends AnimatedTab>({
  tabs,
  selectedTab,
  onTabChange,
  onTabChangeError,
  enabled = true,
  containerStyle,
  animatedContainerStyle,
  textStyle,
  animatedTabTextStyle,
  testID = '',
}: AnimatedTabsProps<Tab>) => {
  const { styles } = useTheme(stylesCreator);
  const [size, onLayout] = useComponentSize();
  // Zero while there is no size. A bar 300 wide with 3 tabs has a step of 100, or of -100 from
  // right to left, where the highlight starts at the right edge.
  const step = ((size?.width ?? 0) / tabs.length) * (isRTL ? -1 : 1);
  const offset = useSharedValue(0);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: offset.value }] }));

  const moveTo = useCallback(
    (position: number) => {
      // With a step of 100, position 2 lies at 200. With a step of 0 every tab would lie at 0, so
      // the highlight waits for the layout.
      if (step) offset.value = withSpring(step * position);
    },
    [offset, step],
  );
  // `moveTo` changes with `step`, so this also runs after the first layout and after a resize.
  useEffect(() => moveTo(selectedTab.index), [moveTo, selectedTab]);

  const onPress = (tab: Tab, position: number) => {
    // Comes before the look at `enabled`: a press on the selected tab is no error in a disabled
    // bar either.
    if (tab.index === selectedTab.index) return;
    if (enabled) {
      moveTo(position);
      onTabChange(tab);
    } else onTabChangeError?.();
  };

  return (
    <View {...testProps(testID)} onLayout={onLayout} style={[styles.bar, containerStyle]}>
      <Animated.View
        testID="components.animatedTabs.animatedView"
        style={[styles.highlight, { width: `${100 / tabs.length}%` }, animatedContainerStyle, slide]}
      />
      <View {...tabKeys} accessibilityRole="tablist" style={styles.row}>
        {tabs.map((tab, position) => {
          const isSelected = tab.value === selectedTab.value;
          return (
            <TextTouchable
              key={tab.id}
              testID={tab.testID}
              text={tab.text}
              accessibilityRole="tab"
              isSelected={isSelected}
              onPress={() => onPress(tab, position)}
              containerStyle={styles.tab}
              textStyles={[styles.text, textStyle, isSelected && [styles.selectedText, animatedTabTextStyle]]}
            />
          );
        })}
      </View>
    </View>
  );
};

const stylesCreator = ({ colors: { product }, colorsInvert, radius, typeface }: LegacyTheme) =>
  ({
    bar: { borderRadius: radius.sm, backgroundColor: product.surface.tonal.default },
    highlight: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      start: 0,
      borderRadius: radius.sm,
      backgroundColor: product.text.strong,
    },
    row: { flexGrow: 1, flexDirection: 'row' },
    tab: { flex: 1, justifyContent: 'center', padding: 8 },
    text: { ...typeface.label.s, textAlign: 'center', color: product.text.strong },
    selectedText: { color: colorsInvert.product.text.strong },
  }) as const;
