/*
 * Checks the rounding of the margin level and which warning a rounded level leads to.
 */
import { expect, it } from 'vitest';
import {
  getRoundedAccountMarginLevel,
  isMarginCallWarning,
  showMarginLevelWarningCard,
} from './marginLevelWarning';

/**
 * In percent: a margin call from 115 down, a stop-out from 50 down.
 */
const levels = { alertLevel1: 1.15, alertLevel2: 0.5, liquidation: 0.2 };

it.each([
  [undefined, 1000],
  [1000, undefined],
  [1000, 0],
])('an equity of %s on a margin of %s has no level', (equity, usedMargin) => {
  expect(getRoundedAccountMarginLevel(equity, usedMargin)).toBeUndefined();
});

// 1154 gives 115.4, rounds to 115 and so has reached the threshold. 504 rounds to 50, which is no
// longer above 50. -25 gives -2.5, and `Math.round` takes halves up, to -2.
it.each([
  [1155, 116, 'nothing'],
  [1154, 115, 'a margin call'],
  [565, 57, 'a margin call'],
  [505, 51, 'a margin call'],
  [504, 50, 'a stop-out'],
  [4, 0, 'a stop-out'],
  [0, 0, 'a stop-out'],
  [-25, -2, 'a stop-out'],
])('an equity of %d on a margin of 1000 is %d per cent and warns of %s', (equity, level, warning) => {
  expect(getRoundedAccountMarginLevel(equity, 1000)).toBe(level);
  expect([showMarginLevelWarningCard(level, levels), isMarginCallWarning(level, levels)]).toEqual([
    warning !== 'nothing',
    warning === 'a margin call',
  ]);
});
