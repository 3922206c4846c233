/*
 * Draws a text field whose text the owner holds, with optional title, helper text, icons, counter
 * and error row. `useInputState` turns the error, focus and disabled flags into one state,
 * `stylesCreator` turns that state into a border colour, and focus events from the inner
 * `TextInput` feed back into the same hook. `value` comes in and edits go out through
 * `onChangeText`, except those longer than `maxLength`. With `onInputPress` the same field only
 * shows the value, inside a `Pressable` that takes the presses.
 */
import type { Ref } from 'react';
import {
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { onlyDrawn } from '#/platform/accessibility/onlyDrawn';
import { Pressable } from '#/platform/controls/Pressable';
import { TextInput } from '#/platform/controls/TextInput';
import { Text } from '#/platform/text/Text';
import { SvgButton } from '../buttons/SvgButton';
import type { LegacyIcon, LegacyIconProps } from '../icons/LegacyIcon';
import { ErrorIconSVG, HelpIconSVG } from '../icons/legacyIcons';
import { stylesCreator } from './baseInputStyles';
import { useInputState } from './useInputState';

export type BaseInputProps = Omit<TextInputProps, 'value' | 'style'> & {
  /**
   * Required, since it is both sliced for display and measured for the counter.
   */
  value: string;
  ref?: Ref<TextInputInstance>;
  fieldTitle?: string;
  /**
   * The help icon shows only when this, `onHelpIconPress` and `fieldTitle` are all given, because
   * it sits in the title's row.
   */
  showHelpIcon?: boolean;
  onHelpIconPress?: () => void;
  helperText?: string;
  LeftIcon?: LegacyIcon;
  /**
   * Without it the left icon is drawn as a plain view instead of a button.
   */
  onLeftIconPress?: () => void;
  leftIconProps?: LegacyIconProps;
  RightIcon?: LegacyIcon;
  onRightIconPress?: () => void;
  /**
   * Needed together with `RightIcon` and `onRightIconPress`. Unlike the left icon, this one has no
   * plain variant for when there is nothing to press.
   */
  showRightIcon?: boolean;
  rightIconProps?: LegacyIconProps;
  /** By default the field's name. */
  rightIconAccessibilityLabel?: string;
  /** Shows how many characters of `maxLength` are in use. */
  showCounterText?: boolean;
  /**
   * Takes the place of `helperText` as the accessibility hint, so it can be heard even when
   * `showErrorText` is false.
   */
  errorText?: string;
  /** Without the row an error shows in the border alone. */
  showErrorText?: boolean;
  isDisabled?: boolean;
  /** Draws the focus while the user edits the value elsewhere, such as in the chart. */
  isFocused?: boolean;
  /** Makes the field a button, which opens a picker or another screen. */
  onInputPress?: () => void;
  /**
   * For the text itself. The box around it takes `inputContainerStyles`.
   */
  style?: StyleProp<TextStyle>;
  helperTextStyles?: StyleProp<TextStyle>;
  inputContainerStyles?: StyleProp<ViewStyle>;
  errorContainerStyles?: StyleProp<ViewStyle>;
  pressableStyles?: StyleProp<ViewStyle>;
  counterTextStyles?: StyleProp<TextStyle>;
};

const ICON_SIZE = { width: 16, height: 16 };

export const BaseInput = ({
  value,
  fieldTitle,
  showHelpIcon = false,
  onHelpIconPress,
  helperText,
  LeftIcon,
  onLeftIconPress,
  leftIconProps,
  RightIcon,
  onRightIconPress,
  showRightIcon = false,
  rightIconProps,
  rightIconAccessibilityLabel,
  showCounterText = false,
  errorText,
  showErrorText = true,
  isDisabled = false,
  isFocused,
  onInputPress,
  onChangeText,
  onFocus,
  onBlur,
  maxLength,
  style,
  helperTextStyles,
  inputContainerStyles,
  errorContainerStyles,
  pressableStyles,
  counterTextStyles,
  testID,
  ...props
}: BaseInputProps) => {
  // Has to run before `useTheme`, because the styles depend on the state.
  const { state, handleFocus, handleBlur } = useInputState({ errorText, isFocused, isDisabled });
  const { theme, styles } = useTheme(stylesCreator, { state, hasLeftIcon: !!LeftIcon });
  const { common, product } = theme.colors;
  // Names a part after the whole: 'email' gives 'email.counterText'. Without a `testID` the parts
  // get none either.
  const part = (name: string) => testID && `${testID}.${name}`;
  // With `maxLength` 4 and the value 'abcdef' the field shows 'abcd', while the counter, which
  // measures `value`, reads '6 / 4'. Without a `maxLength` the slice keeps the whole text.
  const shownText = value.slice(0, maxLength);
  const leftIcon = { ...ICON_SIZE, fillSecondary: product.text.subdued, ...leftIconProps };
  const rightIcon = {
    ...ICON_SIZE,
    fill: product.forms.bg.default,
    fillSecondary: product.text.subdued,
    ...rightIconProps,
  };

  // Built once, then placed either straight into the box or inside the `Pressable`. `props` comes
  // after the defaults, so a caller can replace `autoComplete` or the label, and it also carries
  // `ref` to the `TextInput`. `maxLength` was taken out of `props`, so the input never learns of
  // it and the check in `onChangeText` alone keeps the limit.
  const field = (
    <TextInput
      value={shownText}
      editable={!isDisabled}
      keyboardAppearance={theme.dark ? 'dark' : 'light'}
      placeholderTextColor={product.text.subdued}
      autoComplete="off"
      accessibilityLabel={fieldTitle ?? props.placeholder}
      accessibilityHint={errorText || helperText}
      aria-invalid={!!errorText}
      tabIndex={onInputPress && -1}
      testID={testID}
      {...props}
      onChangeText={(text) => {
        // A longer edit is refused whole, not cut: with `maxLength` 5 and 'hello' in the field,
        // pasting 'xy' reports nothing. A text of exactly `maxLength` characters still passes.
        if (maxLength === undefined || text.length <= maxLength) onChangeText?.(text);
      }}
      onFocus={(event) => {
        // The field's own focus counts here even if the owner never passes `isFocused`.
        handleFocus();
        onFocus?.(event);
      }}
      onBlur={(event) => {
        // Ends only the 'Focused' state. An error or a disabled look outlives the blur.
        handleBlur();
        onBlur?.(event);
      }}
      style={[styles.field, style]}
    />
  );

  // `onInputPress` decides what fills the box. In the button variant touches pass through the
  // field to the `Pressable`, whose label joins the title with the text, or with the placeholder
  // while the text is empty: 'Size' and 'Choose' become 'Size, Choose'. A missing title is
  // filtered out, so no stray comma is read.
  return (
    <View>
      {fieldTitle && (
        <View style={styles.titleRow}>
          <Text testID={part('fieldTitle')} style={styles.title}>
            {fieldTitle}
          </Text>
          {showHelpIcon && onHelpIconPress && (
            <SvgButton
              Icon={HelpIconSVG}
              fill={common.white}
              fillSecondary={common.darkGrey}
              accessibilityLabel={fieldTitle}
              hitSlop={10}
              onPress={onHelpIconPress}
            />
          )}
        </View>
      )}
      {helperText && (
        <Text testID={part('helperText')} style={[styles.helperText, helperTextStyles]}>
          {helperText}
        </Text>
      )}
      <View
        {...(!onInputPress && keepFocus)}
        testID={part('inputContainer')}
        style={[styles.box, inputContainerStyles]}
      >
        {LeftIcon && onLeftIconPress && (
          <SvgButton
            Icon={LeftIcon}
            iconProps={leftIcon}
            testID={part('leftIcon')}
            // It does what a press on the field does.
            aria-hidden
            tabIndex={-1}
            buttonStyles={styles.leftIcon}
            onPress={onLeftIconPress}
          />
        )}
        {LeftIcon && !onLeftIconPress && (
          <View testID={part('leftIcon')} style={styles.leftIcon}>
            <LeftIcon {...leftIcon} />
          </View>
        )}
        {onInputPress ? (
          <Pressable
            testID={part('inputPressable')}
            accessibilityRole="button"
            accessibilityLabel={[fieldTitle, shownText || props.placeholder].filter(Boolean).join(', ')}
            accessibilityState={{ disabled: isDisabled }}
            disabled={isDisabled}
            onPress={onInputPress}
            style={[styles.pressable, pressableStyles]}
          >
            {/* Screen readers would offer to type into it. */}
            <View {...onlyDrawn} style={{ flexDirection: 'row', pointerEvents: 'none' }}>
              {field}
            </View>
          </Pressable>
        ) : (
          field
        )}
        {showCounterText && maxLength !== undefined && (
          <Text testID={part('counterText')} style={[styles.counter, counterTextStyles]}>
            {`${value.length} / ${maxLength}`}
          </Text>
        )}
        {showRightIcon && RightIcon && onRightIconPress && (
          <SvgButton
            Icon={RightIcon}
            iconProps={rightIcon}
            testID={part('rightIcon')}
            accessibilityLabel={rightIconAccessibilityLabel ?? fieldTitle ?? props.placeholder}
            disabled={isDisabled}
            buttonStyles={styles.rightIcon}
            onPress={onRightIconPress}
          />
        )}
      </View>
      {errorText && showErrorText && (
        <View accessibilityLiveRegion="polite" style={[styles.errorRow, errorContainerStyles]}>
          <ErrorIconSVG fillSecondary={product.forms.border.error} />
          <Text testID={part('error')} style={styles.errorText}>
            {errorText}
          </Text>
        </View>
      )}
    </View>
  );
};
