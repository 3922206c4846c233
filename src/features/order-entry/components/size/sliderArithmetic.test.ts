/*
 * Checks the slider's arithmetic without drawing anything: from a touch to a value, from a value
 * to the thumb's place, and from one value to the next. Most expectations are exact, since stray
 * binary digits would end up in the size of an order.
 */
import { expect, it } from 'vitest';
import {
  getPositionFromEvent,
  getSteppedValue,
  positionToValue,
  type SliderScale,
  valueToPosition,
} from './sliderArithmetic';

const WIDTH = 300;
/**
 * 52 steps over 5.2 make 0.1 each, counted from 0.01.
 */
const LOTS: SliderScale = { minValue: 0.01, maxValue: 5.21, stepSize: 52, normalizerValue: 100 };

const choose = (x: number, scale: SliderScale, isMirrored = false) =>
  positionToValue(getPositionFromEvent(x, WIDTH, isMirrored), WIDTH, scale);

it('leads a tap to the nearest size, and the thumb to that size', () => {
  // 100 of 300 is 17.33 steps. 17 of them give 0.01 + 1.7 = 1.71. Mirrored it is 200, or 34.67
  // steps, and 35 give 3.51.
  expect([choose(100, LOTS), choose(100, LOTS, true)]).toEqual([1.71, 3.51]);
  expect(valueToPosition(1.71, WIDTH, LOTS)).toBeCloseTo(98.08, 2);
  expect([choose(-50, LOTS), choose(900, LOTS)]).toEqual([0.01, 5.21]);
});

it.each<[string, SliderScale, number]>([
  ['anywhere without steps', { minValue: 0, maxValue: 1 }, 1 / 3],
  ['on multiples alone', { minValue: 1, maxValue: 10, stepIncrement: 2.5, stepSize: 3 }, 5],
  // In binary arithmetic seven tenths of one are 0.7000000000000001.
  ['on exact decimals', { minValue: 0.1, maxValue: 1.9, stepSize: 3, normalizerValue: 1 / 0.1 }, 0.7],
  ['within the ends, which may lie between two sizes', { minValue: 4.5, maxValue: 5, normalizerValue: 1 }, 5],
  ['at the smallest where nothing is affordable', { minValue: 1, maxValue: 0, stepSize: 52 }, 1],
])('chooses %s', (_, scale, value) => {
  // Always a third of the way. From 1 to 10 that is 4, and the nearest multiple of 2.5 is 5.
  expect(choose(100, scale)).toBe(value);
});

it.each<[number, SliderScale, number]>([
  [9, LOTS, WIDTH],
  [0.01, { minValue: 0.01, maxValue: 0.01 }, 0],
  [0.02, { minValue: 0.01, maxValue: 0 }, WIDTH],
  [0, { minValue: 0, maxValue: 0 }, 0],
])('puts the thumb for %f of %j at %f', (value, scale, position) => {
  expect(valueToPosition(value, WIDTH, scale)).toBe(position);
});

it('steps from value to value, and never stays where it could go on', () => {
  const walk = (scale: SliderScale, from: number, direction: 1 | -1, count: number) =>
    Array.from({ length: count }, () => (from = getSteppedValue(from, direction, scale)));
  // Steps count from the value itself, and 5.25 is cut to the end.
  expect(walk(LOTS, 5.05, 1, 3)).toEqual([5.15, 5.21, 5.21]);
  expect(walk(LOTS, 0.15, -1, 3)).toEqual([0.05, 0.01, 0.01]);
  // A 52nd of the range is about 0.04 and would round back to 1, so the step is a whole one.
  expect(walk({ minValue: 1, maxValue: 3, stepSize: 52, normalizerValue: 1 }, 1, 1, 3)).toEqual([2, 3, 3]);
  expect(walk({ minValue: 0, maxValue: 1, stepIncrement: 0.1 }, 0.2, 1, 1)).toEqual([0.3]);
});
