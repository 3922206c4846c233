/*
 * Checks on which side of the height limit a sheet falls, with and without padding at the bottom.
 */
import { expect, it } from 'vitest';
import { isSheetSizedByContent } from './addToWatchlistSheetLayout';

// Without padding, 9 lists need 80 + 9 * 66 = 674 of 700, and 10 need 740. With 34, the limit is
// 666: 8 lists need 642, and 9 need 708.
it.each([
  { itemCount: 9, safeBottomPadding: 0, fits: true },
  { itemCount: 10, safeBottomPadding: 0, fits: false },
  { itemCount: 8, safeBottomPadding: 34, fits: true },
  { itemCount: 9, safeBottomPadding: 34, fits: false },
])('$itemCount lists over a space of $safeBottomPadding fit into a window of 800: $fits', (each) => {
  expect(isSheetSizedByContent({ ...each, maxSheetHeight: 700 - each.safeBottomPadding })).toBe(each.fits);
});
