/**
 * A size or a price without the noise of arithmetic: 0.3 - 0.2 is 0.09999999999999998, and 0.01 in single precision,
 * which holds seven digits, 0.009999999776482582.
 */
export const cleanNumber = (value: number): number => {
  // It has no noise, but may have more digits.
  if (Number.isInteger(value)) return value;
  const single = Number(value.toPrecision(7));
  return Math.fround(single) === value ? single : Number(value.toFixed(10));
};
