import { observer } from 'mobx-react-lite';
import { PauseSheetView } from '#/features/registration/components/PauseSheetView';
import { useStores } from '#/root/useStores';
import { onboardingTestIds } from '../../onboardingTestIds';
import type { OnboardingStore } from '../../stores/OnboardingStore';

type CloseOnboardingModalProps = { run: OnboardingStore; hasDemoAccount: boolean };

/** Offers a pause. What has been entered stays. */
export const CloseOnboardingModal = observer(function CloseOnboardingModal({
  run,
  hasDemoAccount,
}: CloseOnboardingModalProps) {
  const { registerHeader, sca } = useStores().localeStore.strings;
  const texts = sca.onboarding.closeOnboardingModal;
  // Whoever comes from the app can go back to it. A new user first needs an account there.
  const exitText = run.isResumedFromOutsideFlow
    ? registerHeader.exitModal.saveAndExitButton
    : hasDemoAccount && texts.exitButton;
  return (
    <PauseSheetView
      testID={onboardingTestIds.closeModal}
      visible={run.closeOnboardingModalVisible}
      onClose={run.hideCloseOnboardingModal}
      onContactSupport={run.onContactSupportPress}
      secondaryButton={
        exitText
          ? { text: exitText, onPress: run.exitOnboarding }
          : { text: texts.createDemoAccountButton, onPress: run.continueWithDemoAccount }
      }
    />
  );
});
