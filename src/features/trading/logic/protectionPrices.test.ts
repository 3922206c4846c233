/*
 * Takes one trade of 100,000 units, entered at 1.1, through the store's conversions between price,
 * pips and money, and checks its lowest and highest allowed prices. Each row of the first test is
 * converted both ways, so its figures must agree exactly. The other tests cover results that fall
 * between two steps of the grid, and missing values.
 */
import { expect, test } from 'vitest';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { PriceSyncStore } from '../stores/PriceSyncStore';
import { snapPriceToIncrement } from './protectionPrices';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
const store = new PriceSyncStore({});
const trade = {
  entryPrice: 1.1,
  pipSize: 0.0001,
  priceIncrement: 0.00001,
  volume: 100_000,
  conversionRate: 0.9,
};
const NO_LIMIT = 999_999_999_999;

test.each([
  [BUY, true, 1.099, 10, -90, 0.00001, 1.09999],
  [BUY, false, 1.101, 10, 90, 1.10001, NO_LIMIT],
  [SELL, true, 1.101, 10, -90, 1.10001, NO_LIMIT],
  [SELL, false, 1.099, 10, 90, 0.00001, 1.09999],
  // A stop loss that secures a profit.
  [BUY, true, 1.10199, -19.9, 179.1, 0.00001, 1.09999],
  [BUY, true, 1.1, 0, 0, 0.00001, 1.09999],
])(
  'side %i, stop loss %s: %f is exactly %f pips and %f in money',
  (side, isStopLoss, price, pips, amount, min, max) => {
    const values = { ...trade, side, isStopLoss };
    // toBe tells 0 from a negative zero, so the row at the entry price also guards the sign of an
    // empty distance.
    expect(store.getPipsFromPrice({ ...values, price })).toBe(pips);
    expect(store.getPriceFromPips({ ...values, pips })).toBe(price);
    expect(store.getAmountFromPrice({ ...values, price })).toBe(amount);
    expect(store.getPriceFromAmount({ ...values, amount })).toBe(price);
    expect([store.getMinimumPrice(values), store.getMaximumPrice(values)]).toEqual([min, max]);
  },
);

test('a price from pips or money lies on the grid of the instrument', () => {
  const values = { ...trade, side: BUY, isStopLoss: true };
  // One unit of price is worth 90,000 here, so 100 is a distance of 0.00111 when snapped to the
  // grid. That loses 99.90, which is within the amount.
  expect(store.getPriceFromAmount({ ...values, amount: -100 })).toBe(1.09889);
  // A take profit goes to the nearest price, also where that gains a little less.
  expect(store.getPriceFromAmount({ ...values, isStopLoss: false, amount: 100 })).toBe(1.10111);
  // 1.26 pips below the entry is 1.099874, which snaps to 1.09987.
  expect(store.getPriceFromPips({ ...values, pips: 1.26 })).toBe(1.09987);
  expect(snapPriceToIncrement({ price: 5012.38, priceIncrement: 0.25 })).toBe(5012.5);
});

test('there is no result while a value is missing', () => {
  const values = { ...trade, side: BUY, isStopLoss: true };
  expect(store.getPriceFromPips({ ...values, pips: 5, priceIncrement: undefined })).toBeUndefined();
  expect(store.getAmountFromPrice({ ...values, price: 1.2, conversionRate: undefined })).toBeUndefined();
  expect(store.getMinimumPrice({ ...values, side: undefined })).toBeUndefined();
});
