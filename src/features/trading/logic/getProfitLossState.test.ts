/*
 * Ties the sign of the profit state to the formatter's written output, so that colour and text
 * cannot disagree.
 */
import { expect, it } from 'vitest';
import { currencyFormatter } from '#/features/instruments/logic/currencyFormatter';
import { getProfitLossState } from './getProfitLossState';

it('is a loss exactly where the amount is written with a minus sign', () => {
  const amounts = [-12.5, -0.0051, -0.005, -0.0049999999999, -0.004, -1e-9, -0, 0, 0.004, 0.005, 3];
  const written = amounts.map((amount) => currencyFormatter({ value: String(amount) }).startsWith('-'));
  expect(amounts.map((amount) => getProfitLossState(amount) === 'negative')).toEqual(written);
  // Index 2 is -0.005, the smallest loss here still written with a minus.
  expect(written.lastIndexOf(true)).toBe(2);
});
