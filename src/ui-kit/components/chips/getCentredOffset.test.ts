/*
 * Checks the centring of an item 80 wide in a strip of 400: 500 - 160 gives 340, while -140 and
 * 820 are held to 0 and 600.
 */
import { expect, test } from 'vitest';
import { getCentredOffset } from './getCentredOffset';

test.each([
  ['in the middle of the content', 500, 340],
  ['near its left, where the row does not scroll further', 20, 0],
  ['near its right', 980, 600],
])('an item %s', (_, offset, scrolledTo) => {
  expect(getCentredOffset({ offset, width: 80 }, 400, 600)).toBe(scrolledTo);
});
