/** A whole number. Only these are added up, so no sum is ever off by a fraction. */
export type Cents = number;

// A product of a few decimals is off in its last bits, and an exact half cent must not fall short by them.
const SLACK = 1 + 1e-14;

/** Halves go away from zero. */
export const toCents = (amount: number): Cents => {
  const cents = Math.floor(Math.abs(amount) * 100 * SLACK + 0.5);
  return amount < 0 ? 0 - cents : cents;
};

export const fromCents = (cents: Cents): number => cents / 100;

/** Takes off what subtracting one size from another leaves in the last bits. */
export const roundLots = (lots: number): number => Number(lots.toFixed(8));
