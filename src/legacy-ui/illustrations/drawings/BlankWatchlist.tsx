/*
 * Draws a sheet with a flat amber star and a short line below it. Sheet, star and line share the
 * middle at x 40, so they move together.
 */
import { Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from '../shapes/Slab';
import { Stroke } from '../shapes/Stroke';
import { STAR } from '../shapes/star';

/** A list that waits for its first favourite. */
export const BlankWatchlist = () => {
  const { amber, ink } = usePaints();
  return (
    <>
      <Slab x={19} y={12} width={42} height={53} of="paper" />
      <Path d={STAR} fill={amber.front} transform="translate(40 32)" />
      <Stroke d="M33 53h14" color={ink} />
    </>
  );
};
