/*
 * Compares an entered price with the market price and gives the signed difference, its percentage
 * and a status for colouring. The numbers stay in `Exact` until they are formatted, and the status
 * is then read off the formatted text, so that colour and text agree. When no percentage can be
 * worked out, the result is a neutral zero marked as invalid.
 */
import type { FormatCurrency } from '#/features/instruments/logic/currencyFormatter';
import type { FormatNumber } from '#/features/instruments/logic/numericalFormatter';
import { Exact } from '#/features/trading/logic/Exact';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';

type DistanceInput = {
  inputPrice: number;
  marketPrice: number;
  numberOfDigits: number;
  /**
   * Both rounds the percentage and sets how many decimals are shown.
   */
  percentageNumberOfDigits: number;
  isRTL: boolean;
  formatNumber: FormatNumber;
  formatCurrency: FormatCurrency;
};

export type PriceDistance = {
  /**
   * The amount alone, without the percentage.
   */
  value: string;
  /** There is nothing to compare. */
  invalidData: boolean;
  status: ProfitLossState;
  formattedDistance: string;
};

/** Of a distance as it reads. */
const getStatus = (value: string): ProfitLossState => {
  // A difference that rounds away, such as "-0.00", has no digit from 1 to 9 and is neutral
  // despite its sign. This relies on the formatter writing Latin digits.
  if (!/[1-9]/.test(value)) return 'neutral';
  // Looks for a plain hyphen, so a formatter that wrote another minus sign would make losses
  // positive.
  return value.includes('-') ? 'negative' : 'positive';
};

/** How far a price lies from the market, as an amount and in percent. */
export const calculateDistance = ({
  inputPrice,
  marketPrice,
  numberOfDigits,
  percentageNumberOfDigits,
  isRTL,
  formatNumber,
  formatCurrency,
}: DistanceInput): PriceDistance => {
  const difference = new Exact(inputPrice).minus(marketPrice);
  // Relative to the market: 1.21 against 1.1 differs by 0.11, and 0.11 / 1.1 × 100 is 10 percent.
  const percentage = difference.div(marketPrice).times(100);
  // Catches a market price of 0, where the division has no finite result, and NaN on either side.
  if (!percentage.isFinite()) {
    const none = formatNumber({ value: '0', digits: 2 });
    const percent = `(${formatNumber({ value: '0', digits: 2, shouldShowUnit: true })})`;
    return {
      value: formatNumber({ value: '0', digits: numberOfDigits }),
      invalidData: true,
      status: 'neutral',
      formattedDistance: isRTL ? `${percent} ${none}` : `${none} ${percent}`,
    };
  }
  const value = formatCurrency({
    value: difference.toFixed(),
    numberOfDigits,
    formattedWithSymbolOnly: true,
    shouldShowPositiveSign: true,
    isMasking: false,
  });
  const percent = formatNumber({
    value: percentage.toFixed(percentageNumberOfDigits),
    digits: percentageNumberOfDigits,
    shouldShowPositiveSign: true,
    shouldShowUnit: true,
  });
  return {
    value,
    invalidData: false,
    status: getStatus(value),
    formattedDistance: `${value} ${changeTextDirection(`(${percent})`, isRTL ? 'rtl' : 'ltr')}`,
  };
};
