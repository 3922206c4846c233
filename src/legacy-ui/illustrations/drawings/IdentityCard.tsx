/*
 * Draws a card with a portrait, two written lines and a check badge over its lower right corner.
 * Head and shoulders are two shapes around x 33, so they have to be moved together.
 */
import { Circle, Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Badge, marks } from '../shapes/Badge';
import { Slab } from '../shapes/Slab';
import { Stroke } from '../shapes/Stroke';

/** Somebody who has shown who they are. */
export const IdentityCard = () => {
  const { blue, ink } = usePaints();
  return (
    <>
      <Slab x={18} y={19} width={50} height={40} of="paper" />
      <Circle cx={33} cy={32} r={6.5} fill={blue.front} />
      <Path d="M22 51c0-6.5 4.5-10 11-10s11 3.5 11 10Z" fill={blue.front} />
      <Stroke d="M51 31h8M51 42h3" color={ink} />
      <Badge x={62} y={55} mark={marks.check} />
    </>
  );
};
