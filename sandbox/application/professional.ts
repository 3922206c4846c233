/*
 * Asks the questions that decide whether a client is professional, and judges the answers by the
 * same keys.
 */
import type { Answers } from './Application.ts';
import { askIn, type Question } from './Question.ts';

const { select } = askIn('pro');
const YES_OR_NO = ['yes', 'no'];

const CRITERIA = ['tradeVolume', 'portfolio', 'profession'];

/**
 * The last question depends on a "yes" to portfolio, so it may stay unanswered; only a "no" there
 * refuses.
 */
export const professionalQuestions: readonly Question[] = [
  ...CRITERIA.map((key) => select(key, YES_OR_NO)),
  select('acceptsLoss', YES_OR_NO, { dependency: { field: { portfolio: 'yes' } } }),
];

/** Two of the three criteria make a professional client. */
export const isProfessional = (answers: Answers): boolean =>
  CRITERIA.filter((key) => answers[key] === 'yes').length >= 2 && answers.acceptsLoss !== 'no';
