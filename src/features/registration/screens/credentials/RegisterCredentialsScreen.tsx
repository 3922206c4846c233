/*
 * Asks for an e-mail address and, on the same screen, for a password once the view model reveals
 * that field. Texts, errors and flags live in the view model; the component adds what needs a real
 * input, which is moving the focus. The button and the password's return key both go through
 * `submit`. The return key of the e-mail does not: it moves on to the password if the address is
 * valid, and otherwise reports a blur, just as leaving the field does.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { View } from 'react-native';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { useStores } from '#/root/useStores';
import { PasswordInputView } from '#/ui-kit/components/inputs/PasswordInputView';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { spacing } from '#/ui-kit/tokens/layout';
import { OtherWayView } from '../../components/OtherWayView';
import { RegisterStepView } from '../../components/RegisterStepView';
import { RegistrationErrorView } from '../../components/RegistrationErrorView';
import { registerCredentialsScreenTestIds as testIds } from './registerCredentialsScreenTestIds';
import { useRegisterCredentialsScreenViewModel } from './useRegisterCredentialsScreenViewModel';

export const RegisterCredentialsScreen = observer(() => {
  const vm = useRegisterCredentialsScreenViewModel();
  const navigation = useRootNavigation();
  const { appNavigationStore, localeStore, registerFormStore } = useStores();
  const { strings, t } = localeStore;
  const { clearableInput, loginScreen } = strings;
  // The ref of this hook belongs on the field that is to have the focus on arrival, so the
  // password gets an ordinary one.
  const { inputRef: emailInput } = useTextInputAutoFocusOnTransitionEnd();
  // Null as long as the password field is not revealed. Hence the `?.` where it is used: the call
  // then does nothing.
  const passwordInput = useRef<TextInputHandle>(null);

  // Waits for the view model before it looks at the errors, so that they belong to this attempt
  // and not to the one before.
  const submit = async () => {
    // Has to be read before the await, as the flag may change in the meantime. Say the password
    // has not been visited and the submit ends with a password error: `isPasswordNext` is true,
    // and the field gets a plain `focus()`. At a later attempt, with the password visited, it is
    // false and `returnFocus` takes over.
    const isPasswordNext = !vm.isPasswordVisited;
    await vm.onContinuePress();
    // The focus moves once at most. With both fields wrong the e-mail wins, as it stands first,
    // and without an error the focus stays where it is.
    if (vm.hasEmailError) returnFocus(emailInput.current);
    // On phones, too: what is typed next would stand in the e-mail, for all to read.
    else if (vm.hasPasswordError && isPasswordNext) passwordInput.current?.focus();
    else if (vm.hasPasswordError) returnFocus(passwordInput.current);
  };

  // The subtitle's key follows the reveal: `email.subtitle` before it, `password.subtitle` after.
  // `submitBehavior="submit"` keeps the return key from blurring the field, which leaves the focus
  // to the handlers here. An empty e-mail gets no `onClear`, as there is nothing to clear. The
  // password shows either its error or its validation rules, not both at once.
  return (
    <RegisterStepView
      texts={{
        title: t('registerCredentialsScreen.title'),
        continueButton: t('registerCredentialsScreen.continueButton'),
        backButtonAccessibilityLabel: t('registerCredentialsScreen.backButtonAccessibilityLabel'),
      }}
      testIds={testIds}
      subtitle={t(`registerCredentialsScreen.${vm.isPasswordInputRevealed ? 'password' : 'email'}.subtitle`)}
      isLoading={vm.loading}
      onSubmit={submit}
      aboveButton={
        vm.isLoginOffered && (
          <OtherWayView
            testID={testIds.loginLink}
            question={t('registerCredentialsScreen.email.haveAccount')}
            linkText={t('registerCredentialsScreen.email.loginLink')}
            onPress={appNavigationStore.navigateToLoginScreen}
          />
        )
      }
    >
      <View style={EMAIL}>
        <TextInputView
          testID={testIds.emailInput}
          inputRef={emailInput}
          size="LG"
          label={t('registerCredentialsScreen.email.label')}
          placeholder={t('registerCredentialsScreen.email.placeholder')}
          value={vm.email}
          errorText={vm.emailError}
          hasError={vm.hasEmailError}
          isDisabled={vm.loading}
          keyboardType="email-address"
          autoComplete="email"
          textContentType="emailAddress"
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="next"
          submitBehavior="submit"
          clearAccessibilityLabel={clearableInput.clear}
          onClear={vm.email ? () => vm.onEmailChange('') : undefined}
          onChangeText={vm.onEmailChange}
          // A field also loses the focus to the next screen.
          onBlur={() => navigation.isFocused() && vm.onEmailBlur()}
          onSubmitEditing={() => (vm.isEmailValid ? passwordInput.current?.focus() : vm.onEmailBlur())}
        />
        {vm.emailErrorContent && (
          <RegistrationErrorView testID={testIds.emailError} content={vm.emailErrorContent} />
        )}
      </View>
      {vm.isPasswordInputRevealed && (
        <PasswordInputView
          testID={testIds.passwordInput}
          inputRef={passwordInput}
          size="LG"
          label={t('registerCredentialsScreen.password.label')}
          placeholder={t('registerCredentialsScreen.password.placeholder')}
          toggleLabels={{ show: loginScreen.buttons.showPassword, hide: loginScreen.buttons.hidePassword }}
          value={vm.password}
          errorText={vm.passwordError}
          validationRules={vm.passwordError ? undefined : vm.validationRules}
          isDisabled={vm.loading}
          autoComplete="new-password"
          textContentType="newPassword"
          passwordRules={registerFormStore.applePasswordRules}
          returnKeyType="done"
          submitBehavior="submit"
          onFocus={vm.onPasswordFocus}
          onChangeText={vm.onPasswordChange}
          onSubmitEditing={submit}
        />
      )}
    </RegisterStepView>
  );
});

/**
 * Needs no `makeStyles`, because the gap comes from the tokens and not from the theme.
 */
const EMAIL = { gap: spacing[8] };
