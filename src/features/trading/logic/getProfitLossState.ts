export type ProfitLossState = 'positive' | 'negative' | 'neutral';

/** While amounts are hidden, their colour must not give them away. */
export const getProfitLossState = (value: number, isMasked = false): ProfitLossState => {
  if (isMasked) return 'neutral';
  return value >= 0 ? 'positive' : 'negative';
};
