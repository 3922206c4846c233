/*
 * Draws a pill-shaped search field with a magnifier and a button that clears it. The owner holds
 * the text: typing and clearing both go through onChangeText, and nothing changes on screen until
 * a new value comes back. Focus and the measured width are the only state kept here. The width
 * serves to fit the placeholder into the input.
 */
import { type Ref, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { TextInput } from '#/platform/controls/TextInput';
import { getFontScale } from '#/platform/text/fontScale';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { fitPlaceholder } from './fitPlaceholder';
import { IconButtonView } from './IconButtonView';
import { InputContainerView } from './InputContainerView';
import { useInputContainerState } from './useInputContainerState';

/**
 * The three picked props are all that a caller can pass straight to the native input. Everything
 * else has a name of its own here.
 */
type SearchInputViewProps = Pick<TextInputProps, 'autoFocus' | 'returnKeyType' | 'onSubmitEditing'> & {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  clearAccessibilityLabel?: string;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  inputRef?: Ref<TextInputInstance>;
  testID?: string;
};

/**
 * Adds 16 on each side, so an icon of 16 answers to touches within a square of 48.
 */
const CLEAR_TOUCH_AREA = { top: 16, right: 16, bottom: 16, left: 16 };

export const SearchInputView = ({
  value,
  onChangeText,
  placeholder,
  clearAccessibilityLabel,
  isDisabled = false,
  style,
  returnKeyType = 'search',
  inputRef,
  testID,
  ...props
}: SearchInputViewProps) => {
  const styles = useStyles();
  const { colors, spacing } = styles.theme;
  // Drives the look of the container and nothing else. The clear button depends on the text and
  // not on the focus.
  const [isFocused, setIsFocused] = useState(false);
  // Stays 0 until a layout arrives while the field is empty, so a field that starts with text has
  // no width yet.
  const [width, setWidth] = useState(0);
  // No error is passed in, as a search has nothing to get wrong.
  const state = useInputContainerState({ isDisabled, isFocused });
  // The clear button narrows the input, and a placeholder is never shown beside it.
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // Takes the width only while the field is empty. If the input is 250.6 wide, 250 is kept,
    // rounded down so that the placeholder is never given more room than there is. Typing brings
    // the clear button and a smaller layout, which is ignored. Clearing removes the button, and
    // the layout that follows counts again.
    if (!value) setWidth(Math.floor(nativeEvent.layout.width));
  };
  // The caller's props are spread first, so the fixed ones after them win. Screen readers get the
  // whole placeholder as the name of the input, even where the shown one had to be fitted. The row
  // spreads keepFocus around both the input and the clear button, so that pressing the button can
  // leave the user typing.
  return (
    <InputContainerView state={state} style={[styles.box, style]} testID={testID && `${testID}.container`}>
      <View {...keepFocus} style={styles.row}>
        <IconView icon="Search" size={24} tint={isDisabled ? colors.icon.disabled : colors.icon.secondary} />
        <TextInput
          {...props}
          ref={inputRef}
          testID={testID}
          value={value}
          onChangeText={onChangeText}
          placeholder={fitPlaceholder(placeholder, width, styles.fontSize)}
          placeholderTextColor={isDisabled ? colors.text.disabled : colors.text.secondary}
          accessibilityLabel={placeholder}
          editable={!isDisabled}
          autoCapitalize="none"
          autoCorrect={false}
          numberOfLines={1}
          returnKeyType={returnKeyType}
          keyboardAppearance={styles.theme.dark ? 'dark' : 'light'}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          onLayout={measure}
          style={[styles.input, isDisabled && styles.disabled]}
        />
        {value && !isDisabled ? (
          <IconButtonView
            icon="CrossCircleFilled"
            size={spacing[16]}
            tint={colors.icon.disabled}
            stroke={colors.icon.inverse.primary}
            strokeWidth={1.5}
            hitSlop={CLEAR_TOUCH_AREA}
            accessibilityLabel={clearAccessibilityLabel}
            testID={testID && `${testID}.clear`}
            onPress={() => onChangeText('')}
          />
        ) : null}
      </View>
    </InputContainerView>
  );
};

/**
 * Two font sizes leave this function. The outer one is multiplied by the font scale and serves to
 * fit the placeholder, while the input style holds the plain size of the theme. The height limit
 * is scaled too: a line height of 16 at a scale of 1.5 allows 24, which is exactly one line.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, typeface } = theme;
  const { fontFamily, fontSize, lineHeight, writingDirection } = typeface.label.xs;
  return {
    theme,
    fontSize: fontSize * getFontScale(),
    box: { borderRadius: radius.pill },
    row: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing[4],
      paddingHorizontal: spacing[12],
      paddingVertical: spacing[8],
    },
    input: {
      flex: 1,
      minWidth: 0,
      maxHeight: lineHeight * getFontScale(),
      padding: 0,
      includeFontPadding: false,
      textAlignVertical: 'center',
      textAlign: 'left',
      color: colors.text.primary,
      fontFamily,
      fontSize,
      writingDirection,
    },
    disabled: { color: colors.text.disabled },
  };
});
