import { getProfitLossState } from '#/features/trading/logic/getProfitLossState';

type Inputs = {
  isMasking: boolean;
  unrealizedPl: number | undefined;
  strings: { pl: string; profit: string; loss: string };
};

/** The label of a figure that is hidden or unknown tells no sign. */
export const resolvePlLabel = ({ isMasking, unrealizedPl, strings }: Inputs): string => {
  if (isMasking || unrealizedPl === undefined) return strings.pl;
  return getProfitLossState(unrealizedPl) === 'negative' ? strings.loss : strings.profit;
};
