/*
 * Turns a number's sign into a state; 0 and NaN are neutral.
 */
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';

export const numberToStatus = (value: number): ProfitLossState => {
  if (value > 0) return 'positive';
  return value < 0 ? 'negative' : 'neutral';
};
