/*
 * Shows a dropdown field and a sheet with one row for each answer. A press on the field opens the
 * sheet, and a press on a row hands the id to the caller and closes it. The choice itself is not
 * kept here: the field changes only when the caller passes a new `selectedId`.
 */
import { type Ref, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import type { KycAnswerOption } from '../logic/kycFields';
import { SelectionSheetView } from './SelectionSheetView';

type SelectFieldViewProps = {
  label: string;
  placeholder: string;
  answers: readonly KycAnswerOption[];
  /**
   * An id that is not among `answers` counts as no choice: the field gets no value and no row is
   * selected.
   */
  selectedId: string | undefined;
  /**
   * Only undefined means that nothing is wrong. An empty string still marks the field as faulty,
   * just without words.
   */
  error: string | undefined;
  isDisabled: boolean;
  inputRef: Ref<ViewInstance>;
  testID: string;
  /** The id of the answer follows. */
  answerTestID: string;
  onSelect: (id: string) => void;
};

/** A field of a form whose answer is chosen in a sheet. */
export const SelectFieldView = ({
  label,
  placeholder,
  answers,
  selectedId,
  error,
  isDisabled,
  inputRef,
  testID,
  answerTestID,
  onSelect,
}: SelectFieldViewProps) => {
  // Also draws the field as focused for as long as its sheet is open.
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <DropdownInputView
        testID={testID}
        inputRef={inputRef}
        size="Large"
        label={label}
        placeholder={placeholder}
        value={answers.find(({ id }) => id === selectedId)?.title}
        focused={isOpen}
        disabled={isDisabled}
        error={error !== undefined}
        errorMessage={error}
        onPress={() => setIsOpen(true)}
      />
      <SelectionSheetView testID={`${testID}.sheet`} visible={isOpen} onClose={close} headerTitle={label}>
        {answers.map(({ id, title }) => (
          <SingleSelectionRowView
            key={id}
            testID={`${answerTestID}.${id}`}
            size="md"
            mode="default"
            label={title}
            selected={id === selectedId}
            onPress={() => {
              // Runs for the answer that is already chosen too, so the caller may get the same id
              // again.
              onSelect(id);
              close();
            }}
          />
        ))}
      </SelectionSheetView>
    </>
  );
};
