/*
 * Finds the lowest and highest price among bars from one index to another, both included, by lows
 * and highs or by closes alone.
 */
import type { Bar } from './Bar';

export type PriceRange = { minValue: number; maxValue: number };

/** What the bars between two indexes span, if there are any. */
export const findPriceRange = (
  bars: readonly Bar[],
  from: number,
  to: number,
  onlyCloses = false,
): PriceRange | undefined => {
  let [minValue, maxValue] = [Number.POSITIVE_INFINITY, 0];
  // A negative index would make `slice` count from the end, so both are held at 0 or above.
  for (const { low, high, close } of bars.slice(Math.max(0, from), Math.max(0, to + 1))) {
    minValue = Math.min(minValue, onlyCloses ? close : low);
    maxValue = Math.max(maxValue, onlyCloses ? close : high);
  }
  // Prices are above 0, so a maximum still at 0 means that no bar was in reach.
  return maxValue > 0 ? { minValue, maxValue } : undefined;
};
