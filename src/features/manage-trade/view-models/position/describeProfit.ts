/*
 * Turns a profit into a text, a label and a colour, and gives the colour away only when the figure
 * is known and not masked.
 */
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { getProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { StringTable } from '#/localisation/logic/messageTypes';

type Account = {
  readonly accountCurrency: string | undefined;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency' | 'isMasked'>;
  readonly strings: Pick<StringTable, 'homeScreen'>;
};

/**
 * The colour is undefined both for an unknown profit and in private mode.
 */
export type DescribedProfit = { text: string; label: string; color: 'gain' | 'loss' | undefined };

/** Stands for a figure that is not known, which has no colour either. */
export const MISSING = '--';

export const describeProfit = (
  { accountCurrency, numericFormatterStore, strings }: Account,
  profit: number | undefined,
  labels: { readonly profit: string; readonly loss: string },
): DescribedProfit => {
  // Only undefined is unknown; a profit of 0 goes on and is formatted.
  if (profit === undefined) return { text: MISSING, label: labels.profit, color: undefined };
  const text = numericFormatterStore.formatCurrency({
    value: String(profit),
    currencyCode: accountCurrency,
    shouldShowPositiveSign: true,
  });
  // Private mode hides also whether it is a loss.
  if (numericFormatterStore.isMasked)
    return { text, label: strings.homeScreen.accountSummary.pl, color: undefined };
  // Whatever state is not 'negative' takes the profit label and the gain colour, so there is no
  // third look for a known figure.
  return getProfitLossState(profit) === 'negative'
    ? { text, label: labels.loss, color: 'loss' }
    : { text, label: labels.profit, color: 'gain' };
};
