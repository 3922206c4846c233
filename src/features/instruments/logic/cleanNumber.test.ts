/*
 * Feeds numbers that carry arithmetic or single-precision noise to the cleaning functions and
 * expects the short decimal back, then checks that values without noise come through unchanged.
 */
import { expect, it } from 'vitest';
import { cleanLots, cleanNumber } from './cleanNumber';

const single = Math.fround;

it.each([
  [0.3 - 0.2, 0.1],
  [0.010000000000000002, 0.01],
  [single(0.01), 0.01],
  [single(-0.07), -0.07],
  [single(0.00001), 0.00001],
  [single(1.08423), 1.08423],
  [single(39474.27), 39474.27],
])('%d is %d', (told, meant) => {
  expect(cleanNumber(told)).toBe(meant);
});

// 734_500.25 is exact in single precision but needs eight digits: seven give 734500.3, a different
// single, so the thirteen-digit branch must keep it.
it.each([
  0,
  1e-8,
  1e-12,
  0.000001234567,
  97_123.12345678,
  0.001,
  0.12345678,
  0.5,
  1.23456789,
  -2.5,
  3948.75,
  39474.25,
  734_500.25,
  12_345_678,
  33_554_448,
  1_710_001_024,
  1e9,
  1e300,
  Number.NaN,
])('%d stays as it is', (value) => {
  expect(cleanNumber(value)).toBe(value);
});

// The subtraction errs near the twelfth decimal, which thirteen significant digits still show;
// cutting to ten decimals removes it.
it('what is left of a large size has no more noise than that of a small one', () => {
  expect([cleanLots(10_000.3 - 10_000.2), cleanLots(single(0.07))]).toEqual([0.1, 0.07]);
});
