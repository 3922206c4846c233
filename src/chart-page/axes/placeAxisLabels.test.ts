/*
 * Pins down where axis labels land, as rounded heights on an axis mostly 130 high. Small builders
 * make labels of each weight, and the tables compare the resulting `y` values in the order
 * returned.
 */
import { expect, test } from 'vitest';
import { LABEL_WEIGHTS, placeAroundCrosshair, placeAxisLabels } from './placeAxisLabels';

/**
 * The price falls as `y` grows, as on a real axis, so sorting by price also sorts from top to
 * bottom.
 */
const of = (weight: number) => (y: number) => ({ y, weight, price: 1000 - y });
const line = of(LABEL_WEIGHTS.line);
const ask = of(LABEL_WEIGHTS.ask);
const bid = of(LABEL_WEIGHTS.bid);
const crosshair = of(LABEL_WEIGHTS.crosshair);

test.each([
  ['labels with room stand at their prices', [bid(100), line(50), line(20)], [100, 50, 20]],
  ['the ask stays above the bid, and lines step aside', [line(61), ask(59), bid(60)], [60, 39, 81]],
  ['a live price out of view is told at the edge', [bid(900), line(125)], [120, 99]],
  ['and both are', [bid(-900), ask(-905)], [32, 11]],
  [
    'lines that would push the bid off its price are left out',
    [bid(90), line(96), line(97), line(98), line(5)],
    [78, 99, 120, 11],
  ],
  ['also those of the same price', [bid(130), ...[130, 130, 130].map(line)], [99, 120]],
  [
    'without room for all, the farthest goes',
    [bid(0), ...[1, 2, 3, 4, 5, 125].map(line)],
    [11, 32, 53, 74, 95, 116],
  ],
  [
    'but no live price',
    [bid(125), ask(10), ...[120, 121, 122, 123, 124].map(line)],
    [120, 11, 36, 57, 78, 99],
  ],
])('%s', (_, labels, expected) => {
  // Results come heaviest first, not from top to bottom, and a shorter list means labels were left
  // out. Six rows of 21 fit into 130, so a seventh label always costs one.
  expect(placeAxisLabels(labels, 130).map(({ y }) => y)).toEqual(expected);
});

test('the heaviest stays where not even one has room', () => {
  expect(placeAxisLabels([line(4), bid(5)], 10)).toEqual([bid(5)]);
});

test.each([
  ['the live prices step aside for the crosshair', 65, [65, 44, 23]],
  ['lines under its label are left out, and the others stay', 10, [11, 60, 39, 81]],
  ['away from them it changes nothing', 115, [115, 60, 39, 18, 81]],
])('%s', (_, y, expected) => {
  const labels = [bid(60), ask(59), line(58), line(61)];
  // Without the crosshair these stand at 18, 39, 60 and 81. At 65 it sends the bid to 44 and the
  // ask to 23, so the lines at 18 and 81 are each less than 21 from a label and go.
  expect(placeAroundCrosshair(crosshair(y), labels, 130).map((label) => label.y)).toEqual(expected);
});
