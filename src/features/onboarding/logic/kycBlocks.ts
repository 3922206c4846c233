import {
  isRecord,
  type KycAdditionalDetailsField,
  type KycAnswerOption,
  type KycSelectBlock,
  type KycTextBlock,
  toText,
} from './kycFields';
import { buildFieldValidator, isFieldRequired } from './kycFieldValidators';

/** What a field does not say by itself, or not rightly. */
type Parts = { value: string; id?: string; label?: string; required?: boolean };

export const createTextBlock = (
  field: KycAdditionalDetailsField,
  { required = isFieldRequired(field), ...parts }: Parts,
): KycTextBlock => ({
  id: field.key,
  type: 'text',
  label: toText(isRecord(field.extra) && field.extra.placeholder),
  required,
  validate: buildFieldValidator(field, required),
  ...parts,
});

/** A value that is none of the answers counts as none. */
export const createSelectBlock = (
  field: KycAdditionalDetailsField,
  { answers, value, ...parts }: Parts & { answers: readonly KycAnswerOption[] },
): KycSelectBlock => ({
  ...createTextBlock(field, { ...parts, value: answers.some(({ id }) => id === value) ? value : '' }),
  type: 'select',
  answers,
});
