import Decimal from 'decimal.js';
import { isPrice } from './isPrice';
import { type FormatNumber, readsNegative } from './numericalFormatter';

export const DEFAULT_DECIMAL_PLACES = 2;

type DailyChangeStatus = 'positive' | 'negative';

/** How far a price is from the previous close. */
export type SymbolDailyChange = {
  status: DailyChangeStatus;
  value: string;
  percent: string;
  rawPercent: number;
};

/** Cut toward zero, never rounded, and written with exactly these decimals. */
const adjustDecimal = (value: Decimal.Value, digits: number): string => {
  const cut = new Decimal(value).toFixed(digits, Decimal.ROUND_DOWN);
  return /[1-9]/.test(cut) ? cut : cut.replace('-', '');
};

const getDailyChangeStatusFromPercent = (percent: number): DailyChangeStatus =>
  readsNegative(percent) ? 'negative' : 'positive';

const formatDailyChangePercent = (percent: number, formatNumber: FormatNumber): string =>
  formatNumber({
    value: String(percent),
    shouldShowUnit: true,
    shouldShowPositiveSign: true,
    digits: DEFAULT_DECIMAL_PLACES,
  });

/** In decimals: plain doubles would lose a unit of the last digit in a third of all cases. */
export const calculateSymbolChange = (close: number, price: number): { increase: number; change: number } => {
  const increase = new Decimal(price).minus(close);
  return { increase: increase.toNumber(), change: increase.div(Math.abs(close)).times(100).toNumber() };
};

export const formatDailyChange = (
  closePrice: number | undefined,
  price: number | undefined,
  digits: number,
  formatNumber: FormatNumber,
): SymbolDailyChange | null => {
  if (!isPrice(closePrice) || !isPrice(price)) return null;
  const { increase, change } = calculateSymbolChange(closePrice, price);
  return {
    status: getDailyChangeStatusFromPercent(change),
    value: formatNumber({ value: adjustDecimal(increase, digits), shouldShowPositiveSign: true, digits }),
    percent: formatDailyChangePercent(change, formatNumber),
    rawPercent: change,
  };
};
