import { Exact } from './Exact';

/** In decimals, for 0.3 is no multiple of 0.1 in floating point. */
export const isMultipleOf = (value: number, step: number): boolean => new Exact(value).mod(step).isZero();
