import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import type { QuestionnaireStep } from '../../view-models/QuestionnaireStep';
import { OnboardingSubmitFailedView, type SubmitFailedAction } from '../OnboardingSubmitFailedView';

export type SubmitFailedProps = {
  step: QuestionnaireStep;
  testID: string;
  /** What it means for the user when the client area refuses these answers. */
  refusal?: { headline: string; body: string; backLabel: string; isFinal?: boolean };
  /** For those who get no further with these questions, whatever the reason. */
  otherWay?: SubmitFailedAction;
};

/** The answers are kept: they have got lost on their way, or the client area wants others. */
export const QuestionnaireSubmitFailedView = observer(function QuestionnaireSubmitFailedView({
  step,
  testID,
  refusal,
  otherWay,
}: SubmitFailedProps) {
  const { registerErrors, sca } = useStores().localeStore.strings;
  const { loaderError, quizSubmitFailed: texts } = sca.onboarding;
  const { headline, body, backLabel } = refusal ?? { ...texts, backLabel: texts.editAnswers };
  const isRefused = step.submitFailure === 'refused';
  const contactSupport = { label: texts.contactSupport, onPress: step.onContactSupportPress };
  return (
    <OnboardingSubmitFailedView
      testID={`${testID}-submit-failed`}
      content={isRefused ? { headline, body } : { headline: texts.headline, body: registerErrors.unknown }}
      isFinal={isRefused && refusal?.isFinal}
      notice={step.refusalReason}
      primaryAction={{
        testID: `${testID}-try-again`,
        disabled: otherWay?.loading,
        ...(isRefused
          ? { label: backLabel, onPress: step.dismissSubmitFailure }
          : {
              label: loaderError.tryAgainButton,
              onPress: step.onContinue,
              loading: step.isInteractionLocked,
            }),
      }}
      secondaryAction={otherWay ?? contactSupport}
      tertiaryAction={otherWay && contactSupport}
    />
  );
});
