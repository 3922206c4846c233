/**
 * A price or a step without the noise of arithmetic: 1.1 - 1.09 is 0.010000000000000009, and 0.01 in single precision,
 * which holds seven digits, 0.009999999776482582.
 */
export const cleanNumber = (value: number): number => {
  // It has no noise, but may have more digits.
  if (Number.isInteger(value)) return value;
  const single = Number(value.toPrecision(7));
  return Math.fround(single) === value ? single : Number(value.toPrecision(13));
};

/** The same for a size. What is left of a large one may have more noise, and no size has so many decimals. */
export const cleanLots = (lots: number): number => Number(cleanNumber(lots).toFixed(10));
