import { DrawingPath } from '#/platform/animation/DrawingPath';
import { Svg } from '#/platform/drawing/vectorShapes';

/** A line that rises over gentle waves. The loading view lays its ground under the same one. */
export const RISING_LINE =
  'M2 95.5C22 95.5 28 72 48 72S76 104 98 104 128 54 152 54 178 80 200 80 230 38 254 38 280 66 304 66 334 20 358 20 378 38 396 38 422 2 439 2';

export const lineBox = {
  width: '100%',
  height: 132,
  viewBox: '0 0 441 132',
  preserveAspectRatio: 'none',
} as const;

const dash = { length: 560, fromOffset: 550, durationMs: 2000 };

export const ChartLoadingFiller = ({ stroke }: { stroke: string }) => (
  <Svg {...lineBox} fill="none" strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
    <DrawingPath d={RISING_LINE} stroke={stroke} {...dash} />
  </Svg>
);
