/*
 * Values a trade's exposure at the given price, or else at its open price, and gives 0 where lot
 * size, volume or price is missing or zero.
 */
import { calculateExposureValue } from '#/features/trading/logic/calculateExposureValue';

export const getPositionExposureForSort = (
  { volume, openPrice }: { volume: number; openPrice: number },
  instrument: { lotSize: number } | undefined,
  { price = openPrice, conversionRate }: { price?: number; conversionRate?: number } = {},
): number => {
  const lotSize = instrument?.lotSize;
  if (!lotSize || !volume || !price) return 0;
  return calculateExposureValue({ lotSize, volume, price, conversionRate });
};
