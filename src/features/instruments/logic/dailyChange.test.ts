/*
 * Checks the daily change together with the real number formatter, so signs, grouping and the cut
 * to the given decimals are tested as one result, and then the spread in pips.
 */
import { describe, expect, it } from 'vitest';
import { calculateSpread } from './calculateSpread';
import { formatDailyChange } from './dailyChange';
import { numericalFormatter } from './numericalFormatter';

describe('formatDailyChange', () => {
  // From 100 to 99.9999 the price falls, but both texts are cut to zero, so neither a minus nor a
  // negative status may remain.
  it.each([
    // In doubles this difference is 0.00012999….
    [1.085, 1.08513, 5, { status: 'positive', value: '+0.00013', percent: '+0.01%' }],
    [182.35, 182.45, 2, { status: 'positive', value: '+0.10', percent: '+0.05%' }],
    [100, 99.9999, 2, { status: 'positive', value: '0.00', percent: '0.00%' }],
    [100, 100, 2, { status: 'positive', value: '0.00', percent: '0.00%' }],
    [2000, 1000, 1, { status: 'negative', value: '-1,000.0', percent: '-50.00%' }],
  ])('from %d to %d', (close, price, digits, expected) => {
    expect(formatDailyChange(close, price, digits, numericalFormatter)).toMatchObject(expected);
  });

  // A price of 0 counts as missing, which also keeps a zero close out of the division.
  it.each([
    ['close', undefined, 1.1],
    ['close', 0, 1.1],
    ['price', 1.1, undefined],
  ])('has no change without a %s', (_, close, price) => {
    expect(formatDailyChange(close, price, 5, numericalFormatter)).toBeNull();
  });
});

describe('calculateSpread', () => {
  // Without a pip size the digits decide: 0.015 * 10 ** (3 - 1) is 1.5.
  it.each([
    [1.1, 1.1001, 5, 0.0001, '1'],
    [151.231, 151.246, 3, undefined, '1.5'],
    [2400.1, 2400.4, 2, 0.1, '3'],
    // Its stop loss is counted in the same pips.
    [301.45, 301.55, 2, 0.01, '10'],
  ])('between %d and %d', (bid, ask, digits, pipSize, expected) => {
    expect(calculateSpread(bid, ask, digits, pipSize)).toBe(expected);
  });
});
