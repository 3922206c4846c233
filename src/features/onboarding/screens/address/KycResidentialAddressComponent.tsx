/*
 * Shows the form once the step has one, and until then an error view whose retry runs the step's
 * onBeforeStepShow. Within the form the user either searches for an address or types its parts,
 * and showManualFields on the step decides whether the parts are on screen. After a submit or a
 * switch to manual entry, goTo is given the id of the field to visit, and the fields take their
 * refs from refTo under the same ids.
 */
import { observer } from 'mobx-react-lite';
import { Appearing } from '#/platform/animation/Appearing';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OnboardingLoadingErrorView } from '../../components/OnboardingLoadingErrorView';
import { useWayToField } from '../../hooks/useWayToField';
import { ADDRESS_SEARCH_FIELD_ID } from '../../logic/kycAddressFields';
import type { KycResidentialAddressData } from '../../logic/kycFields';
import type { InternalKycResidentialAddressStep } from '../../view-models/InternalKycResidentialAddressStep';
import { AddressSearchView } from './AddressSearchView';
import { KycAddressFormFieldsView } from './KycAddressFormFieldsView';
import { kycResidentialAddressTestIds as testIds } from './kycResidentialAddressTestIds';

type Step = InternalKycResidentialAddressStep;

const AddressForm = observer(function AddressForm({
  step,
  form,
}: {
  step: Step;
  /**
   * Passed apart from the step, whose form may be absent, so that nothing in here has to check for
   * it.
   */
  form: KycResidentialAddressData;
}) {
  const { common, kycResidentialAddressScreen: texts } = useStores().localeStore.strings;
  const styles = useStyles();
  const { goTo, refTo, scrollRef } = useWayToField(step.firstWrongFieldId);
  const { search, showManualFields, submitErrorMessage } = step;

  // Undefined when the address has no parts.
  const firstPartId = form.residentialAddress[0]?.id;
  const submit = async () => {
    await step.onContinue();
    // The destructured showManualFields still holds the value from the render that made this
    // function, while step.showManualFields is read after the send. False before and true now
    // means that the parts have been opened meanwhile, so the user goes to the first of them and
    // not to a wrong field.
    const hasAskedForParts = !showManualFields && step.showManualFields;
    goTo(hasAskedForParts ? firstPartId : step.firstWrongFieldId);
  };
  /** The keyboard goes from text to text, and the region below them may still have to be chosen. */
  const submitParts = () => {
    const { state } = form;
    // A truthy result from validate leads to the region instead of a submit. A missing value is
    // checked as an empty string, and a form without a state submits at once.
    if (state?.validate(step.values[state.id] ?? '')) goTo(state.id);
    else submit();
  };
  const enterManually = () => {
    // The parts are mounted only while showManualFields is true, so the step is told first and the
    // move to the first part comes second.
    step.onEnterManually();
    goTo(firstPartId);
  };

  return (
    <FormLayoutView
      testID={testIds.screen}
      scrollRef={scrollRef}
      title={texts.title}
      subtitle={texts.subtitle}
      buttonText={common.buttons.continue}
      buttonTestID={testIds.continueButton}
      isLoading={step.isSending || search.isLookingUp}
      errorText={submitErrorMessage}
      onSubmit={submit}
    >
      {step.canSearch && <AddressSearchView step={step} inputRef={refTo(ADDRESS_SEARCH_FIELD_ID)} />}
      {!showManualFields && search.suggestions.length === 0 && (
        <ButtonView
          testID={testIds.enterManuallyButton}
          text={texts.addressSearch.enterManually}
          variant="outline"
          size="md"
          onPress={enterManually}
        />
      )}
      <Appearing isShown={showManualFields} style={styles.fields}>
        {showManualFields && (
          <KycAddressFormFieldsView step={step} form={form} refTo={refTo} onSubmit={submitParts} />
        )}
      </Appearing>
    </FormLayoutView>
  );
});

export const KycResidentialAddressComponent = observer(function KycResidentialAddressComponent({
  input,
}: {
  input: Step;
}) {
  // The check also narrows the type, which lets AddressForm ask for a form that is present.
  if (input.form) return <AddressForm step={input} form={input.form} />;
  return (
    <OnboardingLoadingErrorView
      isTryAgainLoading={input.isLoading}
      onTryAgainPress={input.onBeforeStepShow}
      onContactSupportPress={input.onContactSupportPress}
    />
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({ fields: { gap: spacing[24] } }));
