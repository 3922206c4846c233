/*
 * Checks the margin estimate, the search for the largest affordable size and the rounding to
 * tradeable sizes with one set of tiers. `estimate` fixes lot size, price and side, and also
 * serves the search as its cost function, so the expected sizes follow from the same tiers.
 */
import { describe, expect, test } from 'vitest';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { findMaxAllowedLots, getNearestTradeableLots } from './findMaxAllowedLots';
import { getEstMarginCalculations } from './getEstMarginCalculations';
import { getExistingHedgedShortLongMargin } from './hedgedMargin';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
/**
 * The end -1 marks the last tier as open.
 */
const TIERS = [
  { value: 0.0333, endVolume: 100_000 },
  { value: 0.05, endVolume: 500_000 },
  { value: 0.1, endVolume: -1 },
];

const estimate = (lots: number | undefined, freeMargin = 100_000, rate = 1) =>
  getEstMarginCalculations(freeMargin, 100_000, rate, 0.25, TIERS, 1.1, lots, BUY);

// 2.5 lots are 250,000 units: 100,000 at 0.0333 and 150,000 at 0.05 make 10,830, times 1.1 is
// 11,913. The average rate is 10,830 / 250,000.
test.each([
  [1, 1, 3663, '3.330%'],
  [2.5, 1, 11_913, '4.332%'],
  [6, 0.9, 32_996.7, '5.555%'],
  [undefined, 1, 0, undefined],
  [1, 0, 0, undefined],
])('%s lots at a rate of %f take %f', (lots, rate, marginRequired, avgMarginRate) => {
  expect(estimate(lots, 100_000, rate)).toMatchObject({ marginRequired, avgMarginRate });
});

// 3662.996 would round to 3663.00 but is still too little, as the comparison is made before
// rounding.
test.each([
  [1, 14_652, false, '25.00'],
  [1, 3663, false, '100.00'],
  [1, 3662.996, true, undefined],
  [0, 0, false, undefined],
  [0, -1, true, undefined],
])('%d lots against a free margin of %f', (lots, freeMargin, isLowMargin, marginInPercentage) => {
  expect(estimate(lots, freeMargin)).toMatchObject({ isLowMargin, marginInPercentage });
});

describe('beside open positions', () => {
  const positions = [
    { symbol: 'EURUSD', side: BUY, margin: 1000.1 },
    { symbol: 'EURUSD', side: BUY, margin: 2662.9 },
    { symbol: 'EURUSD', side: SELL },
    { symbol: 'XAUUSD', side: SELL, margin: 500 },
  ];
  // The two purchases hold 3663 together. Gold must not count.
  const held = getExistingHedgedShortLongMargin(positions, 'EURUSD');

  test.each([
    ['more of the same costs in full', BUY, 1, 0.25, 3663],
    ['a hedge frees margin and costs none', SELL, 1, 0.25, 0],
    ['a sale beyond the hedge costs what the instrument takes more', SELL, 2.5, 0.25, 6418.5],
    ['without relief a hedge costs in full', SELL, 1, 1, 3663],
  ])('%s', (_, side, lots, multiplier, margin) => {
    // Held margins may be passed ready-made or derived from the positions, and both ways must
    // agree.
    const order = [1e6, 100_000, 1, multiplier, TIERS, 1.1, lots, side, 'EURUSD'] as const;
    expect(getEstMarginCalculations(...order, undefined, held).marginRequired).toBe(margin);
    expect(getEstMarginCalculations(...order, positions).marginRequired).toBe(margin);
  });
});

// 2.33 lots cost 10,978 and 2.34 cost 11,033. With 10 the result rounds to 0, while no margin at
// all returns the smallest size.
test.each([
  [11_000, 50, 2.33],
  // The nearest size, 2.34, would cost too much.
  [11_020, 50, 2.33],
  [11_000, 2, 2],
  [10, 50, 0],
  [0, 50, 0.01],
])('%d affords, up to %d lots, %f', (availableMargin, maxTradeableLots, lots) => {
  const found = findMaxAllowedLots({
    availableMargin,
    marginPerLot: 3663,
    minLotsIncrement: 0.01,
    maxIterations: 52,
    minTradeableLots: 0.01,
    maxTradeableLots,
    calculateMarginRequired: (size) => estimate(size).marginRequired,
  });
  expect(found).toBe(lots);
});

// 1.005 is a half only when calculated in decimals.
test.each([
  [0.01, 0.125, 0.13],
  [0.01, 0.124, 0.12],
  [0.01, 1.005, 1.01],
  [0, 0.124, 0.124],
])('in steps of %f, %f lots are %f', (minIncrement, lots, nearest) => {
  expect(getNearestTradeableLots({ minIncrement, lots })).toBe(nearest);
});
