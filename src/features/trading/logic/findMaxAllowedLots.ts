import { Exact } from './Exact';

export const getNearestTradeableLots = ({
  minIncrement,
  lots,
}: {
  minIncrement: number;
  lots: number;
}): number =>
  minIncrement ? new Exact(lots).toNearest(minIncrement, Exact.ROUND_HALF_CEIL).toNumber() : lots;

type Search = {
  availableMargin: number;
  /** At the smallest size. The tiers make larger ones dearer. */
  marginPerLot: number;
  minLotsIncrement: number;
  maxIterations: number;
  minTradeableLots: number;
  maxTradeableLots: number;
  calculateMarginRequired: (lots: number) => number;
};

/** The largest size that the margin affords, found by bisection. It may lie below the smallest that can be traded. */
export const findMaxAllowedLots = (search: Search): number => {
  const { availableMargin, minLotsIncrement: minIncrement, minTradeableLots, maxTradeableLots } = search;
  if (availableMargin <= 0) return minTradeableLots;
  const isTooDear = (lots: number) => search.calculateMarginRequired(lots) > availableMargin;
  let low = minTradeableLots;
  let high = Math.min(availableMargin / search.marginPerLot, maxTradeableLots);
  let best = high;
  for (let step = 0; step < search.maxIterations; step += 1) {
    const middle = (low + high) / 2;
    if (isTooDear(middle) || middle > maxTradeableLots) high = middle;
    else if (middle === best) break;
    else {
      best = middle;
      low = middle;
    }
  }
  const lots = getNearestTradeableLots({ minIncrement, lots: best });
  return isTooDear(lots) ? Exact.sub(lots, minIncrement).toNumber() : lots;
};
