/*
 * Shows the step that creates a trading account: a form with the questions for account type and
 * currency, or an error view once loading has failed. The step holds the answers and decides
 * through canContinue whether the button is enabled. The retry of the error view calls
 * onBeforeStepShow on the same step.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import { OnboardingLoadingErrorView } from '../../components/OnboardingLoadingErrorView';
import type { InternalCreateTradingAccountStep } from '../../view-models/InternalCreateTradingAccountStep';
import { AccountTypeView } from './AccountTypeView';
import { CurrencyView } from './CurrencyView';
import { createTradingAccountTestIds as testIds } from './createTradingAccountTestIds';

type Props = { input: InternalCreateTradingAccountStep };

const AccountForm = observer(function AccountForm({ input: step }: Props) {
  const texts = useStores().localeStore.strings.sca.onboarding.createTradingAccount;
  // Either question may be missing, in which case its part of the form is left out.
  const { accountType, currency, submitErrorMessage } = step;
  return (
    <FormLayoutView
      title={texts.header}
      buttonText={texts.confirmButton}
      buttonTestID={testIds.continueButton}
      isLoading={step.isSending}
      isDisabled={!step.canContinue}
      errorText={submitErrorMessage}
      errorTestID={testIds.submitError}
      onSubmit={step.onContinue}
    >
      {accountType && <AccountTypeView step={step} question={accountType} />}
      {currency && <CurrencyView step={step} question={currency} />}
    </FormLayoutView>
  );
});

export const CreateTradingAccountComponent = observer(function CreateTradingAccountComponent({
  input,
}: Props) {
  // Until a failure is reported the form is shown, even if the step has no questions yet.
  if (!input.hasLoadFailed) return <AccountForm input={input} />;
  return (
    <OnboardingLoadingErrorView
      isTryAgainLoading={input.isLoading}
      onTryAgainPress={input.onBeforeStepShow}
      onContactSupportPress={input.onContactSupportPress}
    />
  );
});
