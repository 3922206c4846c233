/*
 * Draws one tab: a pressable with a label, an optional badge and, for the selected underlined one,
 * a line at the bottom. It keeps no selection of its own, but shows `isSelected` and reports
 * presses. Size and variant go through the helpers of `tabsOptionStyles`, which give the padding,
 * the label preset and the colours. A parent that moves one shared indicator turns this one's own
 * off and measures the tab through `onLayout`.
 */
import type { LayoutChangeEvent, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { wholeWords } from '#/platform/text/wholeWords';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import { TabsBadgeView } from './TabsBadgeView';
import {
  getTabsOptionLabelColor,
  getTabsOptionSizeConfig,
  getTabsOptionStateStyle,
  type TabsSize,
  type TabsVariant,
} from './tabsOptionStyles';

type TabsOptionViewProps = {
  label: string;
  badge?: string;
  /** The badge keeps its place. */
  hideBadge?: boolean;
  isSelected: boolean;
  disabled?: boolean;
  size: TabsSize;
  variant: TabsVariant;
  onPress?: () => void;
  testID?: string;
  /** Off where one indicator serves all options. */
  showSelectionIndicator?: boolean;
  /**
   * More than one line also lets the label shrink. Undefined and 1 both count as a single line.
   */
  numberOfLines?: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  labelStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
};

/**
 * The font size below which a label of several lines does not shrink.
 */
const SMALLEST_LABEL = 8;
/**
 * Widens the touch area above and below only, so that it does not reach over the tabs beside it.
 */
const TOUCH_MARGIN = { top: 5, bottom: 5 };

/** One of several options, of which one is selected. */
export const TabsOptionView = ({
  label,
  badge,
  hideBadge = false,
  isSelected,
  disabled = false,
  size,
  variant,
  onPress,
  testID,
  showSelectionIndicator = true,
  numberOfLines,
  onLayout,
  labelStyle,
  style,
}: TabsOptionViewProps) => {
  const styles = useStyles();
  const isUnderline = variant === 'underline';
  // `labelPreset` is taken out because it is no style. The rest goes into the style array as it
  // is, and its `paddingHorizontal` also places the line below.
  const { labelPreset, ...padding } = getTabsOptionSizeConfig(size, isUnderline, styles.theme);
  // Decides three things together: whether the content may wrap, whether the font shrinks to fit,
  // and how small it may get.
  const isMultiLine = numberOfLines !== undefined && numberOfLines > 1;
  // Without `showSelectionIndicator` both the state style and the line are left out, and selection
  // shows in the label and badge colours alone. The line starts and ends at the horizontal
  // padding: in a tab 100 wide with a padding of 12 it is 76 wide. A badge of '0' is still drawn,
  // since it is a string and not a number.
  return (
    <Pressable
      accessibilityRole="tab"
      accessibilityState={{ selected: isSelected, disabled }}
      disabled={disabled}
      hitSlop={TOUCH_MARGIN}
      testID={testID}
      onPress={onPress}
      onLayout={onLayout}
      style={[
        styles.surface,
        padding,
        isUnderline && styles.underline,
        showSelectionIndicator && getTabsOptionStateStyle(styles, isUnderline, isSelected),
        disabled && styles.disabled,
        style,
      ]}
    >
      <View style={[styles.content, isMultiLine ? styles.wrapping : styles.singleLine]}>
        <TextView
          testID={testID && `${testID}.label`}
          preset={labelPreset}
          color={getTabsOptionLabelColor(isUnderline, isSelected)}
          align="center"
          numberOfLines={numberOfLines}
          adjustsFontSizeToFit={isMultiLine}
          minFontSize={isMultiLine ? SMALLEST_LABEL : undefined}
          style={[isMultiLine && styles.wrappingLabel, labelStyle]}
        >
          {label}
        </TextView>
        {badge && (
          <TabsBadgeView
            label={badge}
            isSelected={isSelected}
            hidden={hideBadge}
            testID={testID && `${testID}.badge`}
          />
        )}
      </View>
      {isUnderline && isSelected && showSelectionIndicator && (
        <View
          style={[styles.indicator, { start: padding.paddingHorizontal, end: padding.paddingHorizontal }]}
        />
      )}
    </Pressable>
  );
};

/**
 * `active` and `inactive` are not used by name above: the styles go whole to
 * `getTabsOptionStateStyle`, so look there before renaming them. A single line neither grows nor
 * shrinks, which keeps its natural width in a scrolling row. A wrapping label needs `minWidth: 0`,
 * or a flex item would not get narrower than its content.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing } = theme;
  return {
    theme,
    surface: {
      position: 'relative',
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.sm,
    },
    underline: { borderRadius: radius.none, backgroundColor: colors.surface.transparent },
    active: { backgroundColor: colors.surface.inverse.primary },
    inactive: { backgroundColor: colors.surface.tonal.default },
    disabled: { opacity: 0.5 },
    content: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: spacing[4],
    },
    wrapping: { maxWidth: '100%' },
    singleLine: { flexGrow: 0, flexShrink: 0 },
    wrappingLabel: { flexShrink: 1, minWidth: 0, ...wholeWords },
    indicator: {
      position: 'absolute',
      bottom: 0,
      height: 2,
      borderRadius: radius.pill,
      backgroundColor: colors.surface.brand.default,
      pointerEvents: 'none',
    },
  };
});
