/*
 * Checks the estimate for closing a position: its label, its text and its colour. The rows cover
 * part of the position, all of it, rounding at half a cent, and inputs that are missing or in
 * error.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { ClosePositionTabViewModel } from './ClosePositionTabViewModel';

/**
 * The profit deliberately differs from what the prices give. All of this lot at 1.2300 would come
 * to -0.0045 * 100,000 * 0.925 = -416.25, so a result of +€12.50 can only be the position's own
 * figure.
 */
const POSITION = { volume: 1, openPrice: 1.2345, profit: 12.5 };

/** A buy position of one lot in a market at 1.2300, of which 0.35 lots are to be closed. */
const show = (host: object = {}) => {
  // The dependencies can be empty because the estimate never navigates.
  const { profitLoss } = new ClosePositionTabViewModel(
    {} as never,
    {
      shownPosition: POSITION,
      isBuy: true,
      symbol: createFakeSymbol({ lotSize: 100_000 }),
      oppositeMarketPrice: 1.23,
      conversionRate: 0.925,
      lotsInputViewModel: { value: 0.35 },
      accountCurrency: 'EUR',
      numericFormatterStore: createFakeNumericFormatterStore(),
      strings: localeMap.en,
      ...host,
    } as never,
  );
  return [profitLoss.label, profitLoss.text, profitLoss.color];
};

const lots = (value: number | undefined) => ({ lotsInputViewModel: { value } });

// The default row works out as (1.23 - 1.2345) * 100,000 * 0.35 * 0.925 = -145.6875. The half cent
// row gives 0.0001 * 100,000 * 0.01 * 10.05 = 1.005, shown as 1.01. An unknown result keeps the
// profit label but has no colour, whereas exactly zero counts as a gain.
it.each([
  // 145.6875 exactly. In doubles it is a little less.
  ['part of a buy', {}, ['Estimated loss', '-€145.69', 'loss']],
  ['part of a sell', { isBuy: false }, ['Estimated profit', '+€145.69', 'gain']],
  // Half a cent, which doubles would round away.
  [
    'a half cent',
    { ...lots(0.01), isBuy: false, oppositeMarketPrice: 1.2344, conversionRate: 10.05 },
    ['Estimated profit', '+€1.01', 'gain'],
  ],
  ['all of it', lots(1), ['Estimated profit', '+€12.50', 'gain']],
  [
    'all of it without a price',
    { ...lots(1), oppositeMarketPrice: undefined },
    ['Estimated profit', '+€12.50', 'gain'],
  ],
  ['nothing gained', { oppositeMarketPrice: 1.2345 }, ['Estimated profit', '€0.00', 'gain']],
  ['an empty field', lots(undefined), ['Estimated profit', '--', undefined]],
  [
    'more than there is',
    { lotsInputViewModel: { value: 2, hasError: true } },
    ['Estimated profit', '--', undefined],
  ],
  ['no price', { oppositeMarketPrice: undefined }, ['Estimated profit', '--', undefined]],
  ['no rate', { conversionRate: undefined }, ['Estimated profit', '--', undefined]],
  ['no instrument', { symbol: undefined }, ['Estimated profit', '--', undefined]],
  [
    'all of it before the figures have come',
    { ...lots(1), shownPosition: { ...POSITION, profit: undefined } },
    ['Estimated profit', '--', undefined],
  ],
])('closing %s', (_case, host, shown) => {
  expect(show(host)).toEqual(shown);
});
