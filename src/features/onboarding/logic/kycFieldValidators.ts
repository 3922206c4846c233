import { logger } from '#/logging/logger';
import { toWesternDigits } from '#/ui-kit/components/dates/dateInputText';
import { isRecord, type KycAdditionalDetailsField, type KycFieldValidator } from './kycFields';
import { parsePhpPattern } from './parsePhpPattern';

/** The client area judges longer values. Nothing that a form asks for is as long. */
const LONGEST_TESTED = 100;

const IS_MISSING = ['notblank', 'notnull', 'required'];

type Options = Readonly<Record<string, unknown>>;

type Rule = { type: string; options: Options };

const patterns = new Map<string, RegExp | undefined>();

/** Each is read once, because the form is put together anew with every answer. */
const getPattern = (text: string): RegExp | undefined => {
  if (!patterns.has(text)) {
    patterns.set(text, parsePhpPattern(text));
    if (!patterns.get(text)) logger.warn(`[kycFieldValidators] Cannot test the pattern ${text}`);
  }
  return patterns.get(text);
};

const isMismatch = (value: string, pattern: unknown): boolean =>
  typeof pattern === 'string' && value.length <= LONGEST_TESTED && getPattern(pattern)?.test(value) === false;

const toLimit = (limit: unknown): number | undefined => {
  const isGiven = typeof limit === 'number' || (typeof limit === 'string' && limit.trim() !== '');
  return isGiven && Number.isFinite(Number(limit)) ? Number(limit) : undefined;
};

/** The messages that may be shown about a value, the most fitting first. Nothing when the rule is kept. */
const judges: Readonly<Record<string, (value: string, options: Options) => unknown[] | false>> = {
  regex: (value, { pattern, message }) => isMismatch(value, pattern) && [message, 'validators.error_format'],
  length: (value, { min, max, minMessage, maxMessage, message }) =>
    (value.length < (toLimit(min) ?? 0) && [minMessage, message]) ||
    (value.length > (toLimit(max) ?? Number.POSITIVE_INFINITY) && [maxMessage, message]),
  choice: (value, { choices, message }) => Array.isArray(choices) && !choices.includes(value) && [message],
};

const findText = (candidates: readonly unknown[]): string | undefined =>
  candidates.find((candidate): candidate is string => typeof candidate === 'string' && candidate !== '');

const toRules = (constraints: unknown): Rule[] =>
  (Array.isArray(constraints) ? constraints : []).filter(isRecord).map(({ type, options }) => ({
    type: String(type).toLowerCase(),
    options: isRecord(options) ? options : {},
  }));

export const saysIfRequired = ({ attr }: KycAdditionalDetailsField): boolean =>
  isRecord(attr) && attr.required !== undefined;

export const isFieldRequired = ({ attr }: KycAdditionalDetailsField): boolean =>
  isRecord(attr) && [true, 'true', '1'].includes(attr.required as string);

/** Holds values to the client area's own rules. A rule that fails without a message stops nobody. */
export const buildFieldValidator = (
  { constraints }: KycAdditionalDetailsField,
  required: boolean,
): KycFieldValidator => {
  const rules = toRules(constraints);
  return (text) => {
    const value = toWesternDigits(text.trim());
    if (!value) {
      if (!required) return null;
      const messages = rules
        .filter(({ type }) => IS_MISSING.includes(type))
        .map(({ options }) => options.message);
      return findText([...messages, 'validators.required'])!;
    }
    return findText(rules.flatMap(({ type, options }) => judges[type]?.(value, options) || [])) ?? null;
  };
};
