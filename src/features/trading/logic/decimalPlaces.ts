import { Exact } from './Exact';

/** How many decimals an increment has: 2 for 0.01, also where it arrives as 1e-8. */
export const getDecimalPlacesFromIncrement = (increment: number | undefined): number =>
  increment && Number.isFinite(increment) ? new Exact(increment).decimalPlaces() : 0;

/** How many decimals a size may have. 0 sets no limit of its own: whole lots are asked for by their step. */
export const getMaxDecimalPlacesForLotInput = getDecimalPlacesFromIncrement;
