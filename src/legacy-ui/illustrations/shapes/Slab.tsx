/*
 * Stacks three rounded rectangles in one material to give a plate its thickness; the order
 * matters, since each covers most of the one before.
 */
import { Rect } from '#/platform/drawing/vectorShapes';
import { type MaterialName, usePaints } from '../paints';
import { EDGE, RIM } from './measures';

type SlabProps = {
  x: number;
  y: number;
  width: number;
  height: number;
  /**
   * Half the width of a square slab turns it into a disc, which is how `Badge` uses it.
   */
  radius?: number;
  of?: MaterialName;
};

/** A thick plate, seen from a little above. */
export const Slab = ({ x, y, width, height, radius = 8, of = 'blue' }: SlabProps) => {
  const { rim, front, edge } = usePaints()[of];
  // With y 12 and height 50, the edge reaches down to 65, the rim spans 12 to 62 and the front 13
  // to 62. The drawing is therefore `EDGE` taller than `height`.
  return (
    <>
      <Rect x={x} y={y + EDGE} width={width} height={height} rx={radius} fill={edge} />
      <Rect x={x} y={y} width={width} height={height} rx={radius} fill={rim} />
      <Rect x={x} y={y + RIM} width={width} height={height - RIM} rx={radius} fill={front} />
    </>
  );
};
