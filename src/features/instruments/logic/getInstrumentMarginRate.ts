import Decimal from 'decimal.js';

const MARGIN_RATE_MULTIPLIER = 100;

/** A margin rate in percent, as plain text with three decimals: 0.0333 gives "3.330". */
export const getInstrumentMarginRate = (fraction: number): string =>
  Number.isFinite(fraction)
    ? new Decimal(fraction).times(MARGIN_RATE_MULTIPLIER).toFixed(3, Decimal.ROUND_HALF_UP)
    : '';
