/*
 * Checks the slider's arithmetic with plain numbers and no rendering, in a window of 390.
 */
import { expect, test } from 'vitest';
import {
  getDraggedOffset,
  getNearestIndex,
  getRestingOffset,
  getSliderGeometry,
  getTappedIndex,
  type SwitchSliderSize,
} from './switchSliderGeometry';

/**
 * The defaults give a width of 172, segments of 86, a thumb of 84, a gap of 2 and an end of 86.
 */
const measure = (size: SwitchSliderSize = {}, count = 2, fontScale = 1) =>
  getSliderGeometry(size, { count, fontScale, windowWidth: 390 });

// 172 * 1.5 = 258 fits. 390 * 1.3 is cut to 390 - 32 = 358. (390 - 64) * 0.5 = 163.
test.each([
  ['its own width', {}, 1.5, 258],
  ['as wide as the page allows', { fullScreen: true }, 1.3, 358],
  ['narrower with small text', { fullScreen: true, extraHorizontalPadding: 64 }, 0.5, 163],
] as const)('the track has %s', (_name, size, fontScale, width) => {
  expect(measure(size, 2, fontScale).width).toBe(width);
});

test('the thumb of two segments stands where a tap leads it', () => {
  const slider = measure();
  expect([0, 1].map((index) => getRestingOffset(slider, index))).toEqual([2, 86]);
});

test('a drag stays on the track and ends on the nearest segment', () => {
  const slider = measure();
  expect([-20, 40, 300].map((offset) => getDraggedOffset(slider, offset))).toEqual([2, 40, 86]);
  // 43 is exactly half a segment and rounds up.
  expect([42.9, 43, 86].map((offset) => getNearestIndex(slider, offset))).toEqual([0, 1, 1]);
  // A narrow thumb can be dragged past the middle of the last segment.
  expect(getNearestIndex(measure({ thumbWidth: 20 }), 152)).toBe(1);
  // A single segment has a thumb of 168, so its end equals the gap and it cannot move.
  expect(getDraggedOffset(measure({}, 1), 50)).toBe(2);
});

test('a tap chooses the segment under the finger, from the right in mirrored layouts', () => {
  const slider = measure();
  expect([0, 85, 86, 172].map((x) => getTappedIndex(slider, x, false))).toEqual([0, 0, 1, 1]);
  // Mirrored, 87 becomes 172 - 87 = 85, still in segment 0.
  expect([0, 87, 172].map((x) => getTappedIndex(slider, x, true))).toEqual([1, 0, 0]);
});
