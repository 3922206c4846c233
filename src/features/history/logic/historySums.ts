import { Exact } from '#/features/trading/logic/Exact';

/** Of amounts of money, as text, so that no trace of binary fractions turns 0 into a loss. */
export const addUp = (...amounts: readonly number[]): string =>
  amounts.reduce((sum, amount) => sum.plus(amount), new Exact(0)).toFixed();
