import { areEqualShallow } from '#/state/equality';
import { toWesternDigits } from '#/ui-kit/components/dates/dateInputText';
import { createSelectBlock, createTextBlock } from './kycBlocks';
import {
  type KycAdditionalDetailsField as Field,
  isRecord,
  type KycSelectBlock,
  type KycTextBlock,
  toAnswerOptions,
  toText,
} from './kycFields';
import { isFieldRequired } from './kycFieldValidators';

/** A choice among all countries. */
export type KycCountryBlock = Omit<KycSelectBlock, 'type'> & {
  type: 'country';
  /** Those that most people choose. */
  preferredIds: readonly string[];
};

export type KycNationalityBlock = KycTextBlock | KycSelectBlock | KycCountryBlock;

/** By the client area's names of the fields. */
export type KycNationalityAnswers = Readonly<Record<string, string>>;

type Form = {
  fields: readonly Field[];
  answers: KycNationalityAnswers;
  /** The code of the country where the user lives. */
  residence: string;
  /** What the client area says of the chosen nationality. Until then, the field itself says it. */
  isNationalIdRequired?: boolean;
};

const COUNTRY_KEYS = ['nationality', 'placeOfBirth'];

/** In the order in which they are asked. */
const IDENTIFIER_FIELD_KEYS = [
  'nationalIdType',
  'nationalId',
  'nricNumber',
  'corIdNumber',
  'evChoice',
  'evDrivingLicence',
  'evNationalId',
  'evPassport',
  'evConsent',
  'hasNationalId',
  'passportPrompt',
  'passportNumber',
];

/** Asked for once the user has chosen one of them. */
const CHECKED_DOCUMENTS = ['evDrivingLicence', 'evNationalId', 'evPassport'];

export const isNationalityFieldId = (id: string): boolean =>
  [...COUNTRY_KEYS, ...IDENTIFIER_FIELD_KEYS].includes(id);

/** Whether the field asks for a country and offers none. */
export const lacksCountries = (field: Field): boolean =>
  COUNTRY_KEYS.includes(field.key) && isFieldRequired(field) && toAnswerOptions(field.data).length === 0;

type Rule = Readonly<Record<string, string | readonly string[]>>;

const isRule = (value: unknown): value is Rule =>
  isRecord(value) &&
  Object.values(value).every((wanted) => [wanted].flat().every((text) => typeof text === 'string'));

/** What lies under these names, one within the other. */
const dig = (value: unknown, ...names: string[]): unknown =>
  names.reduce((found, name) => (isRecord(found) ? found[name] : undefined), value);

/** Whether the answers so far call for the field. */
const matchesDependency = ({ extra }: Field, answers: KycNationalityAnswers): boolean => {
  const field = dig(extra, 'dependency', 'field');
  const fields = dig(extra, 'dependency', 'fields');
  const holds = ([key, wanted]: [string, string | readonly string[]]) =>
    [wanted].flat().includes(answers[key] ?? '');
  if (isRule(field)) return Object.entries(field).some(holds);
  if (!Array.isArray(fields) || fields.length === 0 || !fields.every(isRule)) return true;
  return fields.some((rule) => Object.entries(rule).every(holds));
};

const findLabel = ({ extra }: Field, answers: KycNationalityAnswers): string => {
  const placeholder = dig(extra, 'placeholder');
  const field = toText(dig(extra, 'placeholder_dependency_field'));
  return toText(placeholder) || toText(dig(placeholder, answers[field] ?? ''));
};

const listAnswers = ({ data, extra }: Field, { country = '', nationality = '' }: KycNationalityAnswers) =>
  [
    dig(extra, 'dependency', 'data', 'country', country),
    dig(extra, 'dependency', 'data', 'nationality', nationality),
    dig(extra, 'data', 'nationality', nationality),
    data,
  ]
    .map(toAnswerOptions)
    .find((options) => options.length > 0);

const dropBlanks = (text: string): string => text.replace(/\s/g, '');

/** Numbers are printed with blanks, which stay only where the field's own rules want them. */
const createNumberBlock = (...parts: Parameters<typeof createTextBlock>): KycTextBlock => {
  const { validate, ...block } = createTextBlock(...parts);
  return { ...block, validate: (text) => validate(dropBlanks(text)) && validate(text) };
};

const readAnswer = ({ type, value, validate }: KycNationalityBlock): string => {
  const text = toWesternDigits(value.trim());
  return type === 'text' && !validate(dropBlanks(text)) ? dropBlanks(text) : text;
};

/** What the user sees answered, without what is empty. */
export const readNationalityAnswers = (blocks: readonly KycNationalityBlock[]): KycNationalityAnswers =>
  Object.fromEntries(blocks.map((block) => [block.id, readAnswer(block)]).filter(([, value]) => value));

const createCountryBlock = (field: Field, value: string): KycCountryBlock => ({
  ...createSelectBlock(field, { value, answers: toAnswerOptions(field.data) }),
  type: 'country',
  preferredIds: (Array.isArray(field.preferredChoices) ? field.preferredChoices : []).map(toText),
});

const listIdentifiers = (
  { fields, answers: typed, isNationalIdRequired }: Form,
  answers: KycNationalityAnswers,
): KycNationalityBlock[] => {
  const types = fields.find(({ key }) => key === 'nationalIdType');
  const build = (field: Field): KycNationalityBlock | undefined => {
    const { key, type } = field;
    if (!matchesDependency(field, answers)) return undefined;
    if (CHECKED_DOCUMENTS.includes(key) && !answers.evChoice) return undefined;
    const value = typed[key] ?? toText(field.value);
    const label = findLabel(field, answers);
    if (type === 'select') {
      const options = listAnswers(field, answers);
      return options && createSelectBlock(field, { answers: options, label, value });
    }
    if (type !== 'text') return undefined;
    if (key !== 'nationalId') return createNumberBlock(field, { label, value });
    const { nationality = '', nationalIdType = '' } = answers;
    // Which number it is depends on the type, so that is asked first.
    if (types && !nationalIdType && build(types)) return undefined;
    const labelOfType = toText(dig(types?.extra, 'data', 'nationality', nationality, nationalIdType));
    return createNumberBlock(field, { label: labelOfType || label, required: isNationalIdRequired, value });
  };
  return IDENTIFIER_FIELD_KEYS.flatMap((name) => {
    const field = fields.find(({ key }) => key === name);
    return (field && build(field)) ?? [];
  });
};

/** The answers that the client area has. */
export const readKnownNationality = (fields: readonly Field[], residence: string): KycNationalityAnswers => {
  const answers = Object.fromEntries(
    fields.filter(({ key }) => COUNTRY_KEYS.includes(key)).map(({ key, value }) => [key, toText(value)]),
  );
  return readNationalityAnswers(listNationalityFields({ fields, answers, residence }));
};

/**
 * What the user is asked about nationality and documents. An answer can call for further fields. One that is
 * not asked for any more calls for none, and is there again when it is.
 */
export const listNationalityFields = (form: Form): KycNationalityBlock[] => {
  const { fields, answers: typed, residence } = form;
  const countries = COUNTRY_KEYS.flatMap((name) => {
    const field = fields.find(({ key, type }) => key === name && type === 'select');
    const block = field && createCountryBlock(field, typed[name] ?? '');
    return block?.answers.length ? block : [];
  });
  const base = { country: residence, ...readNationalityAnswers(countries) };
  let answers: KycNationalityAnswers = { ...typed, ...base };
  let identifiers = listIdentifiers(form, answers);
  // Each round can only follow from a field that the one before has added or taken away.
  for (const _ of IDENTIFIER_FIELD_KEYS) {
    const next = { ...base, ...readNationalityAnswers(identifiers) };
    if (areEqualShallow(next, answers)) break;
    answers = next;
    identifiers = listIdentifiers(form, answers);
  }
  return [...countries, ...identifiers];
};
