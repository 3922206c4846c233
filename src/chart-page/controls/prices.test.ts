/*
 * Checks which message values count as a price, and how a number is brought to the instrument's
 * digits.
 */
import { expect, test } from 'vitest';
import { readPrice, roundPrice } from './prices';

test.each([
  ['1.085', 1.085],
  ['2650.', 2650],
  ['1e-7', 1e-7],
  [1.085, 1.085],
  ...['-', '', '.', '0', '-1.2', '1,085', '1.085,5', '0x10', 'NaN', '1e999', 0, null].map((text) => [
    text,
    undefined,
  ]),
])('%j is read as %s', (value, price) => {
  expect(readPrice(value)).toBe(price);
});

// Less than one step is raised to that step: 0.004 at 2 digits would otherwise round to 0.
test.each([
  [1.0850049, 5, 1.085],
  [0.1 + 0.2, 2, 0.3],
  [0.004, 2, 0.01],
  [-3, 5, 0.00001],
  [-3, 0, 1],
])('%s with %s digits is %s', (value, digits, price) => {
  expect(roundPrice(value, digits)).toBe(price);
});
