/*
 * Draws a magnifier with an empty glass. The handle comes first because its upper end, near 51 by
 * 50, lies within the disc of radius 24, which has to cover it.
 */
import { Circle } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Badge } from '../shapes/Badge';
import { Solid } from '../shapes/Solid';
import { Stroke } from '../shapes/Stroke';

/** A glass with nothing to see in it. */
export const Magnifier = () => {
  const { blue, paper } = usePaints();
  return (
    <>
      <Solid d="M-4-10H4V10a4 4 0 0 1-8 0Z" x={58} y={57} turn={-45} of="amber" />
      <Badge x={37} y={35} radius={24} of="blue" />
      <Circle cx={37} cy={35.5} r={16.5} fill={blue.rim} />
      <Stroke d="M27.5 34a9.5 9.5 0 0 1 6-7.5" color={paper.rim} />
    </>
  );
};
