/** The answers that other questions must have, by the ids of those questions. */
export type DependencyRule = Readonly<Record<string, unknown>>;

type Question = {
  /** The client area's name of it, under which the answer is sent. */
  id: string;
  /** One of them must hold for the question to be asked. Without any it always is. */
  dependency?: readonly DependencyRule[];
};

export type FormAnswer = { id: string; title: string };

/** One of several answers. */
export type SelectQuestion = Question & {
  type: 'select';
  title: string;
  description?: string;
  answers: readonly FormAnswer[];
  /** The id of the chosen answer; empty while there is none. */
  value: string;
};

export type TextQuestion = Question & { type: 'text'; label: string; value: string };

export type SwitchQuestion = Question & { type: 'switch'; title: string; value: boolean };

/** A question of a questionnaire that the client area sets. */
export type FormQuestion = SelectQuestion | TextQuestion | SwitchQuestion;

/** By the ids of the questions. */
export type QuestionAnswers = Readonly<Record<string, FormQuestion['value']>>;

export const isSelectQuestion = (question: FormQuestion): question is SelectQuestion =>
  question.type === 'select';

/** A question that is not asked itself may still have the answer on which another one depends. */
export const isDependentQuestionVisible = (
  { dependency = [] }: FormQuestion,
  questions: readonly FormQuestion[],
): boolean =>
  dependency.length === 0 ||
  dependency.some((rule) =>
    Object.entries(rule).every(([fieldId, requiredValue]) =>
      questions.some(({ id, type, value }) => id === fieldId && type === 'select' && value === requiredValue),
    ),
  );

const isAnswerTo = (question: FormQuestion, value: unknown): boolean =>
  isSelectQuestion(question)
    ? value === '' || question.answers.some(({ id }) => id === value)
    : typeof value === typeof question.value;

/** The questions with these answers. One that has none here, or to which it is none any more, keeps its own. */
export const answerQuestions = (
  questions: readonly FormQuestion[],
  answers: QuestionAnswers,
): readonly FormQuestion[] =>
  questions.map((question) =>
    isAnswerTo(question, answers[question.id])
      ? ({ ...question, value: answers[question.id] } as FormQuestion)
      : question,
  );
