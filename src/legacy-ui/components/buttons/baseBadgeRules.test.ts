/*
 * Checks how counts are shortened and how far the badge sits from its corner.
 */
import { expect, test } from 'vitest';
import { getBadgeText, getCornerOffset } from './baseBadgeRules';

test.each([
  [undefined, ''],
  [0, ''],
  ['0', ''],
  [999, '999'],
  [1000, '999+'],
  ['12345', '999+'],
])('a count of %s reads "%s"', (count, text) => {
  expect(getBadgeText(count)).toBe(text);
});

test('longer counts reach further out of the corner', () => {
  // For '7' that is 10 - (1 - 2) * 5 = 15.
  expect(['7', '42', '999', '999+'].map(getCornerOffset)).toEqual([15, 10, 5, -2]);
});
