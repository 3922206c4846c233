/*
 * Draws a themed button with a label, icons and a badge, and merges the caller's styles into those
 * of its type and size. The outer view receives taps while the button is disabled, and the
 * pressable inside receives them otherwise, also during loading. The background and the label each
 * have a list of styles in which later entries win. The label's final colour is then passed on to
 * the icons and the spinner, so they change with it.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyButtonSize } from '#/legacy-ui/theme/buttonMeasures';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { getFontScale } from '#/platform/text/fontScale';
import { Text } from '#/platform/text/Text';
import { DisabledTapHandlerView } from '#/ui-kit/components/layout/DisabledTapHandlerView';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import type { LegacyIcon } from '../icons/LegacyIcon';
import { BaseBadge } from './BaseBadge';
import type { BadgeCount } from './baseBadgeRules';
import { type LegacyButtonType, stylesCreator } from './baseButtonStyles';
import { Spinner } from './Spinner';

export type BaseButtonProps = {
  text?: string;
  /** Names a button that shows only an icon. */
  accessibilityLabel?: string;
  buttonType?: LegacyButtonType;
  buttonSize?: LegacyButtonSize;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Hears of taps while the button is disabled. */
  onDisabledPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner in place of the label. The button goes on taking taps. */
  loading?: boolean;
  /** Draws the pressed look whatever the finger does. */
  isPressed?: boolean;
  /** For the type "Selected". */
  isSelected?: boolean;
  LeftIcon?: LegacyIcon;
  RightIcon?: LegacyIcon;
  rightIconStyles?: StyleProp<ViewStyle>;
  /**
   * Yields to the disabled colour, unlike `backgroundColor`, which stays while the button is
   * disabled.
   */
  textColor?: string;
  backgroundColor?: string;
  buttonStyles?: StyleProp<ViewStyle>;
  textStyles?: StyleProp<TextStyle>;
  textNumberOfLines?: number;
  allowFontScaling?: boolean;
  textMaxFontSizeMultiplier?: number;
  badge?: BadgeCount;
  testID?: string;
};

const ignore = () => {};

const ICON_SIZE = 16;
const SMALLEST_TOUCH = 44;

export const BaseButton = ({
  text,
  accessibilityLabel = text,
  buttonType = 'Primary',
  buttonSize,
  onPress,
  onLongPress,
  onDisabledPress = ignore,
  disabled = false,
  loading = false,
  isPressed = false,
  isSelected = false,
  LeftIcon,
  RightIcon,
  rightIconStyles,
  textColor,
  backgroundColor,
  buttonStyles,
  textStyles,
  textNumberOfLines = 1,
  allowFontScaling,
  textMaxFontSizeMultiplier = 1.3,
  badge,
  testID = '',
}: BaseButtonProps) => {
  const { styles } = useTheme(stylesCreator, { buttonType, buttonSize, text });
  // `flex` goes to the outer view, because that is the one laid out among the caller's other
  // views. Left on the inner one, it would not share out the caller's space. Flattening gives
  // undefined when there are no styles, hence the empty object.
  const { flex, ...ownStyle } = StyleSheet.flatten(buttonStyles) ?? {};
  const isChoice = buttonType === 'Selected';

  // Later entries win: the disabled grey covers the pressed look, the caller's style covers both,
  // `backgroundColor` covers that, and the look of a choice comes over everything.
  const getStyle = (pressed: boolean): StyleProp<ViewStyle> => [
    pressed ? styles.buttonStylePressed : styles.buttonStyle,
    disabled && styles.buttonStyleDisabled,
    ownStyle,
    // The caller's colour hides the pressed one.
    ownStyle.backgroundColor !== undefined && { opacity: pressed ? 0.9 : 1 },
    backgroundColor !== undefined && { backgroundColor },
    isChoice && (isSelected ? styles.buttonStyleSelectedActive : styles.buttonStyleSelectedInActive),
  ];

  // Here the disabled style comes after the caller's, so a disabled label loses its own colour
  // even if the background keeps one.
  const labelStyles: StyleProp<TextStyle> = [
    styles.textStyle,
    textStyles,
    textColor !== undefined && { color: textColor },
    disabled && styles.textStyleDisabled,
    isChoice && (isSelected ? styles.textStyleSelectedActive : styles.textStyleSelectedInActive),
  ];
  // The list has to be flattened to learn which colour won, since the icons and the spinner take a
  // single value.
  const labelColor = StyleSheet.flatten(labelStyles)?.color as string | undefined;
  // The main fill is the type's resting background, whatever colour the caller or the state gives
  // the button. Only the second fill follows the label.
  const iconProps = {
    width: ICON_SIZE,
    height: ICON_SIZE,
    fill: styles.buttonStyle.backgroundColor,
    fillSecondary: labelColor,
  };
  // The same limit as the label has: with a system scale of 2 and the default of 1.3 the result is
  // 1.3. Only an explicit false turns scaling off; leaving the prop out does not.
  const textScale = allowFontScaling === false ? 1 : Math.min(getFontScale(), textMaxFontSizeMultiplier);
  // Also the size of the spinner, so a button with one line of text keeps its height when loading
  // begins.
  const lineHeight = styles.textStyle.lineHeight * textScale;
  // Widens the touch area above and below up to 44. A line of 20 with a padding of 8 is 36 high,
  // so 4 are added on each side. A button that is already taller gets 0, as a negative slop would
  // shrink the area.
  const slop = Math.max(0, (SMALLEST_TOUCH - lineHeight) / 2 - styles.buttonStyle.paddingVertical);

  return (
    <DisabledTapHandlerView
      disabled={disabled}
      busy={disabled && loading}
      onPress={onDisabledPress}
      style={[styles.disabledTapHandlerView, flex !== undefined && { flex }]}
    >
      <Pressable
        {...testProps(testID)}
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ disabled, busy: loading, selected: isChoice ? isSelected : undefined }}
        disabled={disabled}
        hitSlop={{ top: slop, bottom: slop }}
        onPress={onPress}
        onLongPress={onLongPress}
        style={({ pressed }) => getStyle(pressed || isPressed)}
      >
        <View style={styles.buttonContent}>
          {LeftIcon && <LeftIcon {...iconProps} style={styles.iconLeftStyle} />}
          {loading ? (
            <Spinner testID={testID && `${testID}.spinner`} size={lineHeight} color={labelColor} />
          ) : (
            !!text && (
              <Text
                {...testProps(testID && `${testID}.text`)}
                numberOfLines={textNumberOfLines}
                ellipsizeMode="tail"
                allowFontScaling={allowFontScaling}
                maxFontSizeMultiplier={textMaxFontSizeMultiplier}
                style={labelStyles}
              >
                {text}
              </Text>
            )
          )}
          {RightIcon && <RightIcon {...iconProps} style={[styles.iconRightStyle, rightIconStyles]} />}
          <BaseBadge count={badge} testID={testID} containerStyle={styles.badge} />
        </View>
        {buttonSize === 'Large' && <KeepFreeView />}
      </Pressable>
    </DisabledTapHandlerView>
  );
};
