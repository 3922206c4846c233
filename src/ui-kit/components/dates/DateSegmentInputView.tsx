/*
 * Draws a box for a few digits, with an optional icon button at its end. The text belongs to the
 * owner, who passes the value and its handlers; they reach the input through the spread props.
 * Only the focus is tracked here, because the look of the surrounding container depends on it, and
 * it is passed on to the owner as well. Settings written after the spread win over what the owner
 * passes.
 */
import { type Ref, useState } from 'react';
import type { TextInputInstance, TextInputProps } from 'react-native';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { TextInput } from '#/platform/controls/TextInput';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { IconName } from '../icons/iconList';
import { IconButtonView } from '../inputs/IconButtonView';
import { InputContainerView } from '../inputs/InputContainerView';
import { useInputContainerState } from '../inputs/useInputContainerState';

/**
 * Limits the owner to these input props, so the keyboard mode and the colours can't be set from
 * outside.
 */
type DateSegmentInputViewProps = Pick<
  TextInputProps,
  | 'value'
  | 'onChangeText'
  | 'onKeyPress'
  | 'onSubmitEditing'
  | 'maxLength'
  | 'placeholder'
  | 'testID'
  | 'accessibilityLabel'
  | 'autoComplete'
> & {
  /**
   * Travels with the spread props to the text input, which lets the owner move the focus between
   * boxes.
   */
  ref?: Ref<TextInputInstance>;
  /**
   * Called without the event, unlike the handler of the same name on a text input.
   */
  onFocus: () => void;
  onBlur: () => void;
  isDisabled: boolean;
  hasError: boolean;
  /** The box's share of the row. */
  flex: number;
  /** Shown as a button when both the icon and its handler are given. */
  endIcon?: IconName;
  /**
   * Without this handler the icon isn't drawn at all.
   */
  onEndIconPress?: () => void;
  endIconAccessibilityLabel?: string;
};

/** One box of digits. */
export const DateSegmentInputView = ({
  testID,
  onFocus,
  onBlur,
  isDisabled,
  hasError,
  flex,
  endIcon,
  onEndIconPress,
  endIconAccessibilityLabel,
  ...props
}: DateSegmentInputViewProps) => {
  const styles = useStyles();
  const [isFocused, setIsFocused] = useState(false);
  const part = (name: string) => testID && `${testID}.${name}`;
  // Also decides the input's right padding, so that the digits and the button share the room.
  const hasButton = endIcon && onEndIconPress;
  // The container state comes from a hook called within the markup, so no early return may be put
  // before it. With a submit handler the input keeps its focus on submit, which leaves the next
  // step to the owner.
  return (
    <InputContainerView
      {...keepFocus}
      testID={part('box')}
      state={useInputContainerState({ isDisabled, hasError, isFocused })}
      style={[styles.box, { flex }]}
    >
      <TextInput
        {...props}
        testID={testID}
        aria-invalid={hasError}
        editable={!isDisabled}
        inputMode="numeric"
        // A full box takes no more digits, so what is typed has to take their place.
        selectTextOnFocus
        submitBehavior={props.onSubmitEditing && 'submit'}
        maxFontSizeMultiplier={LARGEST_SCALE}
        keyboardAppearance={styles.keyboardAppearance}
        cursorColor={styles.cursorColor}
        placeholderTextColor={isDisabled ? styles.disabled.color : styles.placeholderColor}
        onFocus={() => {
          // The box's own state is set along with the call to the owner; dropping either leaves
          // the look or the owner out of step.
          setIsFocused(true);
          onFocus();
        }}
        onBlur={() => {
          setIsFocused(false);
          onBlur();
        }}
        style={[styles.input, hasButton && styles.besideButton, isDisabled && styles.disabled]}
      />
      {hasButton && (
        <IconButtonView
          testID={part('iconButton')}
          icon={endIcon}
          size={16}
          tint={isDisabled ? styles.disabledIconColor : undefined}
          disabled={isDisabled}
          onPress={onEndIconPress}
          accessibilityLabel={endIconAccessibilityLabel}
          containerStyle={styles.button}
          hitSlop={TOUCH_AREA}
        />
      )}
    </InputContainerView>
  );
};

/** Four larger digits would not fit beside the button on a small phone. */
const LARGEST_SCALE = 1.4;

/**
 * Around the 16-point icon this makes 48 points in height and 44 in width; it reaches less far on
 * the right, towards the edge of the box.
 */
const TOUCH_AREA = { top: 16, bottom: 16, left: 16, right: 12 };

const useStyles = makeStyles(({ theme: { colors, dark, spacing, stroke, typeface } }) => {
  const { fontFamily, fontSize } = typeface.label.sm;
  // The stroke is taken off, so that stroke and inset together come to spacing[12].
  const inset = spacing[12] - stroke.sm;
  // Mixes single colours with styles. The disabled style has to follow the input style in the list
  // to replace its colour, and the zero minimum width lets the input shrink within a narrow row.
  return {
    keyboardAppearance: dark ? 'dark' : 'light',
    cursorColor: colors.stroke.accent.blue.default,
    placeholderColor: colors.text.secondary,
    disabledIconColor: colors.icon.disabled,
    box: { height: spacing[48], alignItems: 'center' },
    input: {
      flex: 1,
      minWidth: 0,
      alignSelf: 'stretch',
      paddingVertical: 0,
      paddingHorizontal: inset,
      color: colors.text.primary,
      fontFamily,
      fontSize,
      writingDirection: 'ltr',
    },
    besideButton: { paddingRight: spacing[4] },
    disabled: { color: colors.text.disabled },
    // The boxes run left to right in every language.
    button: { marginRight: inset },
  };
});
