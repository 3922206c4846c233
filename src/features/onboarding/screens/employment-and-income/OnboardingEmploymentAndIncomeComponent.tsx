/*
 * Hands the step to the shared question pager and fills in what is particular to this page: the
 * texts of a refusal and the view that draws the answers to a question.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { OnboardingSelectQuestionPagerView } from '../../components/questions/OnboardingSelectQuestionPagerView';
import type { InternalEmploymentAndIncomeStepStore } from '../../view-models/InternalEmploymentAndIncomeStepStore';
import { EmploymentAndIncomeAnswersView } from './EmploymentAndIncomeAnswersView';

/**
 * The views used for this step import it back as a type, which is erased and so leaves no import
 * cycle at run time.
 */
export type EmploymentAndIncomeProps = { input: InternalEmploymentAndIncomeStepStore };

/** What the user lives on. */
export const OnboardingEmploymentAndIncomeComponent = observer(
  function OnboardingEmploymentAndIncomeComponent({ input }: EmploymentAndIncomeProps) {
    const texts = useStores().localeStore.strings.sca.onboarding.employmentAndIncomeSubmitFailed;
    return (
      <OnboardingSelectQuestionPagerView
        step={input}
        testID="employment-and-income"
        refusal={{ ...texts, backLabel: texts.editAnswers, isFinal: true }}
        renderAnswers={(question) => <EmploymentAndIncomeAnswersView input={input} question={question} />}
      />
    );
  },
);
