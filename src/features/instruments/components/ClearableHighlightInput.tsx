/*
 * Wraps the platform's text input in a bordered box with an optional icon, a counter and a button
 * that empties it. The text lives in the caller's valueStore: typing and clearing both go through
 * setValue, and the observer draws the field again when the value changes. Only the focus is kept
 * here, for the colour of the border.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, type Ref, useDeferredValue, useState } from 'react';
import {
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { Appearing } from '#/platform/animation/Appearing';
import { Transitioning } from '#/platform/animation/Transitioning';
import { TextInput } from '#/platform/controls/TextInput';
import { isIOS } from '#/platform/device/isIOS';
import { Text } from '#/platform/text/Text';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { instrumentTestIds } from './instrumentTestIds';

/**
 * The component sets value and onChangeText itself from valueStore, so callers cannot pass a
 * second source for the text.
 */
type ClearableHighlightInputProps = Omit<TextInputProps, 'value' | 'onChangeText'> & {
  valueStore: { value: string; setValue: (text: string) => void };
  /** Without one, or with 0, there is no limit. */
  maximumCharacters?: number;
  /**
   * The counter sits beside the clear button and appears only with it, so an empty field shows no
   * 0. Five letters with a limit of 20 read 5/20, and without a limit just 5.
   */
  showCharacterCount?: boolean;
  IconLeft?: ReactNode;
  styleContainer?: StyleProp<ViewStyle>;
  textInputRef?: Ref<TextInputInstance>;
};

/**
 * A field of one line whose border lights up with the focus, and which can be emptied with a tap. It needs nothing
 * more in a sheet, which makes room for the keyboard of any input in it.
 */
export const ClearableHighlightInput = observer(
  ({
    valueStore,
    maximumCharacters,
    showCharacterCount = false,
    IconLeft,
    styleContainer,
    textInputRef,
    style,
    onFocus,
    onBlur,
    ...props
  }: ClearableHighlightInputProps) => {
    const styles = useStyles();
    const { clearableInput } = useStrings();
    const [isFocused, setIsFocused] = useState(false);
    // Read during render, which is what subscribes the observer to the store's value.
    const { value } = valueStore;
    // A search answers the first letter before this.
    const canClear = useDeferredValue(value !== '');
    // The order of props on the input matters. The test id, label, placeholder colour and keyboard
    // appearance stand before the spread and can be overridden by the caller; ref, value and the
    // handlers stand after it and cannot. The caller's style overrides the text style but not the
    // alignment, which comes last. The box works the other way round, as styleContainer is last
    // there and can override even the focused border.
    return (
      <Transitioning
        {...keepFocus}
        property="borderColor"
        style={[styles.box, isFocused && styles.focused, styleContainer]}
      >
        {IconLeft}
        <TextInput
          testID="ClearableHighlightInput"
          accessibilityLabel={props.placeholder}
          maxLength={maximumCharacters || undefined}
          placeholderTextColor={styles.placeholderColor}
          keyboardAppearance={styles.isDark ? 'dark' : 'light'}
          {...props}
          {...(isIOS() && { lineBreakModeIOS: 'tail' })}
          ref={textInputRef}
          value={value}
          onChangeText={(text) => valueStore.setValue(text)}
          onFocus={(event) => {
            // The caller's handler was taken out of the props so that it runs as well as the
            // border's state; left in the spread, it would be replaced by this one.
            onFocus?.(event);
            setIsFocused(true);
          }}
          onBlur={(event) => {
            onBlur?.(event);
            setIsFocused(false);
          }}
          style={[styles.text, style, styles.alignment]}
        />
        <Appearing isShown={canClear}>
          <View style={styles.end}>
            {showCharacterCount && (
              <Text style={styles.counter}>
                {maximumCharacters ? `${value.length}/${maximumCharacters}` : value.length}
              </Text>
            )}
            <IconView
              icon="Close"
              size={16}
              strokeWidth={1.5}
              hitSlop={12}
              accessibilityLabel={clearableInput.clear}
              onPress={() => valueStore.setValue('')}
              testID={instrumentTestIds.clearInputButton}
            />
          </View>
        </Appearing>
      </Transitioning>
    );
  },
);

/**
 * Besides styles, the result carries isDark and placeholderColor, which the input takes as props,
 * so that everything depending on the theme is worked out in one place. The corner radius grows
 * with the font scale, in step with a box whose height follows its text.
 */
const useStyles = makeLegacyStyles(({ theme: { colors, dark, radius, stroke, typeface }, fontScale }) => {
  const { product } = colors;
  // The input's text takes only the family and size from the typeface, while the counter spreads a
  // whole one.
  const { fontFamily, fontSize } = typeface.body.m;
  return {
    isDark: dark,
    placeholderColor: product.text.disabled,
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingStart: 8,
      paddingEnd: 12,
      borderWidth: stroke.sm,
      borderRadius: radius.sm * fontScale,
      borderColor: product.brand.neutral.alpha0,
      backgroundColor: product.surface.tonal.default,
    },
    focused: { borderColor: product.stroke.focused },
    text: { flex: 1, minWidth: 0, paddingVertical: 8, fontFamily, fontSize, color: product.text.primary },
    // The input mirrors it in a right-to-left layout.
    alignment: { textAlign: 'left' },
    end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    counter: { ...typeface.body.s, color: product.icon.disabled },
  } as const;
});
