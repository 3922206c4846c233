/*
 * Shows the answers to one question, its error and, where the step asks for one, a follow-up: a
 * text field inside the list or a checkbox below it. The step supplies the follow-up, the values
 * and the errors, and the follow-ups send their changes to setAnswer under their own ids. When an
 * error appears on a follow-up, useFocusOnError moves the focus to its control.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import { Appearing } from '#/platform/animation/Appearing';
import { CheckboxView } from '#/ui-kit/components/checkboxes/CheckboxView';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { ValidationLabelView } from '#/ui-kit/components/rows/ValidationLabelView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OnboardingSingleChoiceListView } from '../../components/questions/OnboardingSingleChoiceListView';
import type { SelectQuestion, SwitchQuestion, TextQuestion } from '../../logic/questions';
import type { EmploymentAndIncomeProps } from './OnboardingEmploymentAndIncomeComponent';

const TEST_ID = 'employment-and-income';

/** For what keeps the user on the page. */
const useFocusOnError = <Control extends { focus: () => void }>(errorText: string | undefined) => {
  const control = useRef<Control>(null);
  useEffect(() => {
    // React attaches refs before it runs effects, so the control can be reached by now. The focus
    // moves when the text changes: the same error reported twice, without being cleared in
    // between, does not move it again.
    if (errorText) returnFocus(control.current);
  }, [errorText]);
  return control;
};

/** For an answer that is not in the list. */
const OwnAnswerField = observer(function OwnAnswerField({
  input,
  question: { id, label, value },
  autoFocus,
}: EmploymentAndIncomeProps & { question: TextQuestion; autoFocus: boolean }) {
  const errorText = input.getError(id);
  return (
    <TextInputView
      testID={`${TEST_ID}-answer-${id}`}
      inputRef={useFocusOnError(errorText)}
      autoFocus={autoFocus}
      label={label}
      value={value}
      errorText={errorText}
      isDisabled={input.isInteractionLocked}
      returnKeyType="done"
      onSubmitEditing={input.onContinue}
      onChangeText={(text) => input.setAnswer(id, text)}
    />
  );
});

const ConsentBox = observer(function ConsentBox({
  input,
  question: { id, title, value },
}: EmploymentAndIncomeProps & { question: SwitchQuestion }) {
  const errorText = input.getError(id);
  // The box is drawn from the value of the question, and a toggle sends the opposite of it to the
  // step.
  return (
    <CheckboxView
      testID={`${TEST_ID}-answer-${id}`}
      ref={useFocusOnError(errorText)}
      checked={value}
      label={title}
      errorMessage={errorText}
      disabled={input.isInteractionLocked}
      onToggle={() => input.setAnswer(id, !value)}
    />
  );
});

/** Some answers need a word more, which stands on the same page. */
export const EmploymentAndIncomeAnswersView = observer(function EmploymentAndIncomeAnswersView({
  input,
  question,
}: EmploymentAndIncomeProps & { question: SelectQuestion }) {
  const { colors } = useStyles();
  // Undefined when there is nothing more to ask. Its type decides below where it is drawn.
  const followUp = input.getFollowUp(question);
  const errorText = input.getError(question.id);
  // Whoever comes back to the page may want another answer.
  const [hadFollowUp] = useState(followUp !== undefined);
  // hadFollowUp keeps its value from the first render. A page opened with a follow-up passes false
  // for autoFocus, so the keyboard stays down and the list can be used; on a page opened without
  // one, a text field that appears after a choice takes the focus at once.
  return (
    <>
      <OnboardingSingleChoiceListView
        step={input}
        question={question}
        testID={TEST_ID}
        hasMarks={question.id === 'degreeOfRisk'}
        hasError={errorText !== undefined}
      >
        {errorText && (
          <View accessibilityRole="alert">
            <ValidationLabelView
              text={errorText}
              variant="error"
              icon="AlertTriangle"
              iconTintColor={colors.text.error}
            />
          </View>
        )}
        {followUp?.type === 'text' && (
          <OwnAnswerField input={input} question={followUp} autoFocus={!hadFollowUp} />
        )}
      </OnboardingSingleChoiceListView>
      <Appearing isShown={followUp?.type === 'switch'}>
        {followUp?.type === 'switch' && <ConsentBox input={input} question={followUp} />}
      </Appearing>
    </>
  );
});

/**
 * Exposes the colours themselves, because the icon takes its tint as a prop and not as a style.
 */
const useStyles = makeStyles(({ theme: { colors } }) => ({ colors }));
