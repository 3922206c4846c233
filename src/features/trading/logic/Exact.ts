import Decimal from 'decimal.js';

/** Decimals with digits enough that sums and products of prices, sizes and rates are exact. */
export const Exact = Decimal.clone({ precision: 80, rounding: Decimal.ROUND_HALF_UP });

/** To 20 places, a half away from zero. */
export const divide = (dividend: Decimal.Value, divisor: Decimal.Value): Decimal =>
  new Exact(dividend).div(divisor).toDecimalPlaces(20);
