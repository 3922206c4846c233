import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';

type Account = {
  readonly accountCurrency: string | undefined;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency'>;
};

export type DescribedProfit = { text: string; color: 'success' | 'error' | undefined; isLoss: boolean };

/** Stands for a figure that is not known, which has no colour either. */
export const MISSING = '--';

export const describeProfit = (
  { accountCurrency, numericFormatterStore }: Account,
  profit: number | undefined,
): DescribedProfit => {
  if (profit === undefined) return { text: MISSING, color: undefined, isLoss: false };
  const text = numericFormatterStore.formatCurrency({
    value: String(profit),
    currencyCode: accountCurrency,
    shouldShowPositiveSign: true,
  });
  const isLoss = profit < 0;
  return { text, color: isLoss ? 'error' : 'success', isLoss };
};
