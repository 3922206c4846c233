import type { Answers } from './Application.ts';
import { askIn, type Question } from './Question.ts';

/** The right answer to each question. */
const ANSWERS: Readonly<Record<string, string>> = {
  leverage: '2',
  margin: '1',
  stopLoss: '3',
  spread: '1',
  cfd: '2',
  closeOut: '3',
  gap: '2',
  short: '1',
  swap: '3',
  volatility: '2',
};

const { select } = askIn('quiz');

/** The client area's own page opens with an answer chosen, which nobody has given. */
const PRESET = '2';

export const quizQuestions: readonly Question[] = Object.keys(ANSWERS).map((key) => ({
  ...select(key, ['1', '2', '3'], { sub_text: `${key}.hint` }),
  value: PRESET,
}));

export const REQUIRED_SCORE = 7;

export const scoreQuiz = (answers: Answers): number =>
  Object.entries(ANSWERS).filter(([key, right]) => answers[key] === right).length;
