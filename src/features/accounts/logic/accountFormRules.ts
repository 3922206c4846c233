import type { AccountQuestion, FormOptions, FormValues, SelectQuestion } from './accountForm';

type Condition = AccountQuestion['dependency'][number];

export const holds = (condition: Condition, values: FormValues): boolean =>
  condition.every(([id, answers]) => answers.includes(Object.hasOwn(values, id) ? String(values[id]) : ''));

/** A question that is not asked itself may still have the answer on which another one depends. */
export const isVisible = ({ dependency }: AccountQuestion, values: FormValues): boolean =>
  dependency.length === 0 || dependency.some((condition) => holds(condition, values));

/** What a question offers, given the answers to all of them. */
export type ListOptions = (question: SelectQuestion, values: FormValues) => FormOptions;

/** Every rule that holds counts. */
const listAllowedOptions: ListOptions = ({ options, dynamicOptions, multiDynamicOptions }, values) => {
  const own = dynamicOptions.filter(({ condition }) => holds(condition, values));
  const filters = multiDynamicOptions.filter(({ condition }) => holds(condition, values));
  const offered =
    own.length > 0 ? own.flatMap((rule) => Object.entries(rule.options)) : Object.entries(options);
  const isAllowed = (id: string) =>
    filters.length === 0 || filters.some((rule) => Object.hasOwn(rule.options, id));
  return Object.fromEntries(offered.filter(([id]) => isAllowed(id)));
};

/** The question with the answer that it has now. A choice that is not on offer does not count. */
export const fillInQuestion = (
  question: AccountQuestion,
  values: FormValues,
  listOptions: ListOptions = listAllowedOptions,
): AccountQuestion => {
  const value = values[question.id];
  if (question.type !== 'select') return { ...question, value } as AccountQuestion;
  const options = listOptions(question, values);
  return { ...question, options, value: Object.hasOwn(options, String(value)) ? String(value) : '' };
};

/** Whether the question could have this answer, be it that other answers rule it out at present. */
export const isAnswerTo = (question: AccountQuestion, value: unknown): boolean =>
  question.type === 'select'
    ? [question, ...question.dynamicOptions].some(({ options }) => Object.hasOwn(options, String(value)))
    : typeof value === typeof question.value;

export const getFieldError = ({ type, value, attr }: AccountQuestion): string | undefined => {
  const isEmpty = typeof value === 'string' ? value.trim() === '' : !value;
  if (attr.required && isEmpty) return 'This field is required';
  if (type === 'select' || typeof value !== 'string' || value === '') return undefined;
  const { minlength, maxlength } = attr;
  if (minlength && value.length < minlength) return `Must be at least ${minlength} characters`;
  if (maxlength && value.length > maxlength) return `Must be at most ${maxlength} characters`;
  return undefined;
};
