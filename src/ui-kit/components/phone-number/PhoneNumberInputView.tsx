/*
 * Draws a phone number field: a button with the country's icon and prefix, a text input, and the
 * sheet that picks another country. The component keeps only the focus and whether the sheet was
 * ever needed; number, country, pending choice and visibility belong to the owner. A press on the
 * prefix asks the owner to open the picker, a tapped row is reported as pending, and the confirm
 * button tells the owner to adopt it. The input is either masked or plain, and both report through
 * `onChangePhoneNumber`.
 */
import { type Ref, useState } from 'react';
import {
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { MaskedTextInput, type TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { Pressable } from '#/platform/controls/Pressable';
import { TextInput } from '#/platform/controls/TextInput';
import { isRTL } from '#/platform/language/layoutDirection';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { InputFieldWrapperView, type InputFrameProps } from '../inputs/InputFieldWrapperView';
import { TextView } from '../text/TextView';
import { CountryPickerBottomSheetView } from './CountryPickerBottomSheetView';
import type { CountryReaders } from './countryOptions';

/**
 * The focus handlers are taken out of the frame's properties and put back with the types of a text
 * input, since they are called with its events.
 */
type PhoneNumberInputViewProps<Option> = Omit<InputFrameProps, 'style' | 'children' | 'onFocus' | 'onBlur'> &
  Pick<
    TextInputProps,
    | 'onFocus'
    | 'onBlur'
    | 'onSubmitEditing'
    | 'placeholder'
    | 'autoFocus'
    | 'accessibilityLabel'
    | 'accessibilityHint'
  > &
  CountryReaders<Option> & {
    /** With a mask it is the text to start from, and the owner changes the text through `inputRef`. */
    phoneNumberValue: string;
    /** `typed` is the text before it was fitted into the mask. It tells a pasted international number. */
    onChangePhoneNumber: (phoneNumber: string, typed: string) => void;
    /**
     * The country in force, shown in the field. The choice in the open picker is separate, so
     * browsing there leaves this one unchanged.
     */
    countryPrefixValue: Option;
    onCountryPrefixPress?: () => void;
    /**
     * Needed when the owner passes `countryPickerSelectedOption` as a copy, because without it the
     * picker compares by identity.
     */
    getCountryOptionId?: (option: Option) => unknown;
    countryPickerGetKeyFromOption?: (option: Option) => string;
    /**
     * The field never opens or closes the sheet itself. It calls `onCountryPrefixPress`,
     * `onCountryPickerClose` or `onCountryPickerConfirm`, and the owner changes this flag.
     */
    countryPickerVisible?: boolean;
    onCountryPickerClose?: () => void;
    countryOptions?: Option[];
    countryOptionSelected?: (option: Option) => void;
    /**
     * Until it is set the confirm button of the picker is disabled.
     */
    countryPickerSelectedOption?: Option;
    onCountryPickerConfirm?: () => void;
    countryPickerTitle?: string;
    countryPickerConfirmButtonText?: string;
    countryPickerSearchPlaceholder?: string;
    countryPickerSearchEmptyState?: (query: string) => string;
    countryPickerSearchClearAccessibilityLabel?: string;
    /**
     * The one special size. Leaving it out gives the normal field.
     */
    size?: 'LG';
    /**
     * This goes to the text input, while `containerStyle` goes to the frame around it.
     */
    style?: StyleProp<TextStyle>;
    containerStyle?: StyleProp<ViewStyle>;
    isDisabled?: boolean;
    /** Each "0" stands for one digit, and everything else for itself. */
    inputMask?: string;
    /**
     * With a mask it receives the handle of the masked input, without one the plain input itself,
     * hence the cast below.
     */
    inputRef?: Ref<TextInputHandle>;
  };

/**
 * One shared array, because a default of `[]` in the parameters would be a new list of options for
 * the picker on each draw.
 */
const NO_OPTIONS: never[] = [];
const ignore = () => {};

export const PhoneNumberInputView = <Option,>({
  phoneNumberValue,
  onChangePhoneNumber,
  countryPrefixValue,
  onCountryPrefixPress,
  renderCountryIcon,
  getCountryPrefixFromOption,
  getCountryNameFromOption,
  getCountryOptionId,
  countryPickerGetKeyFromOption,
  countryPickerVisible = false,
  onCountryPickerClose = ignore,
  countryOptions = NO_OPTIONS,
  countryOptionSelected,
  countryPickerSelectedOption,
  onCountryPickerConfirm,
  countryPickerTitle,
  countryPickerConfirmButtonText,
  countryPickerSearchPlaceholder,
  countryPickerSearchEmptyState,
  countryPickerSearchClearAccessibilityLabel,
  placeholder,
  size,
  style,
  containerStyle,
  isDisabled = false,
  onFocus,
  onBlur,
  onSubmitEditing,
  inputMask,
  accessibilityLabel,
  accessibilityHint,
  autoFocus,
  inputRef,
  testID,
  ...frame
}: PhoneNumberInputViewProps<Option>) => {
  const styles = useStyles();
  const { colors, dark, spacing } = styles.theme;
  // Kept here because the frame draws the focus, but only the input learns of it.
  const [isFocused, setIsFocused] = useState(false);
  // Even a hidden sheet takes the focus when it is made, so it comes with its first use.
  const [hasPicker, setHasPicker] = useState(countryPickerVisible);
  // Setting the state during the draw makes React start over at once, so the sheet is there in the
  // same pass in which it becomes visible. It is never reset: after closing, the sheet stays
  // mounted with `visible` false.
  if (countryPickerVisible && !hasPicker) setHasPicker(true);
  // Gives "phone.input" for "phone", and the picker builds its own ids on "phone.picker" in turn.
  const part = (name: string) => testID && `${testID}.${name}`;
  const prefix = getCountryPrefixFromOption(countryPrefixValue);
  // An error text marks the input as invalid even when `hasError` is not set.
  const isInvalid = Boolean(frame.hasError || frame.errorText);

  // Shared by the masked and the plain input, so that they differ only in how the text goes in and
  // out. With a submit handler, `submitBehavior` keeps the focus in the field after submitting;
  // without one, the platform's default applies. The caller's `style` comes last and wins over the
  // size and the disabled colour.
  const inputProps: TextInputProps = {
    testID: part('input'),
    placeholder,
    placeholderTextColor: isDisabled ? colors.text.disabled : colors.text.secondary,
    editable: !isDisabled,
    keyboardType: 'number-pad',
    autoComplete: 'tel',
    accessibilityLabel: accessibilityLabel ?? frame.label,
    accessibilityHint,
    cursorColor: colors.stroke.focused,
    keyboardAppearance: dark ? 'dark' : 'light',
    autoFocus,
    onSubmitEditing,
    submitBehavior: onSubmitEditing && 'submit',
    // The frame's state and the caller's handler both need the event. Passing `onFocus` straight
    // through would leave the frame without its focused look.
    onFocus: (event) => {
      setIsFocused(true);
      onFocus?.(event);
    },
    onBlur: (event) => {
      setIsFocused(false);
      onBlur?.(event);
    },
    style: [styles.input, size && styles.largeInput, isDisabled && styles.disabledText, style],
  };

  // The masked input starts from `defaultValue` and then keeps its own text, while the plain one
  // is controlled and shows what the owner passes back. Without a mask nothing is fitted, so the
  // same text is reported twice. When there is no reader for names, the button gets no label of
  // its own and the picker uses the prefix as the name, which its row keys need.
  return (
    <InputFieldWrapperView
      {...frame}
      isFocused={isFocused}
      isDisabled={isDisabled}
      size={size}
      style={containerStyle}
      testID={part('wrapper')}
    >
      <View {...keepFocus} style={[styles.row, size && styles.largeRow]}>
        <Pressable
          testID={part('countryPrefix')}
          onPress={onCountryPrefixPress}
          disabled={isDisabled}
          accessibilityRole="button"
          accessibilityLabel={
            getCountryNameFromOption && `${prefix} ${getCountryNameFromOption(countryPrefixValue)}`
          }
          accessibilityState={{ disabled: isDisabled }}
          hitSlop={PREFIX_TOUCH_AREA}
          style={({ pressed }) => [styles.prefix, pressed && !isDisabled && styles.pressed]}
        >
          {renderCountryIcon(countryPrefixValue, { size: spacing[16] })}
          <TextView
            testID={part('countryPrefix.label')}
            preset="Label/SM"
            numberOfLines={1}
            style={[styles.leftToRight, isDisabled && styles.disabledText]}
          >
            {prefix}
          </TextView>
          <IconView
            icon="ChevronDown"
            size={16}
            tint={isDisabled ? colors.icon.disabled : colors.icon.primary}
          />
        </Pressable>
        <View style={styles.divider} />
        {inputMask ? (
          <MaskedTextInput
            {...inputProps}
            aria-invalid={isInvalid}
            ref={inputRef}
            mask={inputMask}
            defaultValue={phoneNumberValue}
            onChangeText={(_, extracted, typed) => onChangePhoneNumber(extracted, typed)}
          />
        ) : (
          <TextInput
            {...inputProps}
            aria-invalid={isInvalid}
            ref={inputRef as Ref<TextInputInstance>}
            value={phoneNumberValue}
            onChangeText={(text) => onChangePhoneNumber(text, text)}
          />
        )}
      </View>
      {hasPicker && (
        <CountryPickerBottomSheetView
          testID={part('picker')}
          visible={countryPickerVisible}
          onClose={onCountryPickerClose}
          title={countryPickerTitle}
          options={countryOptions}
          getOptionId={getCountryOptionId}
          selectedOption={countryPickerSelectedOption}
          onOptionSelected={countryOptionSelected}
          confirmButtonText={countryPickerConfirmButtonText}
          onOptionConfirm={onCountryPickerConfirm}
          renderCountryIcon={renderCountryIcon}
          getCountryPrefixFromOption={getCountryPrefixFromOption}
          getCountryNameFromOption={getCountryNameFromOption ?? getCountryPrefixFromOption}
          getCountryKeyFromOption={countryPickerGetKeyFromOption}
          searchPlaceholder={countryPickerSearchPlaceholder}
          searchEmptyState={countryPickerSearchEmptyState}
          searchClearAccessibilityLabel={countryPickerSearchClearAccessibilityLabel}
          pickerType="countryPhonePrefix"
        />
      )}
    </InputFieldWrapperView>
  );
};

/**
 * Smaller on the right, where the divider and the input follow, so that a tap at the start of the
 * number does not open the picker.
 */
const PREFIX_TOUCH_AREA = { top: 12, bottom: 12, left: 12, right: 4 };

const useStyles = makeStyles(({ theme }) => {
  const { colors, spacing, stroke, typeface } = theme;
  const { fontFamily, fontSize } = typeface.label.sm;
  // Phone numbers read from left to right everywhere, and so does the field.
  const leftToRight = { writingDirection: 'ltr', textAlign: isRTL ? 'right' : 'left' } as const;
  // In a right-to-left layout a plain row would run from the right. Reversing it there puts the
  // prefix on the left of the number again.
  const row = { flexDirection: isRTL ? 'row-reverse' : 'row', alignItems: 'center' } as const;
  // The divider's negative margin takes it through the padding of the row. With a stroke of 1 and
  // a padding of 12 it is -11, so the line ends one stroke short of the row's edge, which makes up
  // for the row's own margin of -1. If the padding or the margin of the row changes, this sum has
  // to follow. `largeInput` sets the direction again, because the typeface spread before it may
  // bring its own.
  return {
    theme,
    leftToRight,
    row: { ...row, flex: 1, gap: spacing[8], padding: spacing[12], margin: -stroke.sm },
    largeRow: { paddingVertical: spacing[16] },
    prefix: { ...row, gap: spacing[4], paddingVertical: spacing[4] },
    pressed: { opacity: 0.7 },
    divider: {
      alignSelf: 'stretch',
      width: stroke.xs,
      marginVertical: stroke.sm - spacing[12],
      backgroundColor: colors.stroke.primary,
    },
    input: {
      // As high as the row, so that a finger finds it.
      alignSelf: 'stretch',
      flex: 1,
      minWidth: 0,
      padding: 0,
      includeFontPadding: false,
      textAlignVertical: 'center',
      color: colors.text.primary,
      fontFamily,
      fontSize,
      ...leftToRight,
    },
    largeInput: { ...typeface.label.md, writingDirection: 'ltr' },
    disabledText: { color: colors.text.disabled },
  };
});
