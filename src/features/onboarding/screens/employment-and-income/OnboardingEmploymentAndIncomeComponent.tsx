import { observer } from 'mobx-react-lite';
import { OnboardingSelectQuestionPagerView } from '../../components/questions/OnboardingSelectQuestionPagerView';
import type { InternalEmploymentAndIncomeStepStore } from '../../view-models/InternalEmploymentAndIncomeStepStore';
import { EmploymentAndIncomeAnswersView } from './EmploymentAndIncomeAnswersView';
import { EmploymentAndIncomeSubmitFailedView } from './EmploymentAndIncomeSubmitFailedView';

export type EmploymentAndIncomeProps = { input: InternalEmploymentAndIncomeStepStore };

/** What the user lives on. */
export const OnboardingEmploymentAndIncomeComponent = observer(
  function OnboardingEmploymentAndIncomeComponent({ input }: EmploymentAndIncomeProps) {
    return (
      <OnboardingSelectQuestionPagerView
        step={input}
        testID="employment-and-income"
        refusal={<EmploymentAndIncomeSubmitFailedView input={input} />}
        renderAnswers={(question) => <EmploymentAndIncomeAnswersView input={input} question={question} />}
      />
    );
  },
);
