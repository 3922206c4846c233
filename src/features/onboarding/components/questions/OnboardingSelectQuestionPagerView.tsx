import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Fading } from '#/platform/animation/Fading';
import { useStores } from '#/root/useStores';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import type { SelectQuestion } from '../../logic/questions';
import { OnboardingLoadingErrorView } from '../OnboardingLoadingErrorView';
import { OnboardingSingleChoiceListView } from './OnboardingSingleChoiceListView';
import { QuestionnaireSubmitFailedView, type SubmitFailedProps } from './QuestionnaireSubmitFailedView';

/** The ids of the pages and answers begin with `testID`. */
type PagerProps = SubmitFailedProps & {
  /** For questions that are more than a list of answers. */
  renderAnswers?: (question: SelectQuestion) => ReactNode;
};

/** One question of the step at a time, or what keeps it from being asked. */
export const OnboardingSelectQuestionPagerView = observer(function OnboardingSelectQuestionPagerView({
  step,
  testID,
  refusal,
  otherWay,
  renderAnswers = (question) => (
    <OnboardingSingleChoiceListView step={step} question={question} testID={testID} />
  ),
}: PagerProps) {
  const { localeStore } = useStores();
  const question = step.pages[step.currentPage];
  // One without answers keeps the user here for good.
  if (!question?.answers.length) {
    return (
      <OnboardingLoadingErrorView
        isTryAgainLoading={step.isLoading}
        onTryAgainPress={step.onBeforeStepShow}
        onContactSupportPress={step.onContactSupportPress}
      />
    );
  }
  if (step.submitFailure) {
    return (
      <QuestionnaireSubmitFailedView step={step} testID={testID} refusal={refusal} otherWay={otherWay} />
    );
  }
  return (
    <Fading name={question.id}>
      <FormLayoutView
        testID={`${testID}-screen-${question.id}`}
        title={question.title}
        subtitle={question.description}
        buttonText={
          step.hasContinueButton
            ? localeStore.strings.sca.onboarding.closeOnboardingModal.continueButton
            : undefined
        }
        buttonTestID={`${testID}-continue`}
        isLoading={step.isInteractionLocked}
        onSubmit={step.onContinue}
      >
        {renderAnswers(question)}
      </FormLayoutView>
    </Fading>
  );
});
