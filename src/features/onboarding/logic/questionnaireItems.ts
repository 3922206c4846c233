import type { DependencyRule, SelectQuestion } from './questions';

/** A question as the client area sends it. What is empty may also come as an empty list or as false. */
export type ScaQuestionnaireItem = {
  key: string;
  type: string;
  /** The answer that the client area has. */
  value?: unknown;
  /** The names of the options' texts, by the options' keys. */
  data?: Readonly<Record<string, string>>;
  extra: {
    /** Stands before the names of all texts of the item. */
    translation_domain?: string;
    placeholder?: string;
    help_text?: string;
    sub_text?: string;
    /** The answers to other questions on which it depends. Each questionnaire reads them in its own way. */
    dependency?: { field?: DependencyRule | null; fields?: readonly DependencyRule[] | null };
  };
};

/** Where the client area's texts have it. */
export const getTextKey = (
  { extra: { translation_domain: domain } }: ScaQuestionnaireItem,
  name: string | undefined,
): string => (domain && name ? `${domain}.${name}` : (name ?? ''));

/** Options come in the order of their keys in the reply, whole numbers first and by size. */
export const toSelectQuestion = (item: ScaQuestionnaireItem, value: unknown = item.value): SelectQuestion => {
  const options = Object.entries(item.data ?? {});
  return {
    id: item.key,
    type: 'select',
    title: getTextKey(item, item.extra.placeholder),
    answers: options.map(([id, name]) => ({ id, title: getTextKey(item, name) })),
    value: options.find(([id]) => id === value)?.[0] ?? '',
  };
};
