import type { PriceRange } from '../bars/findPriceRange';

/** The bars' range with those prices taken in, nearest first, that leave it at most `factor` times as wide. */
export function widenRange(bars: PriceRange, prices: readonly number[], factor: number): PriceRange {
  // Bars that hardly move have nothing to lose, so they count as a twentieth of a per cent high.
  const limit = factor * Math.max(bars.maxValue - bars.minValue, bars.maxValue / 2000);
  const distance = (price: number) => Math.max(bars.minValue - price, price - bars.maxValue);
  let range = bars;
  for (const price of [...prices].sort((a, b) => distance(a) - distance(b))) {
    const wider = { minValue: Math.min(range.minValue, price), maxValue: Math.max(range.maxValue, price) };
    if (wider.maxValue - wider.minValue <= limit) range = wider;
  }
  return range;
}
