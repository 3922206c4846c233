/*
 * Asks for the names that the view model lists in `fields`, in that order, so one screen serves
 * different sets of names. The key of a field leads to its label, value, error, test id, ref and
 * platform props. `KeyboardFlow` leads from field to field and has the current one checked before
 * it moves on. The flow and the button share `submit`, which sends the focus to the first wrong
 * field.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { TextInputProps } from 'react-native';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { KeyboardFlow } from '#/platform/keyboard/KeyboardFlow';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { useStores } from '#/root/useStores';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { LogOutDialogComponent } from '../../components/LogOutDialogComponent';
import { RegisterStepView } from '../../components/RegisterStepView';
import { useRegisterLogOutDialog } from '../../hooks/useRegisterLogOutDialog';
import type { NameField } from '../../view-models/RegisterNameScreenViewModel';
import { registerNameScreenTestIds as testIds } from './registerNameScreenTestIds';
import { useRegisterNameScreenViewModel } from './useRegisterNameScreenViewModel';

/**
 * The `Record` type makes the compiler ask for an entry for each name field. The entries are
 * spread after the common props and before the handlers: they can override `autoCorrect`, for one,
 * but not `onChangeText` or `onBlur`.
 */
const INPUT_PROPS: Record<NameField, TextInputProps> = {
  firstName: { autoComplete: 'given-name', textContentType: 'givenName', autoCapitalize: 'words' },
  lastName: { autoComplete: 'family-name', textContentType: 'familyName', autoCapitalize: 'words' },
  // Devices know one family name, and would fill it in twice.
  secondSurname: { autoComplete: 'off', autoCapitalize: 'words' },
  chineseName: { autoComplete: 'off' },
};

export const RegisterNameScreen = observer(() => {
  const vm = useRegisterNameScreenViewModel();
  const { localeStore, registrationStatusStore } = useStores();
  // No way leads back to the step that has just made an account. A later visit begins with the country.
  const logOutDialog = useRegisterLogOutDialog(registrationStatusStore.isSignUpInProgress);
  const navigation = useRootNavigation();
  const { common, registerNameScreen: texts } = localeStore.strings;
  const { inputRef: firstNameInput } = useTextInputAutoFocusOnTransitionEnd();
  // Hooks must not be called in the loop over `fields`, so the refs are made up front. One whose
  // field is not drawn stays null.
  const lastNameInput = useRef<TextInputHandle>(null);
  const extraNameInput = useRef<TextInputHandle>(null);
  // Turns the key of a field into its ref. Two keys share `extraNameInput`: if both fields were
  // drawn at once, they would compete for one ref, and the focus could land in the wrong one.
  const inputs = {
    firstName: firstNameInput,
    lastName: lastNameInput,
    // No country asks for both.
    secondSurname: extraNameInput,
    chineseName: extraNameInput,
  };

  // `firstWrongField` is read after the await, when it speaks for this attempt. If it is
  // `lastName`, the focus goes to `inputs.lastName`, which is `lastNameInput`; if there is none,
  // the focus stays where it is.
  const submit = async () => {
    await vm.onContinuePress();
    if (vm.firstWrongField) returnFocus(inputs[vm.firstWrongField].current);
  };

  // A new name field needs more than an entry in `fields`. The test id is put together from its
  // key, so `chineseName` asks for `chineseNameInput`, and the placeholder, the ref and the
  // platform props are looked up by the same key.
  return (
    <>
      <RegisterStepView
        texts={texts}
        testIds={testIds}
        logoutLabel={common.buttons.logout}
        onLogoutPress={logOutDialog?.onShow}
        subtitle={texts.subtitle}
        isLoading={vm.loading}
        isDisabled={!vm.isContinueEnabled}
        onSubmit={submit}
      >
        <KeyboardFlow onSubmit={submit}>
          {vm.fields.map((field) => (
            <KeyboardFlow.Field
              key={field}
              onBeforeAdvance={() => {
                // Reported ahead of the field's own `onBlur`, so that `getError` below answers for
                // what has just been typed. The real blur may report the same field again, so the
                // view model has to bear two calls in a row.
                vm.onBlur(field);
                // An error text becomes `false`, which holds the flow at this field. No error
                // gives `true`, and the flow goes on.
                return !vm.getError(field);
              }}
            >
              <TextInputView
                testID={testIds[`${field}Input`]}
                inputRef={inputs[field]}
                size="LG"
                label={vm.getLabel(field)}
                placeholder={texts[field].placeholder}
                value={vm.names[field]}
                errorText={vm.getError(field)}
                isDisabled={vm.loading}
                autoCorrect={false}
                {...INPUT_PROPS[field]}
                onChangeText={(text) => vm.onChange(field, text)}
                // A field also loses the focus to the next screen.
                onBlur={() => navigation.isFocused() && vm.onBlur(field)}
              />
            </KeyboardFlow.Field>
          ))}
        </KeyboardFlow>
      </RegisterStepView>
      {logOutDialog && <LogOutDialogComponent vm={logOutDialog} />}
    </>
  );
});
