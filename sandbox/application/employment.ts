/*
 * Asks about work, income, savings and the willingness to take risks, and judges the answers. The
 * questions are both what the form shows and what judgeEmployment checks for completeness, so a
 * new question is enforced without further code. Missing answers are reported first, and the means
 * are weighed only once nothing is missing.
 */
import type { Answers } from './Application.ts';
import { askIn, findMissing, type Question } from './Question.ts';

const { select, text, checkbox } = askIn('employment_income');
/**
 * Industry and position are asked of those who earn by work, so a student or a retired person can
 * leave them out.
 */
const whileEarning = { dependency: { field: { workStatus: ['employed', 'selfEmployed'] } } };

export const employmentQuestions: readonly Question[] = [
  select('workStatus', ['employed', 'selfEmployed', 'student', 'retired', 'unemployed'], {
    help_text: 'workStatus.help',
  }),
  select(
    'workIndustry',
    ['Finance', 'Technology', 'Health', 'Education', 'Trade', 'Construction', 'Public', 'Other'],
    whileEarning,
  ),
  text('otherWorkIndustry', { dependency: { field: { workIndustry: 'Other' } } }),
  select('workPosition', ['Employee', 'Manager', 'Director', 'Owner', 'Other'], whileEarning),
  text('otherWorkPosition', { dependency: { field: { workPosition: 'Other' } } }),
  select('annualIncome', ['none', 'upTo15', 'upTo50', 'upTo100', 'over100'], {
    help_text: 'annualIncome.help',
  }),
  select('savings', ['none', 'upTo10', 'upTo50', 'upTo250', 'over250'], { help_text: 'savings.help' }),
  select('sourceOfFunds', ['salary', 'business', 'savings', 'investments', 'inheritance', 'pension']),
  select('degreeOfRisk', ['Low', 'Medium', 'High'], { help_text: 'degreeOfRisk.help' }),
  checkbox('confirm', { dependency: { field: { degreeOfRisk: 'Low' } } }),
];

/** By question, why the answers do not make a client. Money that somebody cannot afford to lose is no capital. */
export const judgeEmployment = (answers: Answers): Record<string, string> | undefined => {
  const missing = findMissing(employmentQuestions, answers);
  if (missing.length > 0) return Object.fromEntries(missing.map((key) => [key, 'validation.required']));
  const { workStatus, annualIncome, savings } = answers;
  // Any income settles the matter, whatever the savings. Without one, an employed person
  // contradicts themselves and is refused at annualIncome, even with savings; others pass if they
  // have savings, and are refused at savings if not.
  if (annualIncome !== 'none') return undefined;
  if (workStatus === 'employed') return { annualIncome: 'employment_income.errors.employed_without_income' };
  return savings === 'none' ? { savings: 'employment_income.errors.no_means' } : undefined;
};
