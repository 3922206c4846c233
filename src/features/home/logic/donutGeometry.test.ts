import { expect, it } from 'vitest';
import { ARC, normalizeProgress, radialTickEndpoints } from './donutGeometry';

it.each([
  [-5, 0],
  [0, 0],
  [0.5, 0.5],
  [1, 0.01],
  [25, 0.25],
  [100, 1],
  [250, 1],
])('a progress of %s is %s of the circle', (progress, share) => {
  expect(normalizeProgress(progress)).toBe(share);
});

it.each([
  [25, [66, 38, 78, 38]],
  [50, [38, 66, 38, 78]],
  [75, [10, 38, -2, 38]],
  [130, [38, 10, 38, -2]],
])('a mark at %s %% lies across the ring, clockwise from its top', (percent, expected) => {
  const { x1, y1, x2, y2 } = radialTickEndpoints(ARC.cx, ARC.cy, ARC.r, percent);
  expect([x1, y1, x2, y2].map((value) => Math.round(value * 1000) / 1000)).toEqual(expected);
});
