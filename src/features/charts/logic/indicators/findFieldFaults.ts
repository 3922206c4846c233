/*
 * Collects the rules that one value of an indicator's settings breaks, in a fixed order. 'missing'
 * can stand beside broken limits, whereas 'invalid' stands alone.
 */
import type { IndicatorValue } from '#/chart-page/messages/ChartIndicatorSetting';
import { isMultipleOf } from '#/features/trading/logic/isMultipleOf';
import { type Field, isNumeric } from './indicatorFields';

export type FieldFault =
  { rule: 'missing' | 'invalid' } | { rule: 'minimum' | 'maximum' | 'step'; limit: number };

/** `Number` alone would take "0x10" and "1e1" too. */
const PLAIN_NUMBER = /^-?\d+\.?\d*$/;

/** All rules that a value breaks. An empty field counts as 0 too. */
export const findFieldFaults = (field: Field, value: IndicatorValue): FieldFault[] => {
  const isMissing = String(value).trim() === '';
  const faults: FieldFault[] = isMissing ? [{ rule: 'missing' }] : [];
  if (!isNumeric(field)) return faults;
  // An empty field passes here although the pattern rejects it, and `Number('')` makes it 0. With
  // a `min` of 1 it therefore yields both 'missing' and 'minimum'.
  const isPlain = typeof value === 'number' || isMissing || PLAIN_NUMBER.test(String(value));
  const number = isPlain ? Number(value) : Number.NaN;
  // NaN compares false with both limits, so it has to leave before them.
  if (!Number.isFinite(number)) return [{ rule: 'invalid' }];
  const { min, max, step } = field.attributes;
  if (min !== undefined && number < min) faults.push({ rule: 'minimum', limit: min });
  if (max !== undefined && number > max) faults.push({ rule: 'maximum', limit: max });
  if (step && !isMultipleOf(number, step)) faults.push({ rule: 'step', limit: step });
  return faults;
};
