import Decimal from 'decimal.js';

/** The spread in pips, one pip being ten units of the last digit. */
export const calculateSpread = (bid: number, ask: number, digits: number): string =>
  new Decimal(ask)
    .minus(bid)
    .times(10 ** Math.max(digits - 1, 0))
    .toString();
