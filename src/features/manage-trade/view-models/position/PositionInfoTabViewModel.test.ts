import { expect, it } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import type { ManagePositionViewModel } from './ManagePositionViewModel';
import { PositionInfoTabViewModel } from './PositionInfoTabViewModel';

/**
 * For the position, null means that there is none, while an object is laid over the default one.
 */
type Situation = {
  position?: object | null;
  margin?: number;
  price?: number;
  conversionRate?: number;
  isSymbolKnown?: boolean;
  isSpreadBetAccount?: boolean;
  isRTL?: boolean;
};

/** A euro account that has bought 1.5 lots at 1.2 dollars. */
const create = (changes: Situation = {}) => {
  // The spread also copies keys that are explicitly undefined, so { margin: undefined } takes the
  // margin away and does not bring back 3000.
  const { conversionRate, isRTL, isSpreadBetAccount, isSymbolKnown, margin, position, price } = {
    margin: 3000,
    price: 1.25,
    conversionRate: 0.5,
    isSymbolKnown: true,
    isSpreadBetAccount: false,
    isRTL: false,
    ...changes,
  };
  const localeStore = new LocaleStore();
  return new PositionInfoTabViewModel(
    {
      accountSummaryViewModel: { getPositionMarginValue: () => margin },
      appNavigationStore: { navigateToTaxAndFeesModal: () => undefined },
      toastStore: { hide: () => {}, show: () => {} },
    },
    {
      shownPosition:
        position === null
          ? undefined
          : ({
              positionId: '501',
              volume: 1.5,
              openPrice: 1.2,
              // As the portfolio says it for a margin that is not known.
              margin: 0,
              swap: 0.125,
              commission: -3.5,
              ...position,
            } as ManagePositionViewModel['position']),
      symbol: isSymbolKnown ? createFakeSymbol() : undefined,
      oppositeMarketPrice: price,
      currentPrice: price?.toFixed(5),
      conversionRate,
      accountCurrency: 'EUR',
      isSpreadBetAccount,
      isRTL,
      strings: localeStore.strings,
      numericFormatterStore: createFakeNumericFormatterStore(),
    } as ConstructorParameters<typeof PositionInfoTabViewModel>[1],
  );
};

/**
 * The size is 1.5 * 100,000 = 150,000 units. At 1.25 that is 187,500 dollars, and at the rate of
 * 0.5 it is 93,750 euros. Leverage uses the opening price: 150,000 * 1.2 * 0.5 = 90,000, over a
 * margin of 3,000 gives 30.
 */
const FIGURES = {
  usedMargin: '€3,000.00',
  orderSize: '150,000.00',
  points: '150,000.00 (100,000*1.5)',
  leverage: '1:30',
  exposure: '€93,750.00',
  quantity: '1.5 lots',
  price: '1.25000',
  tradeSize: '$187,500.00',
  overnightInterest: '+€0.13',
  fees: '-€3.50',
  orderID: '501',
};

it.each<[string, Situation, Partial<typeof FIGURES>]>([
  ['a position', {}, {}],
  ['no figures of the account yet', { margin: undefined }, { usedMargin: '--', leverage: '--' }],
  ['no price', { price: undefined }, { exposure: '--', price: '--', tradeSize: '--' }],
  ['no rate', { conversionRate: undefined }, { exposure: '--', leverage: '--' }],
  ['nothing booked', { position: { swap: 0, commission: 0 } }, { overnightInterest: '--', fees: '--' }],
  [
    'an instrument that is not known yet',
    { isSymbolKnown: false },
    { orderSize: '--', points: '--', leverage: '--', exposure: '--', tradeSize: '--' },
  ],
  [
    'no position',
    { position: null },
    Object.fromEntries(Object.keys(FIGURES).map((name) => [name, name === 'price' ? '1.25000' : '--'])),
  ],
  [
    'a spread bet',
    { isSpreadBetAccount: true, position: { volume: 2 }, margin: 4000 },
    {
      usedMargin: '€4,000.00',
      orderSize: '£2/point',
      points: '--',
      quantity: '2 points',
      exposure: '€125,000.00',
      tradeSize: '$250,000.00',
    },
  ],
  [
    'a language from right to left',
    { isRTL: true },
    { points: '\u2067150,000.00 (100,000*1.5)\u2069', quantity: '\u20671.5 lots\u2069' },
  ],
])('%s', (_name, situation, changes) => {
  const tab = create(situation);
  const names = Object.keys(FIGURES) as (keyof typeof FIGURES)[];
  // Compares every figure in every row, so a change that leaks into a figure the row does not list
  // fails as well.
  expect(Object.fromEntries(names.map((name) => [name, tab[name]]))).toEqual({ ...FIGURES, ...changes });
});
