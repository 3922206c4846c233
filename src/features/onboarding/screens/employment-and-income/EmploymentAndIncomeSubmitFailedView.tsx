/*
 * Shows a failed submit with a single action, which calls dismissSubmitFailure on the step.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { OnboardingSubmitFailedView } from '../../components/OnboardingSubmitFailedView';
import type { EmploymentAndIncomeProps } from './OnboardingEmploymentAndIncomeComponent';

/** By these answers the broker opens no account. */
export const EmploymentAndIncomeSubmitFailedView = observer(function EmploymentAndIncomeSubmitFailedView({
  input,
}: EmploymentAndIncomeProps) {
  const texts = useStores().localeStore.strings.sca.onboarding.employmentAndIncomeSubmitFailed;
  // The handler is passed without its object, so dismissSubmitFailure has to work when called on
  // its own.
  return (
    <OnboardingSubmitFailedView
      testID="employment-and-income-submit-failed"
      content={texts}
      primaryAction={{ label: texts.editAnswers, onPress: input.dismissSubmitFailure }}
    />
  );
});
