import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import type { QuestionnaireStep } from '../../view-models/QuestionnaireStep';
import { OnboardingSubmitFailedView } from '../OnboardingSubmitFailedView';

type SubmitFailedProps = { step: QuestionnaireStep; testID: string };

/** The answers are kept: they have got lost on their way, or the client area wants others. */
export const QuestionnaireSubmitFailedView = observer(function QuestionnaireSubmitFailedView({
  step,
  testID,
}: SubmitFailedProps) {
  const { registerErrors, sca } = useStores().localeStore.strings;
  const { loaderError, quizSubmitFailed: texts } = sca.onboarding;
  const isRefused = step.submitFailure === 'refused';
  return (
    <OnboardingSubmitFailedView
      testID={`${testID}-submit-failed`}
      content={{ headline: texts.headline, body: isRefused ? texts.body : registerErrors.unknown }}
      primaryAction={
        isRefused
          ? { label: texts.editAnswers, onPress: step.dismissSubmitFailure }
          : { label: loaderError.tryAgainButton, onPress: step.onContinue, loading: step.isInteractionLocked }
      }
      secondaryAction={{ label: texts.contactSupport, onPress: step.onContactSupportPress }}
    />
  );
});
