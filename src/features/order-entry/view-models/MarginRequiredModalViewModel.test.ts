/*
 * Tests the sheet that explains a margin against a real MarginDetailsViewModel, with fake stores
 * around both. One helper takes the order, the quote, the rate and the account, and gives back the
 * models and what they asked of the deposit button. The expected figures follow from lots of
 * 100,000 units and a margin rate of 1%.
 */
import { describe, expect, it, vi } from 'vitest';
import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoMarginPriceType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { createFakeAccountSummary } from '../../../../test/doubles/createFakeAccountSummary';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { MarginRequiredModalViewModel, type MarginRequiredParameters } from './MarginRequiredModalViewModel';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
const { MARGIN_PRICE_TYPE_MARKET, MARGIN_PRICE_TYPE_OPEN } = ProtoOrvoMarginPriceType;

type Setting = Omit<Partial<MarginRequiredParameters>, 'marginDetailsViewModel'> & {
  symbol?: Partial<ProtoOrvoSymbol>;
  quote?: { bid: number; ask: number };
  rate?: number;
  currency?: string;
  freeMargin?: number;
  isSpreadBetAccount?: boolean;
};

/**
 * A default replaces undefined, so a test asks for a missing rate with 0, which the store below
 * turns into undefined.
 */
const create = ({
  symbol,
  quote = { bid: 1.1, ask: 1.2 },
  rate = 1.234567,
  currency = 'EUR',
  freeMargin = 10_000,
  isSpreadBetAccount = false,
  ...order
}: Setting = {}) => {
  const { stores } = createFakeAccountSummary({ metrics: { freeMargin } });
  // Five decimals, so 1.1 reads 1.10000.
  const write = (price: number | undefined) => price?.toFixed(5);
  const calls: unknown[] = [];
  const dependencies = {
    ...stores,
    activeTradingAccountStore: { activeAccount: { currency }, isSpreadBetAccount },
    symbolListStore: {
      get: () => createFakeSymbol({ marginPriceType: MARGIN_PRICE_TYPE_OPEN, ...symbol }),
    },
    marketDataStore: {
      get: () => ({ item: quote, formattedBid: write(quote.bid), formattedAsk: write(quote.ask) }) as never,
    },
    conversionRateStore: { get: () => rate || undefined },
    portfolioActionButtonViewModel: {
      // Notes whether the sheet is visible at the moment of the call, which shows whether it was
      // closed before the deposit began.
      onDepositPress: (...context: unknown[]) =>
        calls.push([marginDetails.marginDetailsModalVisible, ...context]),
    },
    localeStore: new LocaleStore(),
    featureFlagsStore: { get: vi.fn() },
  };
  // Comes first, because the model of the sheet is given this one and reads its margin from it.
  const marginDetails = new MarginDetailsViewModel(dependencies, { symbolName: 'EURUSD' });
  const model = new MarginRequiredModalViewModel(dependencies, {
    marginDetailsViewModel: marginDetails,
    ...order,
  });
  const read = () => [model.tradeSideString, model.formattedPrice, model.notionalValueWithCurrency];
  return { model, marginDetails, calls, read };
};

/** Without the marks that keep it from left to right. */
const getMargin = (model: MarginRequiredModalViewModel) =>
  model.marginDetails.marginRequired.replace(/[\u2066\u2069]/g, '');

describe('the figures', () => {
  it('are those of a purchase until the user asks for a sale', () => {
    const { model, read } = create({ lots: 1 });
    // Without a side the sheet starts with a purchase at the ask: 100,000 × 1.2 is $120,000. The
    // user may choose here, so the slider is available.
    expect([model.isSliderAvailable, ...read()]).toEqual([true, 'Buy', '1.20000', '$120,000.00']);
    // The index 0 is the sale, which takes the bid of 1.1, and 1 is the purchase.
    model.onTradeSelect(0);
    expect(read()).toEqual(['Sell', '1.10000', '$110,000.00']);
    model.onTradeSelect(1);
    expect(model.selectedTradeSide).toBe(BUY);
  });

  it('are those of the order, at its price once it has one', () => {
    const pending = create({ lots: 1, tradeSide: SELL, price: 1.5 });
    expect([pending.model.isSliderAvailable, ...pending.read()]).toEqual([
      false,
      'Sell',
      '1.50000',
      '$150,000.00',
    ]);
    // 150,000 × 1% is 1,500 dollars, and times the rate of 1.234567 that is 1,851.85 euros.
    expect(getMargin(pending.model)).toBe('≈€1,851.85');
    // A price of 0 counts as none yet, so the sale falls back to the bid.
    const unpriced = create({ lots: 1, tradeSide: SELL, price: 0 });
    expect(unpriced.read()).toEqual(['Sell', '1.10000', '$110,000.00']);
  });

  it('follow the middle of the market only in the margin', () => {
    const { model, read } = create({
      lots: 1,
      rate: 1,
      symbol: { marginPriceType: MARGIN_PRICE_TYPE_MARKET },
    });
    // The middle of 1.1 and 1.2 is 1.15, so the margin is 115,000 × 1% at a rate of 1. Price and
    // value stay at the ask.
    expect([getMargin(model), ...read()]).toEqual(['≈€1,150.00', 'Buy', '1.20000', '$120,000.00']);
  });

  it('are those of the middle of the market where the sheet explains the margin alone', () => {
    const market = { lots: 1, tradeSide: SELL, price: 1.5, isAtMarginPrice: true } as const;
    const { model, read } = create({
      ...market,
      rate: 1,
      symbol: { marginPriceType: MARGIN_PRICE_TYPE_MARKET },
    });
    // With isAtMarginPrice the price and the value follow the middle too, and the order's own 1.5
    // is left aside.
    expect([getMargin(model), ...read()]).toEqual(['≈€1,150.00', 'Sell', '1.15000', '$115,000.00']);
    // The symbol here has the margin price type OPEN, so the same flag leaves the order's price of
    // 1.5 in place.
    expect(create(market).read()).toEqual(['Sell', '1.50000', '$150,000.00']);
  });

  // Without lots the margin is that of 0.01 lots: 1,000 × 1.2 × 1% × 1.234567 is 14.81, while the
  // size itself reads as dashes. A missing rate blanks the margin, its percentage and the rate,
  // but the pair of currencies is still known.
  it.each<[string, Setting, string[]]>([
    ['known', { lots: 0.5 }, ['0.50 Lots', '≈€740.74', '1.000%', '1.2346', 'USD/EUR']],
    ['those of the smallest size', {}, ['-- Lots', '≈€14.81', '1.000%', '1.2346', 'USD/EUR']],
    [
      'a stake',
      { lots: 2, isSpreadBetAccount: true },
      ['2.00 per point', '≈€2,962.96', '1.000%', '1.2346', 'USD/EUR'],
    ],
    ['unknown without a rate', { lots: 1, rate: 0 }, ['1.00 Lots', '--', '--', '--', 'USD/EUR']],
    ['unknown without an account', { lots: 1, currency: '' }, ['1.00 Lots', '--', '--', '--', '--']],
  ])('are %s', (_, setting, texts) => {
    const { model } = create(setting);
    const { lotsString, marginDetails, conversionRateString, conversionRateCurrency } = model;
    const figures = [marginDetails.marginRate, conversionRateString, conversionRateCurrency];
    expect([lotsString, getMargin(model), ...figures]).toEqual(texts);
  });
});

// The pair runs from the dollar, in which EURUSD is quoted, to the currency of the account.
it('names the pair of currencies where there is one', () => {
  const { atPriceLabel, conversionRateLabel } = create().model;
  expect([atPriceLabel, conversionRateLabel]).toEqual(['At price (USD/EUR)', 'Conversion rate (USD/EUR)']);
  expect(create({ currency: '' }).model.conversionRateLabel).toBe('Conversion rate');
});

it('leads to a deposit when the margin is short, and closes first', () => {
  expect(create({ lots: 1 }).model.isErrorStateVisible).toBe(false);
  // One lot needs about 1,481 euros: 120,000 × 1% × 1.234567. The default free margin of 10,000
  // covers that, and 1,000 does not.
  const { model, marginDetails, calls } = create({ lots: 1, freeMargin: 1000 });
  expect(model.isErrorStateVisible).toBe(true);
  marginDetails.onTooltipPress();
  model.onAddFundsPress();
  // The leading false is the sheet's visibility when the deposit was asked for, so it had closed
  // by then.
  expect(calls).toEqual([[false, 'Add funds', undefined]]);
});
