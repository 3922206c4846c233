/*
 * Draws a small chip with an optional icon, a label and a count, which serves either as a plain
 * button or as one tab of several. Whether `selected` was given decides the role, and its value
 * decides the colours and whether a tap does anything. The value is resolved while rendering,
 * inside `observer`, so a chip given a function over MobX state redraws when that state changes.
 * The styles come from the legacy theme.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { type Derived, resolveDerived } from '#/state/Derived';
import { family } from '#/ui-kit/tokens/typography';
import { PressableView } from './PressableView';

type DiscoverFilterChipViewProps = {
  text: string;
  Icon?: LegacyIcon;
  count?: number;
  /** A chip that is given this, true or false, is one tab of several. */
  selected?: Derived<boolean>;
  /** By default the selected chip is. */
  disabled?: boolean;
  onPress: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID: string;
};

/**
 * Counts above this show as 99 with a separate, smaller plus: 100 reads "99+", while 99 has no
 * plus.
 */
const LARGEST_COUNT = 99;
/**
 * Only above and below: a chip of the least height, 24, answers over 24 + 6 + 6 = 36.
 */
const TOUCH_MARGIN = { top: 6, bottom: 6 };

export const DiscoverFilterChipView = observer(
  ({
    text,
    Icon,
    count = 0,
    selected,
    disabled,
    onPress,
    buttonStyle,
    titleStyle,
    testID,
  }: DiscoverFilterChipViewProps) => {
    const { theme, styles } = useTheme(stylesCreator);
    const { product } = theme.colors;
    // Stays undefined for a chip without `selected`, which must not be turned into false:
    // undefined makes it a button, false an unselected tab.
    const isSelected = resolveDerived(selected);
    const iconColor = isSelected ? product.button.text.strong : product.text.strong;
    // A tap is dropped by leaving out `onPress`. With `disabled` not given, `isSelected` decides;
    // `disabled={false}` lets even a selected chip report its taps. The selected styles come last
    // in their lists, so they win over the caller's `buttonStyle` and `titleStyle`.
    return (
      <PressableView
        testID={testID}
        accessibilityRole={isSelected === undefined ? 'button' : 'tab'}
        aria-selected={isSelected}
        // Not for being selected: the chip would lose the keyboard's focus with the key that selects it.
        disabled={disabled}
        hitSlop={TOUCH_MARGIN}
        onPress={(disabled ?? isSelected) ? undefined : onPress}
        style={[styles.frame, buttonStyle, isSelected && styles.selectedFrame]}
      >
        {Icon && (
          <Icon width={16} height={16} fill={iconColor} fillSecondary={iconColor} style={styles.icon} />
        )}
        <Text numberOfLines={1} style={[styles.label, titleStyle, isSelected && styles.selectedLabel]}>
          {text}
        </Text>
        {count !== 0 && (
          <View style={styles.badge}>
            <Text style={styles.count}>{Math.min(count, LARGEST_COUNT)}</Text>
            {count > LARGEST_COUNT && <Text style={[styles.count, styles.more]}>+</Text>}
          </View>
        )}
      </PressableView>
    );
  },
);

const stylesCreator = ({ colors: { common, product }, radius, typeface }: LegacyTheme) =>
  ({
    frame: {
      minHeight: 24,
      alignSelf: 'flex-start',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 8,
      borderRadius: radius.xs,
      backgroundColor: product.button.secondary.default,
    },
    selectedFrame: { backgroundColor: product.button.selected.default },
    icon: { marginEnd: 5 },
    label: { ...typeface.label.s, textAlign: 'left', color: product.button.text.subdued },
    selectedLabel: { color: product.button.text.strong },
    badge: {
      minWidth: 16,
      minHeight: 16,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      marginStart: 8,
      paddingHorizontal: 3,
      borderRadius: radius.sm,
      backgroundColor: common.blue,
    },
    count: { fontFamily: family.emphasis.bold, fontSize: 9, color: product.button.text.strong },
    more: { alignSelf: 'flex-start', fontSize: 8 },
  }) as const;
