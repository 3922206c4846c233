/*
 * Checks when a box that changes its height makes those below it glide. A fake `ResizeObserver`
 * hands its callback to `layOut`, so a test first draws the column, then reports sizes by hand and
 * looks at what reached the fake `animate`.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Gliding } from './Gliding';

const animate = vi.fn();
let layOut: (width: number, height: number) => void;

beforeEach(() => {
  animate.mockClear();
  HTMLElement.prototype.animate = animate;
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(report: (entries: object[]) => void) {
        layOut = (width, height) => report([{ contentRect: { width, height } }]);
      }
      observe() {}
      disconnect() {}
    },
  );
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

/**
 * Only the second box has a duration, so it alone creates an observer and sets `layOut`. Two boxes
 * lie below it, hence two equal motions.
 */
const draw = () =>
  render(
    <>
      <Gliding duration={0} />
      <Gliding duration={200} />
      <Gliding duration={0} />
      <Gliding duration={0} />
    </>,
  );

it.each([
  ['goes', [150, 0], 150],
  ['comes', [0, 150], -150],
])('what stands below glides when a box %s', (_, heights, way) => {
  draw();
  for (const height of heights) layOut(390, height);
  // From 150 to 0 the way is 150 - 0 = 150: the boxes below start 150px lower, where they just
  // were, and end in place.
  const motion = [{ translate: [`0 ${way}px`, '0 0'] }, 200];
  expect(animate.mock.calls).toEqual([motion, motion]);
});

it.each([
  ['is drawn', [[390, 150]]],
  [
    'is covered by another screen, and shown again',
    [
      [390, 150],
      [0, 0],
      [390, 150],
    ],
  ],
  [
    'only changes its height',
    [
      [390, 150],
      [390, 90],
    ],
  ],
])('nothing glides when a box %s', (_, sizes) => {
  draw();
  for (const [width, height] of sizes) layOut(width!, height!);
  expect(animate).not.toHaveBeenCalled();
});

it('nothing glides for people who have asked for less motion', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  draw();
  layOut(390, 150);
  layOut(390, 0);
  expect(animate).not.toHaveBeenCalled();
});
