import Decimal from 'decimal.js';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';

/**
 * The level to which the account has come down, in percent, and the one at which its trades are closed, which is told
 * as a fraction and may be unknown.
 */
export const describeMarginCall = (
  { riskLevel, liquidation }: { riskLevel: number; liquidation: number | undefined },
  { formatNumber }: Pick<NumericFormatterStore, 'formatNumber'>,
): { riskLevel: string; liquidation: string } => {
  const format = (percentage: Decimal) => formatNumber({ value: percentage.toFixed(), shouldShowUnit: true });
  return {
    riskLevel: format(new Decimal(riskLevel)),
    liquidation: liquidation ? format(new Decimal(liquidation).times(100)) : '-',
  };
};
