/*
 * Checks the fee of a deposit, then which methods an account is offered.
 */
import { expect, it } from 'vitest';
import { type FundingMethod, getFee, selectFundingMethods } from './fundingMethods';

// 67 times 0.015 is 1.005 and must round up to 1.01, and 100 times 0.07 must give 7, where plain
// floating point gives slightly more. A fixed fee of 0 still wins over the rate, and an amount of
// 0 costs nothing even with a fixed fee.
it.each<[Partial<FundingMethod>, number, number | undefined]>([
  [{ hasFee: true, feeRate: 0.015 }, 10, 0.15],
  [{ hasFee: true, feeRate: 0.015 }, 67, 1.01],
  [{ hasFee: true, feeRate: 0.07 }, 100, 7],
  [{ hasFee: true, feeAmount: 2.5, feeRate: 0.015 }, 10, 2.5],
  [{ hasFee: true, feeAmount: 0, feeRate: 0.015 }, 10, 0],
  [{ hasFee: true, feeAmount: 2.5 }, 0, 0],
  [{ feeRate: 0.015 }, 10, 0],
  // It has one, and nobody says how much.
  [{ hasFee: true }, 10, undefined],
])('%j on %d costs %s', (method, amount, fee) => {
  expect(getFee({ key: 'card', name: 'Card', ...method }, amount)).toBe(fee);
});

it('offers the methods that the account has, that work, and that take its currency', () => {
  const methods: FundingMethod[] = [
    { key: 'wallet', name: '' },
    { key: 'card', name: '', available: true, currenciesEnabled: ['USD'] },
    { key: 'down', name: '', available: false },
    { key: 'local', name: '', currenciesEnabled: ['ZAR'] },
    { key: 'none', name: '', currenciesEnabled: [] },
    { key: 'constructor', name: '' },
  ];
  // The key constructor is missing here, yet every plain object inherits a property of that name:
  // only a check for own keys keeps that method out.
  const names = { card: 'Card', wallet: 'Wallet', down: 'Down', local: 'Local', none: 'None' };
  // The order is that of the methods, not of the names. The wallet lists no currencies and so
  // takes any, while an empty list takes none.
  expect(selectFundingMethods(methods, names, 'USD').map(({ key }) => key)).toEqual(['wallet', 'card']);
});
