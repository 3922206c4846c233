/*
 * Lets a user sign in with an email and a password, or go on to signing up or to a forgotten
 * password. The view model holds the values, the errors and the actions, and the observer wrapper
 * redraws the form when they change. The component itself adds what needs the mounted fields:
 * moving the focus from one to the next, and back to the field at fault after a failed attempt.
 * The button and the last field's return key share one submit function.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { View } from 'react-native';
import { useScaSignUp } from '#/features/client-area/hooks/useScaSignUp';
import { OtherWayView } from '#/features/registration/components/OtherWayView';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { useStores } from '#/root/useStores';
import { LinkButtonView } from '#/ui-kit/components/buttons/LinkButtonView';
import { PasswordInputView } from '#/ui-kit/components/inputs/PasswordInputView';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { SignInFormView } from '../../components/SignInFormView';
import { useLeaveIfSignedIn } from '../../hooks/useLeaveIfSignedIn';
import { loginScreenTestIds as testIds } from './loginScreenTestIds';
import { useLoginScreenViewModel } from './useLoginScreenViewModel';

export const LoginScreen = observer(function LoginScreen() {
  useLeaveIfSignedIn();
  const vm = useLoginScreenViewModel();
  const navigation = useRootNavigation();
  // Called in every render, though the press may take the native way, because a hook must not
  // depend on a condition. Which way counts is read from the view model at the moment of the
  // press.
  const signUpOnTheWeb = useScaSignUp();
  const { authStore, localeStore } = useStores();
  const { name, placeholders, buttons, sessionEnded } = localeStore.strings.loginScreen;
  // The refs serve the focus only. What is typed lives in the view model.
  const emailInput = useRef<TextInputHandle>(null);
  const passwordInput = useRef<TextInputHandle>(null);

  // The errors are read from the view model after the wait, so they are those of this attempt and
  // not of the render in which the button was pressed. The email comes first: with both fields at
  // fault, the focus goes there. A server error leads to the password with its text selected, so
  // that typing replaces it. Without an error the focus stays where it is.
  const submit = async () => {
    await vm.onDonePress();
    if (vm.emailError) returnFocus(emailInput.current);
    else if (vm.passwordError || vm.serverError) returnFocus(passwordInput.current, { selectsText: true });
  };

  return (
    <SignInFormView
      testIds={testIds}
      title={name}
      subtitle={authStore.hasLostSession ? sessionEnded : undefined}
      errorText={vm.serverError}
      buttonText={buttons.continue}
      isLoading={vm.loading}
      onBack={vm.onBackPress}
      onSubmit={submit}
      belowButton={
        <OtherWayView
          testID={testIds.signupLink}
          question={placeholders.dontHaveAccount}
          linkText={buttons.signup}
          onPress={() => (vm.isNativeRegisterStackEnabled ? vm.onSignUpPress() : signUpOnTheWeb())}
        />
      }
    >
      <TextInputView
        testID={testIds.emailInput}
        inputRef={emailInput}
        size="LG"
        label={placeholders.username}
        value={vm.email}
        errorText={vm.emailError}
        keyboardType="email-address"
        // As "email" it would be filled from the contacts, and not together with the password.
        autoComplete="username"
        textContentType="username"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="next"
        submitBehavior="submit"
        onChangeText={vm.onEmailChange}
        // A field also loses the focus to the next screen, and the form must be fresh on the way back.
        onBlur={() => navigation.isFocused() && vm.onEmailBlur()}
        onSubmitEditing={() => passwordInput.current?.focus()}
      />
      <PasswordInputView
        testID={testIds.passwordInput}
        inputRef={passwordInput}
        size="LG"
        label={placeholders.password}
        toggleLabels={{ show: buttons.showPassword, hide: buttons.hidePassword }}
        value={vm.password}
        errorText={vm.passwordError}
        autoComplete="password"
        textContentType="password"
        returnKeyType="done"
        submitBehavior="submit"
        onChangeText={vm.onPasswordChange}
        onBlur={() => navigation.isFocused() && vm.onPasswordBlur()}
        onSubmitEditing={submit}
      />
      <View style={START}>
        <LinkButtonView text={buttons.forgotPassword} onPress={vm.onForgotPasswordPress} />
      </View>
    </SignInFormView>
  );
});

/**
 * Keeps the link as wide as its text, where a column would stretch it. It stands outside the
 * component, so each render passes the same object.
 */
const START = { alignItems: 'flex-start' } as const;
