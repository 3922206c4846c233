/*
 * Checks the label at its edges: nothing for zero or NaN, and the cap between 99 and 100.
 */
import { expect, it } from 'vitest';
import { formatPortfolioCount } from './formatPortfolioCount';

it.each([
  [0, false, ''],
  [Number.NaN, false, ''],
  [99, true, '(99)'],
  [100, false, '(99+)'],
  [100, true, '(+99)'],
])('%d trades, from right to left %s, read "%s"', (count, rtl, text) => {
  expect(formatPortfolioCount({ count, rtl })).toBe(text);
});
