/*
 * Draws a row of tabs for a value that its owner holds: a press calls `onValueChange`, and the
 * selection moves once the new `value` comes back. The options either share the full width or sit
 * in a sideways scroller that brings the selected one to its centre. Layout events feed both the
 * scrolling and, with animation, the frames that place the shared indicator. Both layouts take the
 * same content and the same arrow-key handling.
 */
import { useEffect } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useAutoHorizontalItemsScroll } from '../chips/useAutoHorizontalItemsScroll';
import { KeepFreeView } from '../layout/KeepFreeView';
import { TabsIndicatorView } from './TabsIndicatorView';
import { TabsOptionView } from './TabsOptionView';
import { getTabsOptionSizeConfig, type TabsSize, type TabsVariant } from './tabsOptionStyles';
import { useOptionFrames } from './useOptionFrames';

type TabsOption = {
  value: string;
  label: string;
  badge?: string;
  /** The badge keeps its place. */
  hideBadge?: boolean;
  disabled?: boolean;
};

type TabsViewProps = {
  options: readonly TabsOption[];
  /**
   * Should match the `value` of one option. Those also serve as React keys and as keys of the
   * measured frames, so they must be unique.
   */
  value: string;
  /** The owner changes `value` in it. */
  onValueChange: (value: string) => void;
  /**
   * Options derive theirs from it: 'tabs' and the value 'limit' give 'tabs.option.limit'.
   */
  testID?: string;
  size?: TabsSize;
  variant?: TabsVariant;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** The options share the width. Otherwise they scroll. */
  fillWidth?: boolean;
  /** One indicator springs from option to option. */
  withAnimation?: boolean;
  showUnderlineBaseline?: boolean;
};

/** Options of which one is selected. */
export const TabsView = ({
  options,
  value,
  onValueChange,
  testID,
  size = 'Medium',
  variant = 'button',
  style,
  disabled = false,
  fillWidth = false,
  withAnimation = false,
  showUnderlineBaseline = true,
}: TabsViewProps) => {
  const styles = useStyles();
  // The frames can be undefined, and until they are there no shared indicator is mounted. They are
  // collected only with `withAnimation`.
  const [frames, keepFrame] = useOptionFrames(options.map((option) => option.value));
  const isUnderline = variant === 'underline';
  // For an offset of 100, a width of 80 and an inset of 12, the underline goes to 112 with a width
  // of 56, while the button variant covers the full 80 from 100. A value without a frame gives 0
  // for both, so the indicator has no width.
  const selected = frames?.get(value);
  const { scrollRef, onScrollViewLayout, onContentSizeChange, onItemLayout, scrollToCenter } =
    useAutoHorizontalItemsScroll();
  // Runs after mounting and whenever `value` changes, so a selection made by the owner without a
  // press is scrolled to as well.
  useEffect(() => scrollToCenter(value), [value, scrollToCenter]);

  // The indicator comes before the options, so that they are painted over it and their labels stay
  // readable. Its inset is always asked for the underline variant, the only one that uses it.
  // Options draw their own indicator only without animation, or there would be two. With
  // `fillWidth` they get two lines, because a share of the width may be too narrow for a label.
  const content = (
    <>
      {withAnimation && frames && (
        <TabsIndicatorView
          variant={variant}
          offset={selected?.offset ?? 0}
          width={selected?.width ?? 0}
          inset={getTabsOptionSizeConfig(size, true, styles.theme).paddingHorizontal}
        />
      )}
      {options.map((option) => (
        <TabsOptionView
          key={option.value}
          label={option.label}
          badge={option.badge}
          hideBadge={option.hideBadge}
          isSelected={option.value === value}
          disabled={disabled || option.disabled}
          size={size}
          variant={variant}
          numberOfLines={fillWidth ? 2 : 1}
          showSelectionIndicator={!withAnimation}
          style={fillWidth && styles.share}
          onLayout={(event) => {
            onItemLayout(option.value, event);
            // Only the shared indicator needs the frames, so they are not kept without it.
            if (withAnimation) keepFrame(option.value, event);
          }}
          onPress={() => onValueChange(option.value)}
          testID={testID && `${testID}.option.${option.value}`}
        />
      ))}
    </>
  );

  // With a shared indicator the options go without their state style, so in the button variant the
  // row itself provides the tonal ground that the indicator moves on.
  const track = withAnimation && !isUnderline && styles.track;
  // `fullWidth` follows `row`, so its gap of `spacing[16]` replaces that of `spacing[8]`. With
  // `fillWidth` no scroll view is mounted and `scrollRef` stays unattached, so there is nothing to
  // scroll.
  return (
    <View style={[styles.container, style]}>
      {fillWidth ? (
        <View
          {...tabKeys}
          accessibilityRole="tablist"
          testID={testID}
          style={[styles.row, styles.fullWidth, track]}
        >
          {content}
        </View>
      ) : (
        <ScrollView
          {...sidewaysRow}
          {...tabKeys}
          ref={scrollRef}
          accessibilityRole="tablist"
          testID={testID}
          onLayout={onScrollViewLayout}
          onContentSizeChange={onContentSizeChange}
          style={[styles.scroller, track]}
          contentContainerStyle={[styles.row, isUnderline && styles.atBottom]}
        >
          {content}
        </ScrollView>
      )}
      {isUnderline && showUnderlineBaseline && <View style={styles.baseline} />}
      {isUnderline && <KeepFreeView />}
    </View>
  );
};

/**
 * `share` gives the options equal widths whatever their labels: `flex: 1` starts them all from
 * nothing, and `minWidth: 0` keeps a long label from forcing its tab wider. The baseline is out of
 * the flow and lets presses through, so showing it moves no tab and blocks none.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, stroke } = theme;
  return {
    theme,
    container: { position: 'relative' },
    scroller: { flexGrow: 0, alignSelf: 'flex-start', maxWidth: '100%' },
    row: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
    atBottom: { alignItems: 'flex-end' },
    fullWidth: { width: '100%', gap: spacing[16] },
    share: { flex: 1, minWidth: 0 },
    track: { borderRadius: radius.sm, backgroundColor: colors.surface.tonal.default },
    baseline: {
      position: 'absolute',
      bottom: 0,
      start: 0,
      end: 0,
      height: stroke.xs,
      backgroundColor: colors.stroke.primary,
      pointerEvents: 'none',
    },
  };
});
