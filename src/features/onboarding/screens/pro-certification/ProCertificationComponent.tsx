import { observer } from 'mobx-react-lite';
import { OnboardingSelectQuestionPagerView } from '../../components/questions/OnboardingSelectQuestionPagerView';
import type { InternalProCertificationStepStore } from '../../view-models/InternalProCertificationStepStore';
import { ProCertificationSubmitFailedView } from './ProCertificationSubmitFailedView';

type ProCertificationProps = { input: InternalProCertificationStepStore };

/** Whether the user has what makes a professional client. */
export const ProCertificationComponent = observer(function ProCertificationComponent({
  input,
}: ProCertificationProps) {
  return (
    <OnboardingSelectQuestionPagerView
      step={input}
      testID="pro-certification"
      refusal={<ProCertificationSubmitFailedView input={input} />}
    />
  );
});
