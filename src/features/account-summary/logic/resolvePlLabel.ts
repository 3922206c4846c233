type Inputs = {
  isMasking: boolean;
  unrealizedPl: number | undefined;
  strings: { pl: string; profit: string; loss: string };
};

/** The label of a hidden figure must not tell its sign. */
export const resolvePlLabel = ({ isMasking, unrealizedPl = 0, strings }: Inputs): string => {
  if (isMasking) return strings.pl;
  return unrealizedPl < 0 ? strings.loss : strings.profit;
};
