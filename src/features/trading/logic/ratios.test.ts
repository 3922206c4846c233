/*
 * Pins down how ratios and leverage are rounded, capped and written, and what comes out when a
 * figure is zero or not a number.
 */
import { expect, test } from 'vitest';
import {
  calculateLeverage,
  calculateRiskRewardRatio,
  formatRiskRewardRatio,
  getEstimatedRiskReward,
} from './ratios';

test.each([
  [0.04, '1:0.1'],
  [0.95, '1:1'],
  [1.05, '1:1.1'],
  [2.96, '1:3'],
  [9.95, '1:10'],
  [10.45, '1:11'],
  [99.04, '1:99'],
  [99.05, '1:99+'],
])('a reward of %f times the risk reads %s', (ratio, text) => {
  expect(formatRiskRewardRatio(ratio)).toBe(text);
});

// The two escapes around the text are the Unicode marks that isolate a left-to-right run, so the 1
// stays in front in a right-to-left sentence.
test('the ratio takes the punctuation of the language, but not its direction', () => {
  const separators = { decimalSeparator: ',', thousandSeparator: '.' };
  const ratio = calculateRiskRewardRatio({ risk: -50, reward: 125 })!;
  expect(formatRiskRewardRatio(ratio, { isRTL: true, separators })).toBe('\u20661:2,5\u2069');
  expect(calculateRiskRewardRatio({ risk: 0, reward: 125 })).toBeUndefined();
});

test.each([
  [10_000, 333.33, 30],
  [10_000, 0, 1],
  [0, 100, 1],
])('%d on a margin of %f is a leverage of %d', (exposure, margin, leverage) => {
  expect(calculateLeverage({ exposure, margin })).toBe(leverage);
});

// The distance is 0.0011 both ways, and 0.0011 × 2 lots × 100,000 × 0.9 is 198. NaN counts as a
// missing price.
test.each([
  ['risk', 1.0989, -198],
  ['reward', 1.1011, 198],
  ['risk', Number.NaN, 0],
] as const)('the %s at %f is %f', (protectionType, protectionPrice, amount) => {
  const trade = { protectionType, protectionPrice, entryPrice: 1.1, volume: 2 };
  expect(getEstimatedRiskReward(trade, { lotSize: 100_000, conversionRate: 0.9 })).toBe(amount);
});
