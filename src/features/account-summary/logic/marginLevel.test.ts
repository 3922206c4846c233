/*
 * Checks the way from equity and used margin to a level in percent, and from that level to the
 * risk, the bar and the ring. The later tests sit right at thresholds that binary fractions cannot
 * hold.
 */
import { expect, it } from 'vitest';
import {
  getAccountMarginLevel,
  getAccountRiskLevel,
  getMarginDonutArcPercent,
  getProgressBarValues,
} from './marginLevel';

const marginLevels = { alertLevel1: 1.5, alertLevel2: 1, liquidation: 0.2 };

// At 250 the bar is 10,000 / 250 = 40 and the ring 250 × 100 / 1000 = 25. At 100 the bar stops at
// 99. Below 100 bar and ring both take the level itself, so the ring jumps from 10 to 90 between
// the levels 100 and 90.
it.each([
  // equity, used margin, level, risk, bar, ring, ring of the margin call
  [5000, 2000, 250, 'low', 40, 25, 100],
  [120_000, 1000, 12_000, 'low', 1, 100, 100],
  [1250, 1000, 125, 'medium', 80, 12.5, 100],
  [1000, 1000, 100, 'high', 99, 10, 100],
  [900, 1000, 90, 'high', 90, 90, 90],
  [0, 1000, 0, 'high', 1, 1, 1],
  [-50, 1000, -5, 'high', 1, 1, 1],
  [5000, 0, undefined, 'unknown', 0, 0, 100],
  [undefined, 1000, undefined, 'unknown', 0, 0, 100],
])('an equity of %s on a margin of %s is a level of %s and the risk %s', (...row) => {
  const [equity, usedMargin, level, risk, bar, progress, marginCallProgress] = row;
  expect(getAccountMarginLevel(equity, usedMargin)).toBe(level);
  expect(getAccountRiskLevel(level, marginLevels, false)).toBe(risk);
  expect(getProgressBarValues(level)).toEqual({ progress: bar, remaining: 100 - bar });
  expect(getMarginDonutArcPercent(level)).toEqual({ progress, marginCallProgress });
});

// In doubles 1.15 × 100 is 114.99999999999999, and a level of 115 would pass as low.
it.each([
  [1150.01, 'low'],
  [1150, 'medium'],
  [1100.01, 'medium'],
  [1100, 'high'],
])('with thresholds that doubles cannot hold, an equity of %s on 1,000 is the risk %s', (equity, risk) => {
  const levels = { alertLevel1: 1.15, alertLevel2: 1.1, liquidation: 0.2 };
  expect(getAccountRiskLevel(getAccountMarginLevel(equity, 1000), levels, false)).toBe(risk);
});

it('a level exactly at the threshold has reached it, whatever the division leaves in doubles', () => {
  const levels = { ...marginLevels, alertLevel2: 1.1 };
  expect(getAccountRiskLevel(getAccountMarginLevel(110, 100), levels, false)).toBe('high');
});
