/*
 * Checks both reading directions. Left to right, a tap on the left half and a swipe of +80 both go
 * back; a swipe of 20 is under the least distance of 30 and moves nothing.
 */
import { expect, it } from 'vitest';
import { resolveSwipeNavigation, resolveTapNavigation } from './carouselNavigation';

it.each([
  { isRTL: false, left: 'previous', right: 'next' },
  { isRTL: true, left: 'next', right: 'previous' },
])('pages lie in the direction of reading (mirrored: $isRTL)', ({ isRTL, left, right }) => {
  expect([resolveTapNavigation(true, isRTL), resolveTapNavigation(false, isRTL)]).toEqual([left, right]);
  expect([80, -80, 20].map((distance) => resolveSwipeNavigation(distance, isRTL))).toEqual([
    left,
    right,
    undefined,
  ]);
});
