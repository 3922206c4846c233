/*
 * Shows the quiz questions until the step has a `quizBlocked`, and then the blocked view in their
 * place.
 */
import { observer } from 'mobx-react-lite';
import { OnboardingSelectQuestionPagerView } from '../../components/questions/OnboardingSelectQuestionPagerView';
import type { InternalQuizStepStore } from '../../view-models/InternalQuizStepStore';
import { QuizBlockedView } from './QuizBlockedView';

export const OnboardingQuizComponent = observer(function OnboardingQuizComponent({
  input,
}: {
  input: InternalQuizStepStore;
}) {
  // The pager unmounts here, so a new attempt starts with a new pager.
  if (input.quizBlocked) return <QuizBlockedView input={input} />;
  return <OnboardingSelectQuestionPagerView step={input} testID="quiz" />;
});
