/*
 * Offers two ways on after a failed certification, trying again or continuing to retail. Both are
 * calls on the step, which also holds the loading state.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { OnboardingSubmitFailedView } from '../../components/OnboardingSubmitFailedView';
import type { InternalProCertificationStepStore } from '../../view-models/InternalProCertificationStepStore';

/** The user is no professional client by these answers, and can still become a retail one. */
export const ProCertificationSubmitFailedView = observer(function ProCertificationSubmitFailedView({
  input,
}: {
  input: InternalProCertificationStepStore;
}) {
  const texts = useStores().localeStore.strings.sca.onboarding.proCertificationSubmitFailed;
  // One flag drives both buttons: while the change to retail is loading, its own button shows that
  // and trying again is disabled, so the failure cannot be dismissed halfway through.
  const { isContinueToRetailLoading } = input;
  return (
    <OnboardingSubmitFailedView
      testID="pro-certification-submit-failed"
      content={texts}
      primaryAction={{
        label: texts.tryAgain,
        testID: 'pro-certification-try-again',
        disabled: isContinueToRetailLoading,
        onPress: input.dismissSubmitFailure,
      }}
      secondaryAction={{
        label: texts.continueToRetail,
        testID: 'pro-certification-continue-to-retail',
        loading: isContinueToRetailLoading,
        onPress: input.continueToRetail,
      }}
    />
  );
});
