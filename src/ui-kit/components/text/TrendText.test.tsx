/*
 * Checks how `getTrend` ranks its inputs: a masked value has no trend whatever the flags, red wins
 * over green, and the sign counts only with `isColored`.
 */
import { expect, it } from 'vitest';
import { getTrend } from './TrendText';

it.each([
  ['+1.20', { isColored: true }, 'positive'],
  ['-1.20', { isColored: true }, 'negative'],
  ['-1.20', { isGreen: true }, 'positive'],
  ['1.20', { isGreen: true, isRed: true }, 'negative'],
  ['-***', { isRed: true, isColored: true }, undefined],
  ['$•••••', { isRed: true }, undefined],
  ['-1.20', {}, undefined],
] as const)('%s with %j is %s', (value, flags, trend) => {
  expect(getTrend(value, flags)).toBe(trend);
});
