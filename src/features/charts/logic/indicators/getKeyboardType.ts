/*
 * Picks the keyboard for an indicator's field from its lowest value and its step.
 */
import type { IndicatorFieldAttributes } from '#/chart-page/messages/ChartIndicatorSetting';

export type IndicatorKeyboardType = 'number-pad' | 'decimal-pad' | 'numbers-and-punctuation' | 'default';

export const getKeyboardType = (
  value: unknown,
  { min = 0, step }: IndicatorFieldAttributes = {},
): IndicatorKeyboardType => {
  // The pads have no minus sign.
  if (min < 0) return 'numbers-and-punctuation';
  // The step goes first: a value of 2 with a step of 0.1 needs the decimal pad.
  const example = step ?? value;
  if (typeof example !== 'number') return 'default';
  return Number.isInteger(example) ? 'number-pad' : 'decimal-pad';
};
