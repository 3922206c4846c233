/** One field of the client area's form. Its parts may come in any shape, `[]` and `false` among them. */
export type KycAdditionalDetailsField = {
  key: string;
  type: string;
  value?: unknown;
  data?: unknown;
  preferredChoices?: unknown;
  extra?: unknown;
  attr?: unknown;
  constraints?: unknown;
};

/** What is wrong with a value, for `resolveValidatorMessage`. Null when nothing is. */
export type KycFieldValidator = (value: string) => string | null;

export type KycAnswerOption = { id: string; title: string };

type KycBlock = {
  id: string;
  /** The client area's own name of it, which is a key and no text to show. */
  label: string;
  required: boolean;
  value: string;
  validate: KycFieldValidator;
};

export type KycTextBlock = KycBlock & { type: 'text' };

/** Its `value` is the id of the chosen answer, or empty. */
export type KycSelectBlock = KycBlock & { type: 'select'; answers: readonly KycAnswerOption[] };

/** What the address step asks. */
export type KycResidentialAddressData = {
  /** In the order of the country. `required` and `validate` say all that the step has to check. */
  residentialAddress: readonly KycTextBlock[];
  /** Absent where there is nothing to choose from. */
  state?: KycSelectBlock;
  /** Absent where the form has no search. */
  addressSearch?: KycTextBlock;
  countryIso2: string;
  licence: string;
};

export const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const toText = (value: unknown): string => (typeof value === 'string' ? value : '');

/** In the order of the reply, in which whole numbers come first. */
export const toAnswerOptions = (data: unknown): KycAnswerOption[] =>
  Object.entries(isRecord(data) ? data : {}).flatMap(([id, title]) =>
    typeof title === 'string' ? { id, title } : [],
  );
