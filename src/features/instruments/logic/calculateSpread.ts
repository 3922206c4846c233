import Decimal from 'decimal.js';

/** The spread in the instrument's pips. Where their size is not known, one is ten units of the last digit. */
export const calculateSpread = (bid: number, ask: number, digits: number, pipSize = 0): string => {
  const spread = new Decimal(ask).minus(bid);
  return (pipSize > 0 ? spread.div(pipSize) : spread.times(10 ** Math.max(digits - 1, 0))).toString();
};
