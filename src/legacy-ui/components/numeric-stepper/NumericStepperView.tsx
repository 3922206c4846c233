/*
 * Lays out a decimal field between a decrease and an increase button, and keeps no state but
 * whether the field has the focus. The owner's value passes through getShownText on its way into
 * the field, and typed text passes through stripBidiControls on its way back to onChangeText.
 * Presses go straight to the owner, who answers with a new value. Focus, error and an empty value
 * together decide the border, the place of the label and whether the hint shows. Label and hint
 * lie over the input, so all three take their sizes from getFigureStyle.
 */
import { type Ref, useState } from 'react';
import {
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { TextInput } from '#/platform/controls/TextInput';
import { getShownText, stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { FloatingLabelView } from './FloatingLabelView';
import { getBorderStyle } from './getBorderStyle';
import { getFigureStyle } from './getFigureStyle';
import { HintView } from './HintView';
import { StepperButton } from './StepperButton';

type NumericStepperViewProps = Omit<TextInputProps, 'value'> & {
  /** The field. */
  ref?: Ref<TextInputInstance>;
  /** The number as the owner writes it. The owner also steps and checks it. */
  value: string;
  /**
   * Also the spoken name of the field and the start of the buttons' names, unless an
   * accessibilityLabel is given.
   */
  label?: string;
  error?: boolean;
  increment?: (event: GestureResponderEvent) => void;
  decrement?: (event: GestureResponderEvent) => void;
  /**
   * A field that is not editable disables both buttons, whatever these two flags say.
   */
  incrementDisabled?: boolean;
  decrementDisabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  onContainerLayout?: (event: LayoutChangeEvent) => void;
};

/** A lot size or a price, to be typed or changed step by step. */
export const NumericStepperView = ({
  testID = 'numericStepper',
  label,
  accessibilityLabel = label,
  value,
  error = false,
  increment,
  decrement,
  placeholder,
  incrementDisabled = false,
  decrementDisabled = false,
  editable = true,
  containerStyle,
  onContainerLayout,
  onChangeText,
  onFocus,
  onBlur,
  style,
  ...props
}: NumericStepperViewProps) => {
  const styles = useStyles();
  const { theme } = styles;
  const [isFocused, setIsFocused] = useState(false);
  // An error goes before focus: a focused field with an error gets the error border.
  const state = isFocused ? 'focused' : 'default';
  const { texts } = useKit();
  // With the label "Lots" a button is called "Lots: Increase". With no name at all it is just the
  // action.
  const getButtonName = (action: string) =>
    accessibilityLabel ? `${accessibilityLabel}: ${action}` : action;

  // The order of the field's properties matters: those before the spread, such as the cursor
  // colour, can be replaced by the caller, while those after it, such as the input mode, cannot.
  return (
    <View
      {...keepFocus}
      testID={`${testID}.container`}
      onLayout={onContainerLayout}
      style={[styles.box, getBorderStyle(theme, error ? 'error' : state), containerStyle]}
    >
      <StepperButton
        variant="decrement"
        testID={`${testID}.decrement`}
        accessibilityLabel={getButtonName(texts.decrease)}
        disabled={decrementDisabled || !editable}
        onPress={decrement}
      />
      <View style={styles.field}>
        <TextInput
          accessibilityLabel={accessibilityLabel}
          cursorColor={theme.colors.stroke.focused}
          {...props}
          testID={`${testID}.input`}
          value={getShownText({ value, isMultiline: false, isMarked: true })}
          inputMode="decimal"
          editable={editable}
          allowFontScaling={false}
          contextMenuHidden
          keyboardAppearance={theme.dark ? 'dark' : 'light'}
          onFocus={(event) => {
            // The handler was taken out of the spread properties, so it has to be called here or
            // the caller would never hear of the focus.
            setIsFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            // The label sinks back only if the value is empty. With "0.50" it stays raised, and
            // with "" it returns to the middle and the hint goes.
            setIsFocused(false);
            onBlur?.(event);
          }}
          onChangeText={(text) => onChangeText?.(stripBidiControls(text))}
          style={[styles.input, label && styles.underLabel, !editable && styles.disabled, style]}
        />
        {label && (
          <FloatingLabelView
            label={label}
            isRaised={isFocused || value !== ''}
            isDisabled={!editable}
            testID={`${testID}.label`}
          />
        )}
        {placeholder && (
          <HintView
            hint={placeholder}
            isVisible={isFocused && value === ''}
            style={label && styles.underLabel}
          />
        )}
      </View>
      <StepperButton
        variant="increment"
        testID={`${testID}.increment`}
        accessibilityLabel={getButtonName(texts.increase)}
        disabled={incrementDisabled || !editable}
        onPress={increment}
      />
    </View>
  );
};

const useStyles = makeStyles(({ theme, fontScale }) => {
  const { colors, radius, spacing } = theme;
  // Both are already scaled by the capped text size, which is why the input itself has font
  // scaling turned off.
  const { figure, lineHeight } = getFigureStyle(theme, fontScale);
  // The padding under a label is one figure size, so a figure of 16 moves the middle of the text
  // down by 8. FloatingLabelView counts on that half when it places the label, so the two must
  // change together. The theme is handed on because the border, the cursor and the keyboard need
  // it while drawing.
  return {
    theme,
    box: {
      flexDirection: 'row',
      gap: spacing[16],
      padding: spacing[8],
      borderRadius: radius.sm,
      backgroundColor: colors.surface.tonal.default,
    },
    field: { flex: 1, minWidth: 0 },
    // Fills the area, so that a tap on the label reaches it.
    input: {
      flex: 1,
      minWidth: 0,
      minHeight: lineHeight,
      padding: 0,
      ...figure,
      textAlign: 'center',
      writingDirection: 'ltr',
      color: colors.text.primary,
    },
    underLabel: { paddingTop: figure.fontSize },
    disabled: { color: colors.text.disabled },
  };
});
