/*
 * Checks one value of an indicator's settings and stops at the first broken rule: presence, then
 * number form, then limits and step.
 */
import type { IndicatorValue } from '#/chart-page/messages/ChartIndicatorSetting';
import { isMultipleOf } from '#/features/trading/logic/isMultipleOf';
import { type Field, isNumeric } from './indicatorFields';

export type FieldFault =
  { rule: 'missing' | 'invalid' } | { rule: 'minimum' | 'maximum' | 'step'; limit: number };

/** `Number` alone would take "0x10" and "1e1" too. */
const PLAIN_NUMBER = /^-?\d+\.?\d*$/;

/** The first rule that a value breaks. */
export const findFieldFault = (field: Field, value: IndicatorValue): FieldFault | undefined => {
  // Comes before the number check because `Number('')` is 0, which could pass as a valid value.
  if (String(value).trim() === '') return { rule: 'missing' };
  if (!isNumeric(field)) return undefined;
  // "1e1" becomes NaN and so 'invalid', while "5." is read as 5. Spaces around the digits are not
  // accepted either.
  const number = typeof value === 'number' || PLAIN_NUMBER.test(String(value)) ? Number(value) : Number.NaN;
  if (!Number.isFinite(number)) return { rule: 'invalid' };
  const { min, max, step } = field.attributes;
  if (min !== undefined && number < min) return { rule: 'minimum', limit: min };
  if (max !== undefined && number > max) return { rule: 'maximum', limit: max };
  // A step of 0 sets no rule.
  if (step && !isMultipleOf(number, step)) return { rule: 'step', limit: step };
  return undefined;
};
