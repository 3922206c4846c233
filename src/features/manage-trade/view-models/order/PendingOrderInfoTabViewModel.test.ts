/*
 * Compares the texts of the info tab with a complete set of expected figures. A host with
 * everything known gives the baseline in FIGURES. A case replaces some host fields and names just
 * the figures that change by it, so whatever it leaves out must keep its baseline text.
 */
import { expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { PendingOrderInfoTabViewModel } from './PendingOrderInfoTabViewModel';

/**
 * Taken from the second constructor parameter, since the view model's module does not export its
 * host type.
 */
type Host = ConstructorParameters<typeof PendingOrderInfoTabViewModel>[1];

const ORDER_DETAILS = {
  marginValue: '€500.00',
  leverageValue: '1:30',
  exposureValue: '€15,000.00',
  priceValue: '1.20000',
  totalTradeValue: '$30,000.00',
  interest: '-€1.20',
  dailyInterestRate: '(-0.85)',
};

const HOST: Host = {
  order: { orderId: 77 },
  orderDetails: ORDER_DETAILS,
  lotsValue: 0.25,
  symbol: createFakeSymbol(),
  accountCurrency: 'EUR',
  isSpreadBetAccount: false,
  isRTL: false,
  strings: new LocaleStore().strings,
  numericFormatterStore: createFakeNumericFormatterStore(),
};

/**
 * The sizes follow from 0.25 lots of 100,000 units: 0.25 * 100,000 = 25,000. The keys double as
 * the list of getters to read, so a figure added here is checked in every case.
 */
const FIGURES = {
  marginRequired: '€500.00',
  orderSize: '25,000.00',
  orderSizeInfo: '1 lot = 100,000 units',
  points: '25,000.00 (100,000*0.25)',
  leverage: '1:30',
  exposure: '€15,000.00',
  quantity: '0.25 lots',
  lotSize: '100,000',
  price: '1.20000',
  tradeSize: '$30,000.00',
  accountCurrencyLabel: 'Account currency (EUR)',
  overnightInterest: '-€1.20 (-0.85)',
  orderID: '77',
};

// A row holds its name, the host fields to replace and the figures that differ. Replacing is
// shallow, so a row that changes one order detail has to spread ORDER_DETAILS again. An empty size
// and a size of zero part ways in the quantity: '--' against '0 lots'.
it.each<[string, Partial<Host>, Partial<typeof FIGURES>]>([
  ['an order', {}, {}],
  [
    'an emptied field for the size',
    { lotsValue: undefined },
    { orderSize: '--', points: '--', quantity: '--' },
  ],
  ['a size of zero', { lotsValue: 0 }, { orderSize: '--', points: '--', quantity: '0 lots' }],
  [
    'an interest that is not known yet',
    { orderDetails: { ...ORDER_DETAILS, interest: '--', dailyInterestRate: '(--)' } },
    { overnightInterest: '--' },
  ],
  [
    'nothing known',
    {
      order: undefined,
      orderDetails: undefined,
      lotsValue: undefined,
      symbol: undefined,
      accountCurrency: undefined,
    },
    Object.fromEntries(Object.keys(FIGURES).map((name) => [name, '--'])),
  ],
  [
    'more decimals than the increment has',
    { symbol: createFakeSymbol({ lotSize: 0.1 }) },
    {
      orderSize: '0.025',
      orderSizeInfo: '1 lot = 0.1 units',
      points: '0.025 (0.1*0.25)',
      lotSize: '0.1',
    },
  ],
  [
    'a spread bet',
    { isSpreadBetAccount: true, lotsValue: 2.5 },
    { orderSize: '£2.5/point', points: '--', quantity: '2.5 points' },
  ],
  [
    'a language from right to left',
    { isRTL: true },
    {
      orderSizeInfo: '\u20671 lot = 100,000 units\u2069',
      points: '\u206725,000.00 (100,000*0.25)\u2069',
      quantity: '\u20670.25 lots\u2069',
    },
  ],
])('%s', (_name, changes, expected) => {
  const tab = new PendingOrderInfoTabViewModel(
    { appNavigationStore: { navigateToTaxAndFeesModal: () => undefined } },
    { ...HOST, ...changes },
  );
  const names = Object.keys(FIGURES) as (keyof typeof FIGURES)[];
  // The later spread wins, so the row's own figures override the baseline.
  expect(Object.fromEntries(names.map((name) => [name, tab[name]]))).toEqual({ ...FIGURES, ...expected });
});
