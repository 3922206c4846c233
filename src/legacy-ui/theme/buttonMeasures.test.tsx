/*
 * Checks large button padding on both sides of the narrow-window limit, with fresh modules for
 * each case.
 */
import { beforeEach, expect, it, vi } from 'vitest';

// The window is read once.
beforeEach(() => vi.resetModules());

// The horizontal 32 becomes 32 × 0.8 = 25.6 at 320, and 32 × 0.4 = 12.8 just below.
it.each([
  [320, 25.6],
  [319, 12.8],
])('a large button on a window of %d has %d free beside its text', async (width, paddingHorizontal) => {
  const { Dimensions } = await import('react-native');
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 600, scale: 1, fontScale: 1 });
  // Imported after the spy is set, so the first width read is the mocked one.
  const { getButtonPadding } = await import('./buttonMeasures');
  expect(getButtonPadding(true, 'Large')).toEqual({ paddingHorizontal, paddingVertical: 16 });
});
