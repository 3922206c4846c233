/*
 * Checks which prices may stretch a range of 10 at factor 4, so up to a width of 40.
 */
import { expect, test } from 'vitest';
import { widenRange } from './widenRange';

test.each([
  ['near lines are taken in', [95, 115], 95, 115],
  ['a half-typed price does not flatten the bars', [1, 115], 100, 115],
  ['the nearer of two wins when only one fits', [135, 85], 85, 110],
])('%s', (_, prices, minValue, maxValue) => {
  expect(widenRange({ minValue: 100, maxValue: 110 }, prices, 4)).toEqual({ minValue, maxValue });
});
