/*
 * Reads the periods of an indicator from the user's inputs; its type decides which ones and in
 * what order.
 */
import type { ChartIndicators, ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';

/**
 * "14" is read as 14, and what cannot be read counts as 0 instead of NaN.
 */
const getNumberValue = (value: unknown): number =>
  typeof value === 'number' || typeof value === 'string' ? Number(value) || 0 : 0;

/** The numbers that stand behind an indicator's name. */
export const getPeriodsFromIndicator = (indicators: ChartIndicators, type: ChartIndicatorType): number[] => {
  const inputs = indicators[type].custom?.inputs ?? {};
  const read = (...names: string[]) => names.map((name) => getNumberValue(inputs[name]));
  if (type === 'Stochastics') return read('%K Periods');
  if (type === 'macd') return read('Fast MA Period', 'Slow MA Period', 'Signal Period');
  // Without a `Period` the list is empty, whereas the types above fill a missing input with 0.
  return inputs.Period ? read('Period') : [];
};
