/*
 * Draws a scrolling row of tabs and keeps the selected one in view. Each tab reports its layout
 * under its name, and the frame of the selected tab places both the line and the scroll position.
 * The widths of bar and content are kept in a ref, so measuring them causes no render of its own.
 */
import { type ComponentRef, useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { getScrollPosition } from '#/platform/scrolling/scrollPosition';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { TabsIndicatorView } from '#/ui-kit/components/tabs/TabsIndicatorView';
import { useOptionFrames } from '#/ui-kit/components/tabs/useOptionFrames';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

const SPACE_BETWEEN_TABS = 16;
const VERTICAL_SPACE = 8;
/** How far from the start of the bar the selected tab comes to rest, so that the one before it can be seen. */
const SPACE_BEFORE_SELECTED = SPACE_BETWEEN_TABS * 4;

// The touch areas of neighbours meet.
const TOUCH_MARGIN = {
  top: VERTICAL_SPACE,
  bottom: VERTICAL_SPACE,
  left: SPACE_BETWEEN_TABS / 2,
  right: SPACE_BETWEEN_TABS / 2,
};

type TabBarViewProps = {
  /** The names are unique. */
  data: readonly { name: string }[];
  selectedIndex: number;
  onPress: (index: number) => void;
};

/** Tabs in a row that scrolls, over a line that springs from one to the next. */
export const TabBarView = ({ data, selectedIndex, onPress }: TabBarViewProps) => {
  const styles = useStyles();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const widths = useRef({ bar: 0, content: 0 });
  const [frames, keepFrame] = useOptionFrames(data.map(({ name }) => name));
  // Undefined until the tab has been measured, or when the index is out of range. There is then no
  // line and no scrolling.
  const selected = frames?.get(data[selectedIndex]?.name ?? '');

  // The first scroll jumps into place, and later ones are animated.
  const hasShown = useRef(false);
  useEffect(() => {
    if (!selected) return;
    const { bar, content } = widths.current;
    // Zero when all tabs fit, which keeps the row still.
    const furthest = Math.max(0, content - bar);
    // From right to left the tab's right edge rests 64 from that of the bar. In a bar of 300, a
    // tab at 200 with a width of 50 gives 200 + 50 + 64 - 300 = 14. From left to right it gives
    // 200 - 64 = 136.
    const offset = isRTL
      ? selected.offset + selected.width + SPACE_BEFORE_SELECTED - bar
      : selected.offset - SPACE_BEFORE_SELECTED;
    // With 600 of content in a bar of 300 the limit is 300, so a tab at 40 gives 0 instead of -24,
    // and one at 500 gives 300 instead of 436.
    const x = getScrollPosition(Math.min(furthest, Math.max(0, offset)), furthest);
    scroller.current?.scrollTo({ x, animated: hasShown.current });
    hasShown.current = true;
  }, [selected]);

  return (
    <ScrollView
      {...sidewaysRow}
      {...tabKeys}
      ref={scroller}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      accessibilityRole="tablist"
      onLayout={({ nativeEvent }) => {
        widths.current.bar = nativeEvent.layout.width;
      }}
      onContentSizeChange={(width) => {
        widths.current.content = width;
      }}
      style={styles.bar}
      contentContainerStyle={styles.row}
    >
      {data.map(({ name }, index) => (
        <Pressable
          key={name}
          testID={name}
          accessibilityRole="tab"
          accessibilityState={{ selected: index === selectedIndex }}
          hitSlop={TOUCH_MARGIN}
          onLayout={(event) => keepFrame(name, event)}
          onPress={() => index !== selectedIndex && onPress(index)}
          style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
        >
          <TextView preset="Label/SM" color={index === selectedIndex ? 'default' : 'secondary'}>
            {name}
          </TextView>
        </Pressable>
      ))}
      {selected && <TabsIndicatorView variant="underline" {...selected} inset={0} />}
    </ScrollView>
  );
};

const useStyles = makeStyles(({ theme: { colors, stroke } }) => ({
  bar: { flexGrow: 0, borderBottomWidth: stroke.xs, borderBottomColor: colors.stroke.primary },
  row: { gap: SPACE_BETWEEN_TABS, paddingHorizontal: SPACE_BETWEEN_TABS },
  tab: { justifyContent: 'center', paddingVertical: VERTICAL_SPACE },
  pressed: { opacity: 0.7 },
}));
