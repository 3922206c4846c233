import type Decimal from 'decimal.js';
import type { FormatCurrency } from '#/features/instruments/logic/currencyFormatter';

export const UNKNOWN_COST = '--';

/** A cost that is not known never reads as zero. */
export const formatCost = (
  formatCurrency: FormatCurrency,
  amount: Decimal | undefined,
  currencyCode: string,
  isMasking?: boolean,
): string =>
  amount?.isFinite() ? formatCurrency({ value: amount.toFixed(), currencyCode, isMasking }) : UNKNOWN_COST;
