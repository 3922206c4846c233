import { expect, test } from 'vitest';
import { placeAxisLabels } from './placeAxisLabels';

const [line, ask, bid, crosshair] = [1, 1e2, 1e4, 1e6].map((weight) => (y: number) => ({
  y,
  weight,
  price: 1000 - y,
})) as [Place, Place, Place, Place];
type Place = (y: number) => { y: number; weight: number; price: number };

test.each([
  ['labels with room stand at their prices', [bid(100), line(50), line(20)], [100, 50, 20]],
  ['the ask stays above the bid, and lines step aside', [bid(60), ask(59), line(61)], [60, 39, 81]],
  ['all step aside for the crosshair', [crosshair(60), bid(65), ask(50)], [60, 81, 39]],
  ['a live price out of view is told at the edge', [bid(900), line(125)], [120, 99]],
  ['none pushes the crosshair off its price', [crosshair(90), bid(95), line(96), line(97)], [90, 111]],
  [
    'without room for all, the farthest goes',
    [bid(0), ...[1, 2, 3, 4, 5, 6].map(line)],
    [11, 32, 53, 74, 95, 116],
  ],
])('%s', (_, labels, expected) => {
  expect(placeAxisLabels(labels, 130).map(({ y }) => y)).toEqual(expected);
});
