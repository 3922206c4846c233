/*
 * Asks for the one-time code that completes a sign-in. The view model checks and sends the code,
 * while the component brings the focus back to the field when either step fails.
 */
import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import { useStores } from '#/root/useStores';
import { SignInFormView } from '../../components/SignInFormView';
import { useLeaveIfSignedIn } from '../../hooks/useLeaveIfSignedIn';
import type { MfaPinEntryParams } from '../../view-models/MfaPinEntryScreenViewModel';
import { mfaPinEntryScreenTestIds as testIds } from './mfaPinEntryScreenTestIds';
import { PasscodeDigitsView } from './PasscodeDigitsView';
import { useMfaPinEntryScreenViewModel } from './useMfaPinEntryScreenViewModel';

export const MfaPinEntryScreen = observer(function MfaPinEntryScreen() {
  useLeaveIfSignedIn();
  // The cast checks nothing at run time, so whoever navigates here must pass these params.
  const vm = useMfaPinEntryScreenViewModel(useRoute().params as MfaPinEntryParams);
  const { buttons } = useStores().localeStore.strings.common;
  const input = useRef<TextInputInstance>(null);

  // The effect depends on whether there is an error, not on its text. A second failure moves the
  // focus again only if the error was cleared in between.
  const hasFailed = vm.otpError !== undefined;
  useEffect(() => {
    if (hasFailed) returnFocus(input.current);
  }, [hasFailed]);
  // Sees only a code error that is set before onContinuePress returns. A later refusal arrives as
  // otpError and is left to the effect above.
  const submit = () => {
    vm.onContinuePress();
    if (vm.codeError) returnFocus(input.current);
  };

  return (
    <SignInFormView
      testIds={testIds}
      title={vm.strings.title}
      subtitle={vm.strings.subtitle}
      errorText={vm.otpError}
      buttonText={buttons.continue}
      isLoading={vm.isLoading}
      onBack={vm.onBackPress}
      onSubmit={submit}
    >
      <PasscodeDigitsView
        testID={testIds.codeInput}
        inputRef={input}
        accessibilityLabel={vm.strings.codeLabel}
        value={vm.code}
        errorText={vm.codeError}
        onChangeText={vm.onCodeChange}
        onBlur={vm.onCodeBlur}
        onSubmitEditing={submit}
      />
    </SignInFormView>
  );
});
