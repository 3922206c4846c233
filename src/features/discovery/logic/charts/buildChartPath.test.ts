/*
 * Whole path strings are compared, so a change in rounding, separators or the order of corners
 * fails here just as a wrong scale does.
 */
import { expect, it } from 'vitest';
import { buildChartPath } from './buildChartPath';

/**
 * The margins leave 45 - 8 - 10 = 27 points for the prices: 1.09, halfway between 1.08 and 1.1,
 * lies at 35 - 13.5 = 21.5.
 */
const SQUARE = { width: 120, height: 45, above: 8, below: 10 };
const ROW = { width: 91, height: 20, above: 0, below: 0 };

const at = (...points: [date: number, value: number][]) => points.map(([date, value]) => ({ date, value }));

const PRICES = at([1000, 1.08], [2000, 1.1], [3000, 1.09]);

it.each([
  ['prices', PRICES, SQUARE, 'M0 35L60 8L120 21.5'],
  ['prices without margins', PRICES, ROW, 'M0 20L45.5 0L91 10'],
  ['a night between them', at([0, 1], [1, 2], [10, 1]), ROW, 'M0 20L9.1 0L91 20'],
  ['equal prices', at([1, 5], [2, 5]), SQUARE, 'M0 22.5L120 22.5'],
  ['prices of one moment', at([1, 5], [1, 6]), SQUARE, 'M0 22.5L120 22.5'],
  ['one price', at([1, 5]), ROW, 'M0 10L91 10'],
  ['no price', [], ROW, 'M0 10L91 10'],
])('the line of %s', (_, points, box, path) => {
  expect(buildChartPath(points, box)).toBe(path);
});
