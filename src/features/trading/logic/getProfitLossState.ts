import { readsNegative } from '#/features/instruments/logic/numericalFormatter';

export type ProfitLossState = 'positive' | 'negative' | 'neutral';

/**
 * Whether an amount of money is drawn and named as a gain or as a loss. What reads "0.00" is no loss, and counts as a
 * gain. While amounts are hidden, their colour must not give them away.
 */
export const getProfitLossState = (amount: number, isMasked = false): ProfitLossState => {
  if (isMasked) return 'neutral';
  return readsNegative(amount) ? 'negative' : 'positive';
};
