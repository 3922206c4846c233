/*
 * Lists the answers to one question as a radio group and hands each press to the step, which owns
 * both the choice and the lock. A row derives its look from `question.value` and the step's flags,
 * so it changes only after the step has. The row whose answer is being saved also reports itself
 * to the interaction lock, which keeps it bright.
 */
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { answerKeys } from '#/platform/accessibility/tabKeys';
import { useQuestionFocus } from '#/platform/accessibility/useQuestionFocus';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { RedirectionRowView } from '#/ui-kit/components/rows/RedirectionRowView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { FormAnswer, SelectQuestion } from '../../logic/questions';
import type { QuestionnaireStep } from '../../view-models/QuestionnaireStep';
import { useOnboardingLoadingRow } from '../interaction-lock/OnboardingInteractionLock';

type ListProps = {
  step: QuestionnaireStep;
  question: SelectQuestion;
  /** What the ids of the answers begin with. */
  testID: string;
  /** A press only chooses, and a button leads on. */
  hasMarks?: boolean;
  hasError?: boolean;
  /** Stands under the chosen answer. */
  children?: ReactNode;
};

const AnswerRow = observer(function AnswerRow({
  step,
  question,
  testID,
  hasMarks,
  hasError,
  answer,
}: ListProps & { answer: FormAnswer }) {
  const isChosen = question.value === answer.id;
  // Shown only by rows without marks, as an arrow pointing down.
  const isOpen = isChosen && step.hasContinueButton;
  // Of the answers a, b and c with b chosen, a lock makes b pending and disables a and c. The
  // pending row is not disabled, so it does not look switched off while it loads.
  const isPending = isChosen && step.isInteractionLocked;
  // `as const` keeps values such as 'lg' and 'radio' as literal types, so that one object can fit
  // both kinds of row. An error marks just the chosen answer, and with none chosen no row shows
  // it.
  const row = {
    testID: `${testID}-answer-${question.id}-${answer.id}`,
    size: 'lg',
    mode: isChosen && hasError ? 'error' : 'default',
    label: answer.title,
    accessibilityRole: 'radio',
    selected: isChosen,
    disabled: step.isInteractionLocked && !isPending,
    onPress: () => step.onAnswerPress(question.id, answer.id),
  } as const;
  // The hook is called on every render, whichever row is drawn, and must stay outside the
  // condition. Its ref sits on the wrapper, so both kinds of row are measured alike.
  return (
    <View ref={useOnboardingLoadingRow(isPending)}>
      {hasMarks ? (
        <SingleSelectionRowView {...row} />
      ) : (
        <RedirectionRowView
          {...row}
          loading={isPending}
          rightIconElement={isOpen && <IconView icon="ArrowDown" />}
        />
      )}
    </View>
  );
});

/** The answers to a question. A press on one leads on to the next question. */
export const OnboardingSingleChoiceListView = observer(function OnboardingSingleChoiceListView({
  children,
  ...row
}: ListProps) {
  const styles = useStyles();
  // `value` also places `children`: they follow the answer with that id, and are not drawn while
  // no answer matches.
  const { title, answers, value } = row.question;
  return (
    <View
      {...answerKeys}
      {...useQuestionFocus(title)}
      accessibilityRole="radiogroup"
      accessibilityLabel={title}
      style={styles.list}
    >
      {answers.map((answer) => (
        <Fragment key={answer.id}>
          <AnswerRow {...row} answer={answer} />
          {answer.id === value && children}
        </Fragment>
      ))}
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({ list: { gap: spacing[12] } }));
