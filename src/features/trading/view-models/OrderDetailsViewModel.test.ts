import { expect, it } from 'vitest';
import { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import type { OvernightTrade } from '#/features/fees/view-models/InterestInfoViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoCommissionType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoCommission } from '#/protocol/generated/instruments';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { OrderDetailsViewModel } from './OrderDetailsViewModel';

const { TRADE_SIDE_BUY } = ProtoOrvoTradeSide;

type Ticket = {
  lots?: number;
  entryPrice?: number;
  limitPrice?: number;
  isMarketOrderDisplayed?: boolean;
  isSymbolKnown?: boolean;
  isSpreadBetAccount?: boolean;
  accountCurrency?: string;
  /** From the quote currency, dollars, to that of the account. */
  quoteRate?: number;
  /** From the commission's currency, pounds, to that of the account. */
  commissionRate?: number;
  rule?: Partial<ProtoOrvoCommission> | null;
};

/**
 * The changes are spread over the defaults, so a key that is given as `undefined` takes the
 * default away. That is how the tests leave out a size, a price or a rate.
 */
const create = (changes: Ticket = {}) => {
  const ticket = {
    lots: 2,
    entryPrice: 1.5,
    limitPrice: undefined,
    isMarketOrderDisplayed: true,
    isSymbolKnown: true,
    isSpreadBetAccount: false,
    accountCurrency: 'EUR',
    quoteRate: 0.5,
    commissionRate: 2,
    rule: {},
    ...changes,
  };
  const type = ProtoOrvoCommissionType.COMMISSION_TYPE_PERCENT_OF_VOLUME;
  // A rule of `null` leaves the instrument without commissions, while an empty one keeps the
  // default of 0.001 of the volume, in pounds.
  const commissions = ticket.rule ? [{ type, value: 0.001, currency: 'GBP', ...ticket.rule }] : [];
  const symbol = createFakeSymbol({ lotSize: 1000, quoteCurrency: 'USD', digits: 3, commissions });
  const numericFormatterStore = createFakeNumericFormatterStore();
  const { accountCurrency, isSpreadBetAccount } = ticket;
  const activeTradingAccountStore = {
    activeAccount: { login: '5001', currency: accountCurrency },
    isSpreadBetAccount,
  };
  // `isSymbolKnown` governs only the symbol handed to this view model. The commission view model's
  // store gives the instrument in either case.
  return new OrderDetailsViewModel(
    {
      localeStore: new LocaleStore(),
      numericFormatterStore,
      activeTradingAccountStore,
      conversionRateStore: {
        // Answers for pounds to the account's currency alone. Asked for another pair, or the other
        // way round, it gives no rate.
        get: (from, to) => (from === 'GBP' && to === accountCurrency ? ticket.commissionRate : undefined),
      },
    },
    {
      lotsInput: { value: ticket.lots },
      priceInput: ticket.isMarketOrderDisplayed ? null : { value: ticket.limitPrice },
      isMarketOrderDisplayed: ticket.isMarketOrderDisplayed,
      entryPrice: ticket.entryPrice,
      side: TRADE_SIDE_BUY,
      symbol: ticket.isSymbolKnown ? symbol : undefined,
      accountCurrency,
      marginDetails: {
        conversionRate: ticket.quoteRate,
        // The factor 25 is 5 % of a lot's 1,000 units at the default rate of 0.5, which makes the
        // leverage 1:20: an exposure of 1,500 against a margin of 75.
        getMarginDetails: ({ lots, price }) =>
          lots && price && ticket.quoteRate
            ? { margin: `€${25 * lots * price}`, rawMargin: 25 * lots * price, isLowMargin: false }
            : { margin: '--', rawMargin: 0, isLowMargin: false },
      },
      commissionInfoViewModel: new CommissionInfoViewModel(
        { symbolListStore: { get: () => symbol }, activeTradingAccountStore, numericFormatterStore },
        { symbolName: 'EURUSD' },
      ),
      interestInfoViewModel: {
        getDailyInterestRate: () => '(-6.50)',
        // Gives back its argument as text, so that a test can see exactly which trade was passed
        // on.
        getInterest: (trade: OvernightTrade) => JSON.stringify(trade),
      },
    },
  );
};

/**
 * The order is that of the expected figures in the table below.
 */
const read = (details: OrderDetailsViewModel) => [
  details.orderSize,
  details.priceValue,
  details.totalTradeValue,
  details.exposureValue,
  details.leverageValue,
  details.marginValue,
  details.commissionsInfo,
];

/**
 * Stands for the last five figures, from the trade value to the commission. `slice(1)` leaves
 * four, for a ticket whose trade value is still known.
 */
const UNKNOWN = ['--', '--', '--', '--', '--'];

// The first row in numbers: 2 lots × 1,000 × 1.5 = $3,000, at 0.5 that is €1,500, and the
// commission is 3,000 × 0.001 = 3, times its rate of 2 = €6. Without an instrument the price falls
// back to two decimals.
it.each<[string, Ticket, unknown[]]>([
  ['a market order', {}, ['2 Lots', '1.500', '$3,000.00', '€1,500.00', '1:20', '€75', '-€6.00']],
  [
    'a pending order',
    { isMarketOrderDisplayed: false, limitPrice: 1.2 },
    ['2 Lots', '1.200', '$2,400.00', '€1,200.00', '1:20', '€60', '-€4.80'],
  ],
  ['no price typed', { isMarketOrderDisplayed: false }, ['2 Lots', '--', ...UNKNOWN]],
  ['no size', { lots: undefined }, ['--', '1.500', ...UNKNOWN]],
  ['size zero, at a fixed fee', { lots: 0, rule: { type: 1 } }, ['--', '1.500', ...UNKNOWN]],
  ['no rate for the quote', { quoteRate: undefined }, ['2 Lots', '1.500', '$3,000.00', ...UNKNOWN.slice(1)]],
  [
    'no rate for the commission',
    { commissionRate: undefined },
    ['2 Lots', '1.500', '$3,000.00', '€1,500.00', '1:20', '€75', '--'],
  ],
  ['no commission', { rule: null }, ['2 Lots', '1.500', '$3,000.00', '€1,500.00', '1:20', '€75', undefined]],
  [
    'an instrument that is not known yet',
    { isSymbolKnown: false },
    ['2 Lots', '1.50', '--', '--', '--', '€75', '--'],
  ],
  [
    'a spread bet',
    { isSpreadBetAccount: true },
    ['£2/point', '1.500', '$3,000.00', '€1,500.00', '1:20', '€75', '-€6.00'],
  ],
])('%s', (_name, ticket, figures) => {
  expect(read(create(ticket))).toEqual(figures);
});

it('has the interest worked out for the whole trade, and only once all of it is known', () => {
  // The trade size is in the quote currency and covers both lots: 2 × 1,000 × 1.5 = 3,000. The
  // conversion rate goes along separately and is not applied to it.
  const trade = { tradeSizeValue: 3000, side: TRADE_SIDE_BUY, conversionRate: 0.5, lots: 2 };
  expect(JSON.parse(create().interest)).toEqual(trade);
  const missing: Ticket[] = [{ lots: 0 }, { entryPrice: undefined }, { quoteRate: undefined }];
  expect(missing.map((ticket) => create(ticket).interest)).toEqual(['--', '--', '--']);
});

it('says what one lot is, and leaves out an account’s currency that is the quote’s', () => {
  expect(create().orderSizeInfo).toBe('1 lot = 1,000 units');
  expect(create({ isSpreadBetAccount: true }).orderSizeInfo).toBe('£1/point = 1,000 units');
  expect(create({ isSymbolKnown: false }).orderSizeInfo).toBe('1 lot = - units');
  // The quote is in dollars, so the default euro account keeps its currency and the dollar account
  // hides it.
  expect(
    [create(), create({ accountCurrency: 'USD' })].map((details) => details.hideAccountCurrency),
  ).toEqual([false, true]);
});

it('opens one row at a time', () => {
  const details = create();
  const readOpen = () => [
    details.isOrderSizeDetailsOpen,
    details.isExposureDetailsOpen,
    details.isOvernightInterestDetailsOpen,
  ];
  // The second press opens another row and closes this one; pressing that row again leaves all
  // three closed.
  details.onHandleOrderSizeDetails();
  details.onHandleExposureDetails();
  expect(readOpen()).toEqual([false, true, false]);
  details.onHandleExposureDetails();
  expect(readOpen()).toEqual([false, false, false]);
});
