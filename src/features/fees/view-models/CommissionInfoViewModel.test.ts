/*
 * Checks the commission text for each type of rule, then the cases of no rule, no rate and private
 * mode. Every model gets a fake symbol with the given rules and an account in euros.
 */
import { expect, it } from 'vitest';
import { ProtoOrvoCommissionType as Type } from '#/protocol/generated/enums';
import type { ProtoOrvoCommission } from '#/protocol/generated/instruments';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { CommissionInfoViewModel } from './CommissionInfoViewModel';

/**
 * The two rates differ so that the result tells which was used: 7 with a currency gives 7 × 0.9 =
 * 6.30, and 2.01 without one gives 2.01 × 0.5 = 1.005, shown as 1.01.
 */
const TRADE = { commissionConversionRate: 0.9, quoteConversionRate: 0.5, tradeSizeValue: 220_000, lots: 2 };

/**
 * Shared by every model here, so the test that masks amounts has to set it back.
 */
const portfolioSettingsStore = { isMasked: false };

const create = (...commissions: ProtoOrvoCommission[]) =>
  new CommissionInfoViewModel(
    {
      symbolListStore: { get: () => createFakeSymbol({ commissions }) },
      activeTradingAccountStore: { activeAccount: { currency: 'EUR' } },
      numericFormatterStore: createFakeNumericFormatterStore({ portfolioSettingsStore }),
    },
    { symbolName: 'EURUSD' },
  );

it.each([
  [Type.COMMISSION_TYPE_FLAT_FEE, 7, 'USD', '-€6.30'],
  // In binary numbers 2.01 × 0.5 lies under the half.
  [Type.COMMISSION_TYPE_FLAT_FEE, 2.01, '', '-€1.01'],
  [Type.COMMISSION_TYPE_CPS_NOTIONAL, 0.000035, 'USD', '-€6.30'],
  [Type.COMMISSION_TYPE_CPS_TRADE, 0.0008, '', '-€88.00'],
  [Type.COMMISSION_TYPE_PERCENT_OF_VOLUME, 0.001, '', '-€110.00'],
  [Type.COMMISSION_TYPE_CPS_CONTRACT, 0.02, 'USD', '-€0.04'],
  [Type.COMMISSION_TYPE_CPS_CURRENCY, 3, 'USD', '-€5.40'],
  [Type.COMMISSION_TYPE_UNSPECIFIED, 3, 'USD', '€0.00'],
  [Type.UNRECOGNIZED, 3, 'USD', '--'],
])('a rule of type %s with %s in "%s" costs %s', (type, value, currency, text) => {
  // Were the rules added up, this one would show in every row as another 99 × 0.9 = 89.10.
  const second = { type: Type.COMMISSION_TYPE_FLAT_FEE, value: 99, currency: 'USD' };
  expect(create({ type, value, currency }, second).totalCommission(TRADE)).toBe(text);
});

it('tells no commission from one whose rate is not known', () => {
  // No rule gives undefined, so a caller can leave the line out; a rule without a rate gives
  // dashes.
  expect(create().totalCommission(TRADE)).toBeUndefined();
  const model = create({ type: Type.COMMISSION_TYPE_FLAT_FEE, value: 7, currency: 'USD' });
  const unrated = { ...TRADE, commissionConversionRate: undefined };
  expect(model.totalCommission(unrated)).toBe('--');
  // Nothing costs nothing at any rate.
  const free = create({ type: Type.COMMISSION_TYPE_UNSPECIFIED, value: 0, currency: 'USD' });
  expect(free.totalCommission(unrated)).toBe('€0.00');
});

it('hides in private mode what a trade has cost, but not what one to come would', () => {
  portfolioSettingsStore.isMasked = true;
  // Can be taken off the model because it is an arrow function that keeps its `this`.
  const { totalCommission } = create({ type: Type.COMMISSION_TYPE_FLAT_FEE, value: 7, currency: 'USD' });
  expect([totalCommission(TRADE), totalCommission({ ...TRADE, isMasking: false })]).toEqual([
    '€•••••',
    '-€6.30',
  ]);
  portfolioSettingsStore.isMasked = false;
});
