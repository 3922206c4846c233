/*
 * Checks that an enabled but empty take profit is reported with a hint, even though it carries no
 * error of its own.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { findOrderFault } from './findOrderFault';
import type { ManagePendingOrderViewModel } from './ManagePendingOrderViewModel';

it('asks for a protection whose amount cannot be worked out yet, as its field is empty', () => {
  // Valid for both lots and price, so the search gets past these earlier sections.
  const input = { value: 1, hasError: false };
  const order = {
    lotsInput: input,
    priceInput: input,
    stopLoss: { enabled: false, hasError: false, isInputHasValue: false },
    takeProfit: { enabled: true, hasError: false, isInputHasValue: false },
    strings: localeMap.en,
  } as unknown as ManagePendingOrderViewModel;
  expect(findOrderFault(order)).toMatchObject({ section: 'takeProfit', hint: 'Enter a take profit' });
});
