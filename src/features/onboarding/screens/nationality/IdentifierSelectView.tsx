import { observer } from 'mobx-react-lite';
import { type Ref, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { useStores } from '#/root/useStores';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { SelectionSheetView } from '../../components/SelectionSheetView';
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
  const { identifierLabels, identifierPlaceholder } = useStores().localeStore.strings.kycNationalityScreen;
  const [isOpen, setIsOpen] = useState(false);
  const testID = `${kycNationalityTestIds.nationalIdInput}.${fieldId}`;
  const title = resolveKycIdentifierLabel(label || fieldId, identifierLabels);
  const chosen = answers.find(({ id }) => id === value);
  const error = step.getError(fieldId);
  return (
    <>
      <DropdownInputView
        testID={testID}
        inputRef={inputRef}
        size="Large"
        label={title}
        placeholder={identifierPlaceholder}
        value={chosen && resolveKycIdentifierLabel(chosen.title, identifierLabels)}
        focused={isOpen}
        disabled={step.isSending}
        error={error !== undefined}
        errorMessage={error}
        onPress={() => setIsOpen(true)}
      />
      <SelectionSheetView
        testID={`${testID}.sheet`}
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        headerTitle={title}
      >
        {answers.map((answer) => (
          <SingleSelectionRowView
            key={answer.id}
            testID={`${testID}.option.${answer.id}`}
            size="md"
            mode="default"
            label={resolveKycIdentifierLabel(answer.title, identifierLabels)}
            selected={answer.id === value}
            onPress={() => {
              step.onAnswerSelect(fieldId, answer.id);
              setIsOpen(false);
            }}
          />
        ))}
      </SelectionSheetView>
    </>
  );
});
