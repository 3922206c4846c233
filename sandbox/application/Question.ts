import type { Answers } from './Application.ts';

/** By question, the answer or answers that it takes. */
type Condition = Readonly<Record<string, string | readonly string[]>>;

type Content = { type: 'document' | 'information'; translation_domain: string; translation_key: string };

/** One question as the client area sends it. Texts are named by their keys, which follow the domain. */
export type Question = {
  key: string;
  type: 'select' | 'text' | 'checkbox' | 'checkbox_modal';
  value: unknown;
  data?: Readonly<Record<string, string>>;
  extra: {
    translation_domain: string;
    placeholder: string;
    help_text?: string;
    sub_text?: string;
    /** Asked only if all of `field` holds, or all of one entry of `fields`. */
    dependency?: { field?: Condition; fields?: readonly Condition[] };
    contents?: readonly Content[];
    modal_body?: string;
  };
};

/** Answers that read the same everywhere. */
const COMMON = ['yes', 'no'];

type Extra = Omit<Question['extra'], 'translation_domain' | 'placeholder'>;

/** Makes the questions of one domain. */
export const askIn = (domain: string) => ({
  select: (key: string, options: readonly string[], extra: Extra = {}): Question => ({
    key,
    type: 'select',
    value: '',
    data: Object.fromEntries(
      options.map((option) => [option, COMMON.includes(option) ? option : `${key}.${option}`]),
    ),
    extra: { translation_domain: domain, placeholder: key, ...extra },
  }),
  text: (key: string, extra: Extra = {}): Question => ({
    key,
    type: 'text',
    value: '',
    extra: { translation_domain: domain, placeholder: key, ...extra },
  }),
  checkbox: (key: string, extra: Extra = {}): Question => ({
    key,
    type: extra.modal_body ? 'checkbox_modal' : 'checkbox',
    value: false,
    extra: { translation_domain: domain, placeholder: key, ...extra },
  }),
});

const isTicked = (answer: unknown): boolean => answer === true || answer === 'true';

/** The questions with the answers that the client area has. */
export const fillIn = (questions: readonly Question[], answers: Answers = {}): Question[] =>
  questions.map((question) => {
    const { key, type, value } = question;
    const isBox = type === 'checkbox' || type === 'checkbox_modal';
    return { ...question, value: isBox ? isTicked(answers[key]) : (answers[key] ?? value) };
  });

const holds = (condition: Condition, answers: Answers): boolean =>
  Object.entries(condition).every(([key, wanted]) =>
    [wanted].flat().some((value) => value === String(answers[key])),
  );

const isAsked = ({ extra: { dependency } }: Question, answers: Answers): boolean => {
  const { field, fields = field ? [field] : [] } = dependency ?? {};
  return fields.length === 0 || fields.some((condition) => holds(condition, answers));
};

const isAnswered = ({ type, data }: Question, answer: unknown): boolean => {
  if (type === 'select') return Object.hasOwn(data ?? {}, String(answer));
  return type === 'text' ? String(answer ?? '').trim() !== '' : isTicked(answer);
};

/** The keys of the questions that lack an answer that they offer. */
export const findMissing = (questions: readonly Question[], answers: Answers): string[] =>
  questions
    .filter((question) => isAsked(question, answers) && !isAnswered(question, answers[question.key]))
    .map(({ key }) => key);
