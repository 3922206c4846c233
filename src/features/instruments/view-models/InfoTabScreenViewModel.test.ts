/*
 * Feeds the model fake symbols and stub stores, then compares the texts of its rows, tiers and
 * commission with literal strings. Each case builds its own model through one factory, which also
 * hands back the conversion rate as an observable box and the spy that reads it. The box starts
 * undefined, as if no rate had arrived, and one test fills it while an autorun watches. The
 * expected figures rest on the fake symbol's lot size of 100,000, which turns tier volumes into
 * lots and scales the commission.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoCommissionType } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { UNLIMITED_LOTS } from '../logic/readTerms';
import { InfoTabScreenViewModel } from './InfoTabScreenViewModel';

const { COMMISSION_TYPE_CPS_CONTRACT, COMMISSION_TYPE_CPS_NOTIONAL, COMMISSION_TYPE_CPS_TRADE } =
  ProtoOrvoCommissionType;

const create = (
  record: Partial<ProtoOrvoSymbol> | undefined,
  { locale = 'en', currency = 'EUR', isSpreadBetAccount = false } = {},
) => {
  // Being observable, the box makes computed values that read it run again when a test sets it.
  const rate = observable.box<number | undefined>(undefined);
  // Equal currencies give 1 at once, so only a pair that differs depends on the box.
  const getRate = vi.fn((from?: string, to?: string) => (from === to ? 1 : rate.get()));
  const model = new InfoTabScreenViewModel(
    {
      symbolListStore: { get: () => record && createFakeSymbol(record) },
      activeTradingAccountStore: { activeAccount: currency ? { currency } : undefined, isSpreadBetAccount },
      conversionRateStore: { get: getRate },
      numericFormatterStore: createFakeNumericFormatterStore({
        locale,
        punctuationConfig: { enabled: true },
      }),
      localeStore: new LocaleStore(),
      analyticsStore: { track: vi.fn() },
    },
    { symbol: 'EURUSD' },
  );
  return { model, rate, getRate };
};

/**
 * Takes up to three end volumes, in units and not in lots, and pairs them by position with the
 * rates 0.0333, 0.05 and 0.2.
 */
const tiers = (...endVolumes: number[]) => ({
  marginRate: {
    rateType: 'TIERED',
    tiers: endVolumes.map((endVolume, index) => ({ endVolume, value: [0.0333, 0.05, 0.2][index]! })),
  },
});
/**
 * The second entry would be shown as a percentage, so a model that picked the wrong one would fail
 * the tests.
 */
const commission = (type: ProtoOrvoCommissionType, value: number) => ({
  commissions: [
    { type, value, currency: 'USD' },
    { type: COMMISSION_TYPE_CPS_TRADE, value: 1, currency: 'USD' },
  ],
});
/**
 * On a lot of 100,000 units this comes to 0.00005 × 100,000 = 5 USD.
 */
const NOTIONAL = commission(COMMISSION_TYPE_CPS_NOTIONAL, 0.00005);

// The German locale swaps the separators, which proves that the figures go through the formatter.
// Zero, NaN and the unlimited size all end as a dash, while a margin rate without tiers is
// undefined. None of these records brings a commission row.
it.each([
  ['an instrument', tiers(5e6, 1e7, -1), ['100.000', '0,01–100', '3,330% - 20,000%', '0,00001']],
  ['a flat rate', { ...tiers(-1), priceIncrement: 1e-8 }, ['100.000', '0,01–100', '3,330%', '0,00000001']],
  [
    'missing figures',
    { marginRate: undefined, lotSize: 0, maxOrderSize: 0, priceIncrement: Number.NaN },
    ['-', '-', undefined, '-'],
  ],
  ['no largest size', { ...tiers(-1), maxOrderSize: UNLIMITED_LOTS }, ['100.000', '-', '3,330%', '0,00001']],
  ['an unknown name', undefined, ['-', '-', undefined, '-']],
])('has the rows of %s', (_, record, expected) => {
  const { model } = create(record, { locale: 'de' });
  const rows = [model.contractSizeRow, model.tradeSizeRow, model.marginRateRow, model.minimumChangeRow];
  expect(rows.map(({ value }) => value)).toEqual(expected);
  expect(model.commissionInfo).toBeUndefined();
});

// 5,000,000 units are 50 lots, so the second tier starts one step later, at 50.01. The last tier
// names just its start, and its end of -1 appears nowhere. Without a lot size the ranges are
// dashes, yet the tiers still count as expandable.
it.each([
  [tiers(5e6, 1e7, -1), ['0.01 - 50 lots', '50.01 - 100 lots', '100 + lots']],
  // In doubles 0.2 + 0.1 is 0.30000000000000004.
  [
    { ...tiers(2e4, 7e4, -1), minOrderSizeIncrement: 0.1 },
    ['0.1 - 0.2 lots', '0.3 - 0.7 lots', '0.7 + lots'],
  ],
  [{ ...tiers(5e6, -1), lotSize: 0 }, ['-', '-']],
])('has the volumes of its tiers, %#', (record, expected) => {
  const { model } = create(record);
  expect(model.marginTierData.map(({ tierVolumeRange }) => tierVolumeRange)).toEqual(expected);
  expect(model.isMarginRateExpandable).toBe(true);
});

// A single tier is both first and last, so it starts at 0 and has nothing to expand.
it('speaks of stakes on a spread-bet account', () => {
  const { model } = create(tiers(-1), { isSpreadBetAccount: true });
  expect(model.tradeSizeRow.label).toBe('Trade size (stake)');
  expect(model.marginTierData[0]?.tierVolumeRange).toBe('0 + stakes');
  expect(model.isMarginRateExpandable).toBe(false);
});

// 0.0005 becomes 0.05 %, a flat fee falls to the dash, and a zero value or unspecified type gives
// no row.
it.each([
  [COMMISSION_TYPE_CPS_TRADE, 0.0005, '0.05 %'],
  [COMMISSION_TYPE_CPS_CONTRACT, 0.02, '0.02 per share'],
  [ProtoOrvoCommissionType.COMMISSION_TYPE_FLAT_FEE, 3, '-'],
  [COMMISSION_TYPE_CPS_TRADE, 0, undefined],
  [ProtoOrvoCommissionType.COMMISSION_TYPE_UNSPECIFIED, 3, undefined],
])('shows a commission of type %d and %d without asking for a rate', (type, value, expected) => {
  const { model, getRate } = create(commission(type, value));
  expect([model.commissionInfo?.value, model.showCommissionsTooltip]).toEqual([expected, false]);
  expect(getRate).not.toHaveBeenCalled();
});

// The autorun keeps the computed values alive, and the list of what it saw proves exactly one
// update: a dash first, then 5 USD × 0.92 = €4.60.
it("fills in a lot's commission in the account's currency when the rate arrives", () => {
  const { model, rate } = create(NOTIONAL);
  const seen: unknown[] = [];
  const stop = autorun(() => seen.push(model.commissionInfo?.value));
  runInAction(() => rate.set(0.92));
  stop();
  expect(seen).toEqual(['-', '€4.60']);
  expect(model.commissionInfo?.tooltip).toMatchObject({
    hasAccountCurrencyConversion: true,
    valueBeforeConversion: '$5.00',
    convertedInfo: expect.stringContaining('$5.00'),
    lowerThanLotAfterLink: undefined,
  });
});

// The same currency yields a rate of 1, which gives an amount but no conversion. A guest has no
// active account, hence no rate and no amount.
it.each([
  ['an account in the same currency', 'USD', '$5.00'],
  ['a guest', '', '-'],
])('converts nothing for %s', (_, currency, value) => {
  expect(create(NOTIONAL, { currency }).model.commissionInfo).toMatchObject({
    value,
    tooltip: { hasAccountCurrencyConversion: false, lowerThanLotAfterLink: '.' },
  });
});
