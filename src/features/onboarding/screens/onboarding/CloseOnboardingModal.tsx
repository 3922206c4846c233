import { observer } from 'mobx-react-lite';
import { InlineLinkView } from '#/features/registration/components/InlineLinkView';
import { useStores } from '#/root/useStores';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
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
    <BottomSheetView
      testID={onboardingTestIds.closeModal}
      visible={run.closeOnboardingModalVisible}
      onClose={run.hideCloseOnboardingModal}
      headerTitle={texts.title}
      primaryButton={{ text: texts.continueButton, onPress: run.hideCloseOnboardingModal }}
      secondaryButton={
        exitText
          ? { text: exitText, variant: 'outline', onPress: run.exitOnboarding }
          : { text: texts.createDemoAccountButton, variant: 'outline', onPress: run.continueWithDemoAccount }
      }
    >
      <TextView preset="Label/SM" color="secondary">
        {texts.description}
        <InlineLinkView preset="Label/SM" onPress={run.onContactSupportPress}>
          {texts.supportEmail}
        </InlineLinkView>
      </TextView>
    </BottomSheetView>
  );
});
