/*
 * Draws a labelled text field with optional mask, validation rules, suggestions and two buttons at
 * its end. The owner holds the text; this component keeps only the focus, from which it derives
 * the error look and the clear button. Text passes through getShownText on its way into a plain
 * input, and direction marks are stripped from each change on its way out, so the owner works with
 * clean text. The frame around the input comes from InputFieldWrapperView, and useSuggestionKeys
 * tracks the marked suggestion that the input and the box both refer to.
 */
import { type Ref, useId, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { getComboBoxProps } from '#/platform/accessibility/comboBox';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { MaskedTextInput, type TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { TextInput } from '#/platform/controls/TextInput';
import { isRTL } from '#/platform/language/layoutDirection';
import { loadLater } from '#/platform/loading/loadLater';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { IconName } from '../icons/iconList';
import { IconButtonView } from './IconButtonView';
import { InputFieldWrapperView } from './InputFieldWrapperView';
import { getSuggestionItemMinHeight, type InputSize, type ValidationRule } from './inputStyles';
import { getShownText, isCredential, stripBidiControls } from './inputText';
import { useSuggestionKeys } from './useSuggestionKeys';
import { ValidationRuleListView } from './ValidationRuleListView';

// Few fields make suggestions, and the box brings animations along.
const AutoSuggestBoxView = loadLater(async () => (await import('./AutoSuggestBoxView')).AutoSuggestBoxView);

/**
 * The native value and change props are replaced by stricter ones: value is required and there is
 * no onChange. Here style means the text of the input, and containerStyle the frame with its label
 * and messages.
 */
export type TextInputViewProps = Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText' | 'style'> & {
  value: string;
  /** A masked field reports the digits between its fixed characters, too. */
  onChangeText: (text: string, extracted?: string) => void;
  label?: string;
  helperText?: string;
  /** Takes the place of the helper text. */
  errorText?: string;
  /** Without it, a rule that is broken makes the field look wrong once the user has left it. */
  hasError?: boolean;
  isDisabled?: boolean;
  size?: InputSize;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onInfoPress?: () => void;
  /** Takes the place of both the helper text and the error text. */
  validationRules?: ValidationRule[];
  onValidationRulesLayout?: (event: LayoutChangeEvent) => void;
  /** Shown under the field until the owner takes them away. */
  suggestions?: string[];
  onSuggestionPress?: (suggestion: string) => void;
  endIcon?: IconName;
  onEndIconPress?: () => void;
  endIconAccessibilityLabel?: string;
  /** Offers a button that clears the field while it is being edited. */
  onClear?: () => void;
  clearAccessibilityLabel?: string;
  /** Each "0" stands for one digit, and everything else for itself. */
  inputMask?: string;
  inputRef?: Ref<TextInputHandle>;
};

/**
 * One shared array, so a field without suggestions passes the same reference to the hook at each
 * render.
 */
const NO_SUGGESTIONS: string[] = [];

/**
 * Above and below an icon of 16 this makes a touch area 48 high.
 */
const TOUCH_MARGIN = 16;

/** Two buttons side by side share the space between them. */
const getTouchAreas = (hasBoth: boolean, gap: number) => {
  // Start and end follow the reading direction, but a hit slop knows only left and right, so the
  // two are swapped in a right-to-left layout. area(32, 4) gives left 32 and right 4, or left 4
  // and right 32 when mirrored.
  const area = (start: number, end: number) => ({
    top: TOUCH_MARGIN,
    bottom: TOUCH_MARGIN,
    left: isRTL ? end : start,
    right: isRTL ? start : end,
  });
  // With a gap of 8, both buttons reach 4 toward each other and their areas meet without
  // overlapping. A press between them therefore has one clear target. A button that stands alone
  // gets its full reach on both sides.
  return {
    endIcon: area(32, hasBoth ? gap / 2 : 32),
    clear: area(hasBoth ? gap / 2 : TOUCH_MARGIN, 30),
  };
};

export const TextInputView = ({
  value,
  onChangeText,
  label,
  helperText,
  errorText,
  hasError,
  isDisabled = false,
  size,
  style,
  containerStyle,
  onInfoPress,
  testID,
  onFocus,
  onBlur,
  onKeyPress,
  validationRules,
  onValidationRulesLayout,
  suggestions,
  onSuggestionPress,
  endIcon,
  onEndIconPress,
  endIconAccessibilityLabel = label,
  onClear,
  clearAccessibilityLabel,
  inputMask,
  inputRef,
  ...props
}: TextInputViewProps) => {
  const styles = useStyles();
  const { theme } = styles;
  const [isFocused, setIsFocused] = useState(false);
  // Connects the input with the suggestion box: the combo box props and the box receive the same
  // id.
  const listId = useId();
  // The hook also gets the press handler, so choosing by key and choosing by tap report to the
  // owner in the same way.
  const { marked, handleKeyPress } = useSuggestionKeys(suggestions ?? NO_SUGGESTIONS, onSuggestionPress);
  // Without a test id the parts get none either, instead of one that starts with "undefined".
  const part = (name: string) => testID && `${testID}.${name}`;

  // The largest size is the one with several lines.
  const isMultiline = size === 'XL';
  // Counts only rules in the invalid state. A rule that is neither valid nor invalid does not make
  // the field look wrong, though it is listed among the open ones.
  const isRuleBroken = validationRules?.some((rule) => rule.validationState === 'invalid');
  // Joins what is still to be met for the accessibility hint. Without rules it is undefined, and
  // the hint falls back to the error or helper text. When all rules are valid it is an empty
  // string, which does not fall back, so the field has no hint at all.
  const openRules = validationRules
    ?.filter((rule) => rule.validationState !== 'valid')
    .map((rule) => rule.label)
    .join(', ');
  // A given hasError wins, even when it is false. Otherwise a broken rule counts whenever the
  // field is not focused, which includes the time before the first visit.
  const hasErrorLook = hasError ?? (!isFocused && isRuleBroken);
  // An error text marks the input as invalid for screen readers even if hasError is false, since
  // the message is there to be read.
  const isInvalid = Boolean(hasErrorLook || errorText);
  // An empty list keeps the box closed, but the input still gets its combo box props, because they
  // depend on the list being given and not on its length.
  const isOpen = Boolean(suggestions?.length);
  const showsEndIcon = Boolean(endIcon && onEndIconPress);
  // The button lives only as long as the focus. The row therefore spreads keepFocus, as a press
  // that took the focus would remove the button before the click arrives.
  const showsClear = Boolean(isFocused && onClear && !isDisabled);
  const touchAreas = getTouchAreas(showsEndIcon && showsClear, theme.spacing[8]);

  // The order matters. What stands before the spread props is a default that the caller may
  // replace, such as the label or the keyboard appearance. What stands after them is fixed,
  // because the component depends on it. The caller's own focus, blur and key handlers were taken
  // out of the props above and are called from the handlers below, and the caller's style is
  // applied last.
  const inputProps: TextInputProps = {
    accessibilityLabel: label,
    accessibilityHint: (openRules ?? (errorText || helperText)) || undefined,
    ...(suggestions && getComboBoxProps({ listId, isOpen, marked })),
    cursorColor: theme.colors.stroke.focused,
    placeholderTextColor: isDisabled ? theme.colors.text.disabled : theme.colors.text.secondary,
    editable: !isDisabled,
    multiline: isMultiline,
    keyboardAppearance: theme.dark ? 'dark' : 'light',
    ...props,
    testID: part('input'),
    // Records the focus first and then tells the caller, whose handler is optional.
    onFocus: (event) => {
      setIsFocused(true);
      onFocus?.(event);
    },
    // Leaving the field hides the clear button and lets a broken rule show.
    onBlur: (event) => {
      setIsFocused(false);
      onBlur?.(event);
    },
    // The suggestions see each key before the caller does, and the caller is told of it even if it
    // moved the mark or chose an entry.
    onKeyPress: (event) => {
      handleKeyPress(event);
      onKeyPress?.(event);
    },
    style: [
      styles.input,
      size === 'LG' && styles.large,
      isRTL && styles.leftToRight,
      isDisabled && styles.disabled,
      isMultiline && styles.multiline,
      style,
    ],
  };

  // Any given list of rules, even an empty one, becomes the helper content and so replaces the
  // helper and error texts. Both inputs take the same props, but only the plain one shows text
  // prepared by getShownText, which is told to mark it in right-to-left layouts unless the field
  // holds a credential. The whole field is raised while suggestions are open, so that the box
  // covers the fields that follow. The view around the box has no height and sits at the bottom
  // edge of the row, which makes the box hang right under the field.
  return (
    <InputFieldWrapperView
      label={label}
      errorText={errorText}
      helperText={helperText}
      onInfoPress={onInfoPress}
      isDisabled={isDisabled}
      isFocused={isFocused}
      hasError={hasErrorLook}
      testID={part('wrapper')}
      size={isMultiline ? undefined : size}
      style={[containerStyle, isOpen && styles.raised]}
      inputContainerProps={{ style: styles.box }}
      helperContent={
        validationRules && (
          <ValidationRuleListView
            rules={validationRules}
            size={size}
            onLayout={onValidationRulesLayout}
            testID={part('validationRules')}
          />
        )
      }
    >
      <View {...keepFocus} style={styles.row}>
        {inputMask ? (
          <MaskedTextInput
            {...inputProps}
            aria-invalid={isInvalid}
            ref={inputRef}
            mask={inputMask}
            value={value}
            onChangeText={(text, extracted) =>
              onChangeText(stripBidiControls(text), extracted && stripBidiControls(extracted))
            }
          />
        ) : (
          <TextInput
            {...inputProps}
            aria-invalid={isInvalid}
            ref={inputRef as Ref<TextInputInstance>}
            value={getShownText({ value, isMultiline, isMarked: isRTL && !isCredential(props) })}
            onChangeText={(text) => onChangeText(stripBidiControls(text))}
          />
        )}
        {endIcon && onEndIconPress && (
          <IconButtonView
            icon={endIcon}
            size={16}
            accessibilityLabel={endIconAccessibilityLabel}
            disabled={isDisabled}
            hitSlop={touchAreas.endIcon}
            testID={part('iconButton')}
            onPress={onEndIconPress}
          />
        )}
        {showsClear && (
          <IconButtonView
            icon="CrossCircle"
            size={16}
            tint={theme.colors.icon.secondary}
            accessibilityLabel={clearAccessibilityLabel}
            // It leaves together with the focus, which would get lost on it.
            tabIndex={-1}
            hitSlop={touchAreas.clear}
            testID={part('clearButton')}
            onPress={onClear}
          />
        )}
        <View style={styles.suggestions}>
          {suggestions && isOpen && (
            <AutoSuggestBoxView
              id={listId}
              accessibilityLabel={label}
              marked={marked}
              suggestions={suggestions}
              onSuggestionSelect={onSuggestionPress}
              suggestionItemMinHeight={getSuggestionItemMinHeight(theme, size)}
              style={styles.suggestionBox}
              testID={testID}
            />
          )}
        </View>
      </View>
    </InputFieldWrapperView>
  );
};

/**
 * The zIndex of 1 keeps the box of the field, and the suggestions inside it, above the message
 * line, and the 2 lifts the open field over its siblings. The negative margin of the row cancels
 * the stroke.sm that the container spends on either border or padding. The suggestions are
 * positioned absolutely, so opening them moves nothing else on the screen.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, spacing, stroke, typeface } = theme;
  // The default font of the input. The large style spreads another typeface over it and thus has
  // to come later in the style list.
  const { fontFamily, fontSize } = typeface.label.sm;
  return {
    theme,
    box: { zIndex: 1 },
    raised: { zIndex: 2 },
    // Covers the border, so that nothing in the box moves with it.
    row: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing[8],
      paddingHorizontal: spacing[12],
      margin: -stroke.sm,
    },
    input: {
      flex: 1,
      minWidth: 0,
      minHeight: spacing[48],
      color: colors.text.primary,
      fontFamily,
      fontSize,
      textAlign: 'left',
    },
    large: { minHeight: spacing[56], ...typeface.label.md },
    leftToRight: { writingDirection: 'ltr' },
    disabled: { color: colors.text.disabled },
    multiline: { height: 'auto', minHeight: spacing[80], paddingVertical: 15, textAlignVertical: 'top' },
    suggestions: { position: 'absolute', start: 0, end: 0, bottom: 0 },
    suggestionBox: { position: 'absolute', top: 0, width: '100%', marginTop: spacing[8] },
  };
});
