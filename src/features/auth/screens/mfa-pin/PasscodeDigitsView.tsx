import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, type TextInputProps, View } from 'react-native';
import { TextInput } from '#/platform/controls/TextInput';
import { isRTL } from '#/platform/language/layoutDirection';
import { InputContainerView } from '#/ui-kit/components/inputs/InputContainerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MFA_PIN_LENGTH } from '../../logic/readPin';

/** A keyboard that comes while the screen slides in makes it stutter. */
const FOCUS_DELAY_MS = 300;

const INDICES = Array.from({ length: MFA_PIN_LENGTH }, (_, index) => index);
/** A code reads from left to right in every language, so a mirrored row gets its boxes backwards. */
const BOXES = isRTL ? INDICES.toReversed() : INDICES;

type PasscodeDigitsViewProps = {
  value: string;
  errorText?: string;
  autoFocus?: boolean;
  accessibilityLabel: string;
  testID: string;
  inputRef?: Ref<TextInputInstance>;
  onChangeText: (text: string) => void;
  onBlur?: () => void;
  onSubmitEditing: () => void;
};

/** A box for each digit, under one field that nobody sees. So typing, pasting and autofill work as in any field. */
export const PasscodeDigitsView = ({
  value,
  errorText,
  autoFocus = true,
  inputRef,
  onBlur,
  ...props
}: PasscodeDigitsViewProps) => {
  const styles = useStyles();
  const input = useRef<TextInputInstance>(null);
  const [isFocused, setIsFocused] = useState(false);
  useImperativeHandle(inputRef, () => input.current!, []);
  useEffect(() => {
    if (!autoFocus) return undefined;
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [autoFocus]);

  // The caret cannot be seen, so it stays where the boxes say that it is.
  const keepCaretAtEnd: TextInputProps['onSelectionChange'] = ({ nativeEvent: { selection } }) => {
    const { length } = value;
    if (selection.start === selection.end && selection.end < length)
      input.current?.setSelection(length, length);
  };

  const focusedBox = isFocused ? Math.min(value.length, MFA_PIN_LENGTH - 1) : undefined;
  const drawBox = (index: number) => (
    <InputContainerView
      key={index}
      state={errorText ? 'error' : index === focusedBox ? 'focused' : 'default'}
      style={styles.box}
    >
      <TextView preset="Heading/LG" align="center" maxFontSizeMultiplier={1.5}>
        {value[index]}
      </TextView>
    </InputContainerView>
  );

  return (
    <View style={styles.column}>
      <View style={styles.boxes}>
        <View aria-hidden style={styles.row}>
          {BOXES.slice(0, MFA_PIN_LENGTH / 2).map(drawBox)}
          <TextView preset="Heading/LG" color="disabled" maxFontSizeMultiplier={1}>
            -
          </TextView>
          {BOXES.slice(MFA_PIN_LENGTH / 2).map(drawBox)}
        </View>
        <TextInput
          {...props}
          ref={input}
          value={value}
          aria-invalid={Boolean(errorText)}
          accessibilityHint={errorText || undefined}
          keyboardType="number-pad"
          keyboardAppearance={styles.isDark ? 'dark' : 'light'}
          textContentType="oneTimeCode"
          autoComplete="one-time-code"
          importantForAutofill="yes"
          autoCorrect={false}
          submitBehavior="submit"
          caretHidden
          style={styles.input}
          onSelectionChange={keepCaretAtEnd}
          onFocus={() => setIsFocused(true)}
          onBlur={() => {
            setIsFocused(false);
            onBlur?.();
          }}
        />
      </View>
      {errorText ? (
        <TextView preset="Label/SM" color="error" align="center" accessibilityLiveRegion="polite">
          {errorText}
        </TextView>
      ) : null}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { dark, spacing, typeface } }) => ({
  isDark: dark,
  column: { alignItems: 'center', gap: spacing[12] },
  boxes: { maxWidth: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  box: {
    width: spacing[40],
    height: spacing[48],
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  input: {
    ...StyleSheet.absoluteFill,
    // A field that is wholly invisible gets no touches, no menu for pasting and no autofill.
    opacity: 0.02,
    color: 'transparent',
    // An iPhone's browser zooms in on a field with smaller letters.
    fontSize: typeface.body.md.fontSize,
  },
}));
