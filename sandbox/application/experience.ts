/*
 * Asks whether somebody has traded before, and with what, how often and how much, along with their
 * qualification. The three questions in between depend on hasTraded being "yes", so a newcomer
 * answers just the first and the last.
 */
import { askIn, type Question } from './Question.ts';

const { select } = askIn('trading_experience');
const ofTraders = { dependency: { fields: [{ hasTraded: 'yes' }] } };

export const experienceQuestions: readonly Question[] = [
  select('hasTraded', ['yes', 'no']),
  select('product', ['cfds', 'shares', 'futures', 'crypto'], ofTraders),
  select('frequency', ['rarely', 'monthly', 'weekly', 'daily'], ofTraders),
  select('volume', ['small', 'medium', 'large'], ofTraders),
  select('qualification', ['none', 'course', 'degree', 'work']),
];
