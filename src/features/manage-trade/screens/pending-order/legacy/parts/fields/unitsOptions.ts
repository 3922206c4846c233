import { Exact } from '#/features/trading/logic/Exact';
import { isMultipleOf } from '#/features/trading/logic/isMultipleOf';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';

type Limits = Pick<ProtoOrvoSymbol, 'maxOrderSize' | 'minOrderSize' | 'minOrderSizeIncrement'>;

/**
 * The sizes on the wheel, from the smallest to the largest. Their steps grow with them, so that a few turns lead from
 * 0.01 to 1000. The size in the field is one of them if it can be traded.
 */
export const groupedSpinnerOptions = (
  { minOrderSize: min, maxOrderSize: max, minOrderSizeIncrement: step }: Limits,
  current: number | undefined,
): number[] => {
  if (step <= 0) return [];
  const sizes = new Set([min, max, current ?? min]);
  for (let unit = new Exact(step); unit.lte(max); unit = unit.mul(10))
    for (let halves = 2; halves < 20; halves += 1) sizes.add(unit.mul(halves).div(2).toNumber());
  return [...sizes]
    .filter((size) => size > 0 && size >= min && size <= max && isMultipleOf(size, step))
    .sort((one, other) => one - other);
};

/** The option next to a size, or else the first: the wheel always has one in its middle. */
export const closestVal = (options: readonly number[], size = 0): number => {
  const getDistance = (option: number) => Math.abs(option - size);
  return options.reduce((best, option) => (getDistance(option) < getDistance(best) ? option : best));
};
