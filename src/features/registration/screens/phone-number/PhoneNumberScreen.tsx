/*
 * Takes a phone number together with the country it belongs to. The view model owns the number,
 * the input mask, the error and both countries, the selected one and the one pending in the
 * picker. Besides passing the value down, the screen writes to the input through its ref, when the
 * view model answers with another text or a country is confirmed. The focus returns to the input
 * when the picker is done and after a failed submit.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FlagImage } from '#/features/countries/components/FlagImage';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { useStores } from '#/root/useStores';
import { PhoneNumberInputView } from '#/ui-kit/components/phone-number/PhoneNumberInputView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { RegisterStepView } from '../../components/RegisterStepView';
import { RegistrationErrorView } from '../../components/RegistrationErrorView';
import type { PhoneCountryOption } from '../../logic/ScaPhoneNumberService';
import { phoneNumberScreenTestIds as testIds } from './phoneNumberScreenTestIds';
import { usePhoneNumberScreenViewModel } from './usePhoneNumberScreenViewModel';

/**
 * Countries are told apart by `iso2`, as a dial code is not unique: the United States and Canada
 * share +1.
 */
const getIso2 = ({ iso2 }: PhoneCountryOption) => iso2;
const getName = ({ name }: PhoneCountryOption) => name;
const getDialCode = ({ dialCode }: PhoneCountryOption) => dialCode;
const renderFlag = ({ iso2 }: PhoneCountryOption, { size }: { size: number }) => (
  <FlagImage iso2={iso2} size={size} />
);

export const PhoneNumberScreen = observer(() => {
  const styles = useStyles();
  const vm = usePhoneNumberScreenViewModel();
  const navigation = useRootNavigation();
  const texts = useStores().localeStore.strings.registerPhoneNumberScreen;
  const { countryPicker } = texts;
  const { inputRef } = useTextInputAutoFocusOnTransitionEnd();

  // Writes into the input itself. The ref may be null and a handle need not have `setText`, and in
  // either case nothing happens.
  const show = (text: string) => {
    const input: TextInputHandle | null = inputRef.current;
    input?.setText?.(text);
  };
  // The sheet still has the focus now.
  const focusLater = () => void setTimeout(() => inputRef.current?.focus());

  // Either kind of error counts: `phoneError` is a text that the input shows, `phoneErrorContent`
  // has a view of its own and just marks the input as wrong. The text is selected so that typing
  // replaces the refused number.
  const submit = async () => {
    await vm.onContinuePress();
    if (vm.phoneError || vm.phoneErrorContent) returnFocus(inputRef.current, { selectsText: true });
  };

  return (
    <RegisterStepView texts={texts} testIds={testIds} isLoading={vm.loading} onSubmit={submit}>
      <View style={styles.field}>
        <PhoneNumberInputView
          testID={testIds.phoneInput}
          inputRef={inputRef}
          size="LG"
          label={texts.phoneNumberLabel}
          errorText={vm.phoneError}
          hasError={Boolean(vm.phoneErrorContent)}
          isDisabled={vm.loading}
          inputMask={vm.inputMask}
          phoneNumberValue={vm.phoneNumber}
          onChangePhoneNumber={(extracted, typed) => {
            // The view model gets the number both as extracted by the input and as typed. It may
            // answer with a text that is to stand in the input instead; `undefined` leaves the
            // input as it is.
            const text = vm.onPhoneNumberChange(extracted, typed);
            // Compared with `undefined` and not tested for truth, so that an empty answer is
            // written too and clears the input.
            if (text !== undefined) show(text);
          }}
          // A field also loses the focus to the next screen.
          onBlur={() => navigation.isFocused() && vm.onPhoneNumberBlur()}
          onSubmitEditing={submit}
          countryPrefixValue={vm.selectedCountry}
          onCountryPrefixPress={vm.onCountryPrefixPress}
          renderCountryIcon={renderFlag}
          getCountryNameFromOption={getName}
          getCountryPrefixFromOption={getDialCode}
          getCountryOptionId={getIso2}
          countryPickerGetKeyFromOption={getIso2}
          countryOptions={vm.countryOptions}
          countryPickerVisible={vm.pickerVisible}
          countryPickerSelectedOption={vm.pendingCountry}
          countryOptionSelected={vm.onCountrySelected}
          onCountryPickerConfirm={() => {
            // The country is confirmed first, then the input is emptied, and the focus comes last.
            vm.onCountryPickerConfirm();
            // A number typed for the former country does not stay behind. Nothing here compares
            // the countries, so confirming the same one again empties the input as well.
            show('');
            focusLater();
          }}
          onCountryPickerClose={() => {
            // Closing without a confirmation leaves the typed number alone and just brings the
            // focus back.
            vm.onCountryPickerClose();
            focusLater();
          }}
          countryPickerTitle={countryPicker.title}
          countryPickerConfirmButtonText={countryPicker.confirm}
          countryPickerSearchPlaceholder={countryPicker.placeholder}
          countryPickerSearchEmptyState={countryPicker.empty}
          countryPickerSearchClearAccessibilityLabel={countryPicker.a11yLabel}
        />
        {vm.phoneErrorContent && (
          <RegistrationErrorView testID={testIds.phoneError} content={vm.phoneErrorContent} />
        )}
      </View>
    </RegisterStepView>
  );
});

/**
 * The gap parts the input from the error view, which is mounted only while there is content for
 * it.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({ field: { gap: spacing[8] } }));
