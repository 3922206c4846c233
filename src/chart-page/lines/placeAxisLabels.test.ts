/*
 * Checks where labels end up around live prices, given only heights on the axis.
 */
import { expect, test } from 'vitest';
import { placeAxisLabels } from './placeAxisLabels';

test.each([
  ['labels step aside for the bid', [105, 98, 99, 200], [100], [60, 80, 120, 200]],
  ['and for the ask above it', [90], [100, 80], [60]],
  ['one without room is left out', [5, 25, 200], [35], [15, 200]],
  ['without live prices they only spread', [100, 100], [], [90, 110]],
])('%s', (_, ys, liveYs, expected) => {
  // With the live price at 100, labels 98 and 99 move up to 60 and 80.
  const labels = ys.map((y) => ({ y }));
  expect(placeAxisLabels(labels, liveYs, 300).map(({ y }) => y)).toEqual(expected);
});
