/*
 * Checks the three fields against one fake trade, a buy of 100,000 at 1.1 unless a case changes
 * it. The first table covers the starting values, bounds and displayed texts. The second covers
 * the messages for typed text, with and without a conversion rate. The last test types into a
 * field whose price grid is coarse, where a small amount is less than one step.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { createFakeNumericFormatterStore } from '../../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../../test/doubles/createFakeSymbol';
import { LegacyAmountViewModel } from './LegacyAmountViewModel';
import { LegacyPipsViewModel } from './LegacyPipsViewModel';
import { LegacyPriceViewModel } from './LegacyPriceViewModel';
import type { LegacyProtectionHost } from './legacyProtection';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
const FIELDS = { price: LegacyPriceViewModel, pips: LegacyPipsViewModel, amount: LegacyAmountViewModel };

/**
 * Section and initial price go to the field's parameters, and the rest overrides the host.
 */
type Options = Partial<LegacyProtectionHost> & { section?: 'SL' | 'TP'; initialPrice?: number };

/** For a trade of one lot at 1.1. */
const create = (unit: keyof typeof FIELDS, { section = 'SL', initialPrice, ...changes }: Options = {}) => {
  // The flag store answers undefined, so a new protection starts 5 pips away and not at a
  // percentage.
  const host = {
    entryPrice: 1.1,
    validationPriceBasis: 1.1,
    initialPriceBasis: 1.1,
    side: BUY,
    symbol: createFakeSymbol(),
    volume: 100_000,
    conversionRate: 1,
    accountCurrency: 'USD',
    strings: localeMap.en,
    numericFormatterStore: createFakeNumericFormatterStore(),
    featureFlagsStore: { get: () => undefined },
    ...changes,
  } as unknown as LegacyProtectionHost;
  return new FIELDS[unit](host, { section, initialPrice, onEvent: () => {} });
};

/**
 * The stop loss starts 5 pips below 1.102, at 1.1015. That is 15 pips above the entry of 1.1,
 * hence -15 pips and a gain of $150.
 */
const inProfit = { initialPipsBasis: 1.102, validationPriceBasis: 1.102 };

// The numbers are default, minimum and maximum. An amount can reach 109,999 because the lowest
// price is 0.00001, and 1.09999 times 100,000 units gives that sum.
it.each([
  ['price', {}, [1.0995, 0.00001, 1.09999], ['1.09950', '5.0', '-$50.00']],
  [
    'price',
    { side: SELL, initialPrice: 1.103 },
    [1.103, 1.10001, 999_999_999_999],
    ['1.10300', '30.0', '-$300.00'],
  ],
  ['pips', {}, [5, 0.1, 10_999.9], ['1.09950', '5.0', '-$50.00']],
  ['pips', { section: 'TP' }, [5, 0.1, undefined], ['1.10050', '5.0', '+$50.00']],
  ['pips', inProfit, [-15, -19.9, 10_999.9], ['1.10150', '-15.0', '+$150.00']],
  ['amount', {}, [50, 1, 109_999], ['1.09950', '5.0', '+$50.00']],
  ['amount', { section: 'TP', side: SELL }, [50, 1, 109_999], ['1.09950', '5.0', '+$50.00']],
  ['amount', { section: 'TP' }, [50, 1, undefined], ['1.10050', '5.0', '+$50.00']],
  ['amount', { conversionRate: undefined }, [undefined, undefined, undefined], ['--', '--', '--']],
] as const)('%s of %o', (unit, options, numbers, texts) => {
  const field = create(unit, options);
  expect([field.defaultValue, field.min, field.max]).toEqual(numbers);
  expect([field.displayPrice, field.displayPips, field.displayAmount]).toEqual(texts);
});

const NO_RATE = 'Conversion rate unavailable. Try again later';

// Without a fourth entry the same message is expected when the rate is missing. A lone "-" holds
// no digit and reads as NaN, which passes both bounds, so the missing rate is all that can be
// reported.
it.each<[keyof typeof FIELDS, text: string, message?: string, withoutRate?: string]>([
  ['price', '0', 'Stop loss must be higher than or equal to 0.00001'],
  ['price', '1.1', 'Stop loss must be lower than or equal to 1.09999'],
  ['pips', '0.0', 'Stop loss must be higher than or equal to 0.1'],
  ['amount', '0', 'Stop loss can’t be zero'],
  ['amount', '0.5', 'Stop loss must be higher than or equal to 1.00', NO_RATE],
  ['pips', '7', undefined, NO_RATE],
  ['amount', '-', undefined, NO_RATE],
  ['price', ''],
])('%s "%s": %s', (unit, text, message, withoutRate) => {
  expect(create(unit).validate(text)).toBe(message);
  expect(create(unit, { conversionRate: undefined }).validate(text)).toBe(withoutRate ?? message);
});

it('refuses a loss smaller than that at the next price, for a position in profit', () => {
  const symbol = createFakeSymbol({ digits: 2, priceIncrement: 0.25, pipSize: 1 });
  // One price step is worth 0.25 × 100 = 25, so a loss of 20 cannot be reached.
  const field = create('amount', { entryPrice: 5000, validationPriceBasis: 5010, symbol, volume: 100 });
  field.input?.onInputChange('20');
  expect([field.price, field.input?.errorMessage]).toEqual([
    undefined,
    'Stop loss must be higher than or equal to 25.00',
  ]);
  // A loss of 30 means 4999.70, which snaps to 4999.75 on the grid.
  field.input?.onInputChange('30');
  expect([field.price, field.input?.errorMessage]).toEqual([4999.75, undefined]);
});
