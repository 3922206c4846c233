import { getIsSymbolSB } from '#/features/accounts/logic/spreadBetSymbols';
import type { SwapQuoting, SwapsConfig } from '#/network/feature-flags/flagPayloads';

const OPPOSITE = { percentage: 'swapPoints', swapPoints: 'percentage' } as const;

/** The flag service may send anything. */
const toQuoting = (value: unknown): SwapQuoting | undefined =>
  value === 'percentage' || value === 'swapPoints' ? value : undefined;

/** Whether an instrument's overnight interest is quoted as a yearly percentage or in swap points. */
export const getSwapQuoting = (
  symbolName: string,
  category: string | undefined,
  config: Partial<SwapsConfig> | null | undefined,
): SwapQuoting => {
  const ofCategory = category ? toQuoting(config?.swapCategories?.[category]) : undefined;
  const isSpreadBet = getIsSymbolSB(symbolName);
  const own = isSpreadBet ? toQuoting(config?.['SB symbols']) : ofCategory;
  if (!own) return ofCategory ?? 'swapPoints';
  return config?.symbolsCategoryException?.includes(symbolName) ? OPPOSITE[own] : own;
};
