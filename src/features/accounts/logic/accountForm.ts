/** A field of the form for a new account, as the client area sends it. What is empty may come as `[]` or `false`. */
export type ScaAccountRequirementField = {
  key: string;
  /** Where it is missing, the field's content tells. */
  type?: string;
  value?: unknown;
  data?: unknown;
  attr?: unknown;
  extra?: unknown;
};

export type FormValues = Readonly<Record<string, string | boolean>>;

/** Holds while each of the fields has one of its answers. */
type Condition = readonly (readonly [fieldId: string, answers: readonly string[]])[];

/** Titles by ids. Ids that are whole numbers come first and by size, whatever the order of the reply. */
export type FormOptions = Readonly<Record<string, string>>;

type OptionRule = { condition: Condition; options: FormOptions };

type Attributes = { required?: boolean; readonly?: boolean; minlength?: number; maxlength?: number };

type Question = {
  id: string;
  title: string;
  attr: Attributes;
  /** One of them must hold for the question to be asked. Without any it always is. */
  dependency: readonly Condition[];
};

export type SelectQuestion = Question & {
  type: 'select';
  placeholder?: string;
  options: FormOptions;
  /** What is offered in place of `options` while another field has a certain answer. */
  dynamicOptions: readonly OptionRule[];
  /** While any of them holds, only their options are offered. */
  multiDynamicOptions: readonly OptionRule[];
  /** The id of the chosen option; empty while there is none. */
  value: string;
};

export type AccountQuestion =
  | SelectQuestion
  | (Question & { type: 'text' | 'password'; placeholder?: string; value: string })
  | (Question & { type: 'switch'; value: boolean });

type Data = Readonly<Record<string, unknown>>;

/** More than any form has. A longer table would only hold up the screen. */
const MOST_DYNAMIC_OPTIONS = 100_000;

const isRecord = (value: unknown): value is Data =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const toRecord = (value: unknown): Data => (isRecord(value) ? value : {});
const toRecords = (value: unknown): Data[] => (Array.isArray(value) ? value.filter(isRecord) : []);
const toText = (value: unknown): string => String(value ?? '');

const toCondition = (fields: unknown): Condition =>
  Object.entries(toRecord(fields)).map(([id, answers]) => [id, [answers].flat().map(toText)]);

const toDependency = ({ field, fields }: Data): Condition[] =>
  (Array.isArray(fields) ? toRecords(fields) : toRecords([field]))
    .map(toCondition)
    .filter((condition) => condition.length > 0 && condition.every(([, answers]) => answers.length > 0));

const getTextKey = (domain: unknown, name: unknown): string | undefined =>
  name ? (domain ? `${domain}.${name}` : toText(name)) : undefined;

/** A title with a dot is the key of a text. */
const toOptions = (data: unknown, domain: unknown): FormOptions =>
  Object.fromEntries(
    Object.entries(toRecord(data)).map(([id, title]) => {
      const text = toText(title);
      return [id, (text.includes('.') && getTextKey(domain, text)) || text];
    }),
  );

const toDynamicOptions = (table: unknown, domain: unknown): OptionRule[] => {
  const rules = Object.entries(toRecord(table)).flatMap(([fieldId, offers]) =>
    Object.entries(toRecord(offers)).map(([answer, options]) => ({
      condition: [[fieldId, [answer]]] as Condition,
      options: toOptions(options, domain),
    })),
  );
  const count = rules.reduce((sum, { options }) => sum + Object.keys(options).length, 0);
  return count > MOST_DYNAMIC_OPTIONS ? [] : rules;
};

const guessType = ({ data, value }: ScaAccountRequirementField): string => {
  if (isRecord(data)) return 'select';
  return typeof value === 'boolean' ? 'switch' : 'text';
};

const toQuestion = (field: ScaAccountRequirementField, formDomain: unknown): AccountQuestion[] => {
  const extra = toRecord(field.extra);
  const { translation_domain: domain, placeholder } = extra;
  const dependency = toRecord(extra.dependency);
  const question = {
    id: field.key,
    title: getTextKey(domain, placeholder) ?? field.key,
    attr: toRecord(field.attr) as Attributes,
    dependency: toDependency(dependency),
  };
  const hint = { placeholder: getTextKey(domain, extra.override_placeholder ?? placeholder) };
  const value = toText(field.value);
  const type = field.type ?? guessType(field);
  if (type === 'text' || type === 'password') return [{ ...question, ...hint, type, value }];
  if (type === 'switch' || (type === 'checkbox' && extra.type === 'switch')) {
    return [{ ...question, type: 'switch', value: field.value === true }];
  }
  if (type !== 'select') return [];
  const optionDomain = domain || formDomain;
  return [
    {
      ...question,
      ...hint,
      type,
      options: toOptions(field.data, optionDomain),
      dynamicOptions: toDynamicOptions(dependency.data, optionDomain),
      multiDynamicOptions: toRecords(dependency.multiData)
        .filter(({ condition, data }) => isRecord(condition) && isRecord(data))
        .map(({ condition, data }) => ({
          condition: toCondition(condition),
          options: toOptions(data, optionDomain),
        })),
      value,
    },
  ];
};

/** Its titles are keys of the client area's texts. */
export const scaAccountRequirementFieldsToFormSchema = (
  fields: readonly ScaAccountRequirementField[],
): AccountQuestion[] => {
  const domain = fields.map(({ extra }) => toRecord(extra).translation_domain).find(Boolean);
  return fields.flatMap((field) => toQuestion(field, domain));
};
