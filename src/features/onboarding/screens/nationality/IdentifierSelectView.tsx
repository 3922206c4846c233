/*
 * Turns one select block of the nationality step into a select field and passes the id of the
 * chosen answer back to the step. The block brings the value and the answers, the step brings the
 * error and the sending state, so nothing is kept here.
 */
import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import type { ViewInstance } from 'react-native';
import { useStores } from '#/root/useStores';
import { SelectFieldView } from '../../components/SelectFieldView';
import type { KycSelectBlock } from '../../logic/kycFields';
import type { InternalKycNationalityStep } from '../../view-models/InternalKycNationalityStep';
import { kycNationalityTestIds } from './kycNationalityTestIds';
import { resolveKycIdentifierLabel } from './resolveKycIdentifierLabel';

type IdentifierSelectViewProps = {
  step: InternalKycNationalityStep;
  field: KycSelectBlock;
  inputRef: Ref<ViewInstance>;
};

export const IdentifierSelectView = observer(function IdentifierSelectView({
  step,
  field: { id: fieldId, answers, label, value },
  inputRef,
}: IdentifierSelectViewProps) {
  // An empty label gives way to the field id, and both go through the same lookup.
  // "national-id.type" is looked up as "national-id-type", and without an entry there it reads
  // "Type".
  const { identifierLabels, identifierPlaceholder } = useStores().localeStore.strings.kycNationalityScreen;
  const testID = `${kycNationalityTestIds.nationalIdInput}.${fieldId}`;
  return (
    <SelectFieldView
      testID={testID}
      answerTestID={`${testID}.option`}
      inputRef={inputRef}
      label={resolveKycIdentifierLabel(label || fieldId, identifierLabels)}
      placeholder={identifierPlaceholder}
      answers={answers.map(({ id, title }) => ({
        id,
        title: resolveKycIdentifierLabel(title, identifierLabels),
      }))}
      selectedId={value}
      error={step.getError(fieldId)}
      isDisabled={step.isSending}
      onSelect={(id) => step.onAnswerSelect(fieldId, id)}
    />
  );
});
