/*
 * Runs the certification questions through the shared question pager. It adds the texts for a
 * refusal and a second way out, whose action and loading state come from the step.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { OnboardingSelectQuestionPagerView } from '../../components/questions/OnboardingSelectQuestionPagerView';
import type { InternalProCertificationStepStore } from '../../view-models/InternalProCertificationStepStore';

type ProCertificationProps = { input: InternalProCertificationStepStore };

/** Whether the user has what makes a professional client. */
export const ProCertificationComponent = observer(function ProCertificationComponent({
  input,
}: ProCertificationProps) {
  // One set of texts serves both ways out: spread into the refusal, with `tryAgain` doubling as
  // its back label, and as the label for going on to retail.
  const texts = useStores().localeStore.strings.sca.onboarding.proCertificationSubmitFailed;
  return (
    <OnboardingSelectQuestionPagerView
      step={input}
      testID="pro-certification"
      refusal={{ ...texts, backLabel: texts.tryAgain }}
      // Whoever is no professional client can still become a retail one.
      otherWay={{
        label: texts.continueToRetail,
        testID: 'pro-certification-continue-to-retail',
        loading: input.isContinueToRetailLoading,
        onPress: input.continueToRetail,
      }}
    />
  );
});
