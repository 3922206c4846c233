import type { FormatNumber } from '#/features/instruments/logic/numericalFormatter';

/** The text of a price from the chart page. Empty for what is no price; without digits it is not rounded. */
export const formatPrice = (
  value: unknown,
  digits: number | undefined,
  formatNumber?: FormatNumber,
): string => {
  const price = typeof value === 'string' ? Number(value) : value;
  if (typeof price !== 'number' || !Number.isFinite(price)) return '';
  const rounded = digits === undefined ? String(price) : price.toFixed(digits);
  if (Number(rounded) <= 0) return '';
  if (typeof value === 'string') return value;
  return formatNumber ? formatNumber({ value: String(price), digits }) : rounded;
};
