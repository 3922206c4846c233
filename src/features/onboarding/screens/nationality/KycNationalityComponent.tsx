/*
 * Shows the nationality step as a form, or a loading error with a retry once its load has failed.
 * The step holds values, errors and the sending state. Each of its fields becomes a country field,
 * a select or a text input by its type, and reports edits to the step under its id.
 */
import { observer } from 'mobx-react-lite';
import { KeyboardFlow } from '#/platform/keyboard/KeyboardFlow';
import { useStores } from '#/root/useStores';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import { OnboardingLoadingErrorView } from '../../components/OnboardingLoadingErrorView';
import { useWayToField } from '../../hooks/useWayToField';
import type { InternalKycNationalityStep } from '../../view-models/InternalKycNationalityStep';
import { CountryFieldView } from './CountryFieldView';
import { IdentifierSelectView } from './IdentifierSelectView';
import { kycNationalityTestIds as testIds } from './kycNationalityTestIds';
import { resolveKycIdentifierLabel } from './resolveKycIdentifierLabel';

type Step = InternalKycNationalityStep;

const NationalityForm = observer(function NationalityForm({ step }: { step: Step }) {
  const { common, kycNationalityScreen: texts } = useStores().localeStore.strings;
  // The views below take their refs by field id, and `goTo` is given a field id too, so a field
  // rendered without `refTo(id)` could not be reached.
  const { goTo, refTo, scrollRef } = useWayToField(step.firstWrongFieldId);
  const { fields, submitErrorMessage } = step;

  // Shared by the button and the keyboard flow, so both ways of submitting end at the first wrong
  // field.
  const submit = async () => {
    await step.onContinue();
    // Read from the step again after the wait, because `onContinue` may have changed which field
    // is wrong since the last render.
    goTo(step.firstWrongFieldId);
  };

  return (
    <FormLayoutView
      testID={testIds.screen}
      scrollRef={scrollRef}
      title={texts.title}
      subtitle={texts.subtitle}
      buttonText={common.buttons.continue}
      buttonTestID={testIds.continueButton}
      isLoading={step.isSending}
      errorText={submitErrorMessage}
      onSubmit={submit}
    >
      <KeyboardFlow onSubmit={submit}>
        {fields.map((field) => {
          const { id, type } = field;
          if (type === 'country') {
            return <CountryFieldView key={id} step={step} field={field} inputRef={refTo(id)} />;
          }
          if (type === 'select') {
            return <IdentifierSelectView key={id} step={step} field={field} inputRef={refTo(id)} />;
          }
          // Whatever is neither a country nor a select ends up here as plain text. Just these
          // inputs are wrapped in `KeyboardFlow.Field`.
          return (
            <KeyboardFlow.Field key={id}>
              <TextInputView
                testID={`${testIds.nationalIdInput}.${id}`}
                inputRef={refTo(id)}
                size="LG"
                label={resolveKycIdentifierLabel(field.label || id, texts.identifierLabels)}
                value={field.value}
                errorText={step.getError(id)}
                isDisabled={step.isSending}
                // No device is to remember it.
                autoComplete="off"
                textContentType="none"
                autoCapitalize="characters"
                autoCorrect={false}
                spellCheck={false}
                onChangeText={(text) => step.onTextChange(id, text)}
                onBlur={() => step.onTextBlur(id)}
              />
            </KeyboardFlow.Field>
          );
        })}
      </KeyboardFlow>
    </FormLayoutView>
  );
});

export const KycNationalityComponent = observer(function KycNationalityComponent({ input }: { input: Step }) {
  // The form is not mounted while the load counts as failed, so a retry that works starts with a
  // fresh form and fresh refs.
  if (!input.hasLoadFailed) return <NationalityForm step={input} />;
  return (
    <OnboardingLoadingErrorView
      isTryAgainLoading={input.isLoading}
      onTryAgainPress={input.onBeforeStepShow}
      onContactSupportPress={input.onContactSupportPress}
    />
  );
});
