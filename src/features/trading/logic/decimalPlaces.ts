import { cleanLots } from '#/features/instruments/logic/cleanNumber';
import { Exact } from './Exact';

/** How many decimals an increment has: 2 for 0.01, also where it arrives as 1e-8. */
export const getDecimalPlacesFromIncrement = (increment: number | undefined): number =>
  increment && Number.isFinite(increment) ? new Exact(increment).decimalPlaces() : 0;

/** How many decimals a size is shown with: two, and those that the rest of a closed trade has beyond them. */
export const getLotsDigits = (lots: number): number =>
  Math.max(2, getDecimalPlacesFromIncrement(cleanLots(lots)));
