import { Circle, Path } from '#/platform/vectorShapes';
import { usePaints } from '../paints';
import { Badge, marks } from '../shapes/Badge';
import { Slab } from '../shapes/Slab';
import { Stroke } from '../shapes/Stroke';

/** Somebody who has shown who they are. */
export const IdentityCard = () => {
  const { blue, ink } = usePaints();
  return (
    <>
      <Slab x={14} y={18} width={54} height={41} of="paper" />
      <Circle cx={30} cy={32} r={6.5} fill={blue.front} />
      <Path d="M19 51c0-6.5 4.5-10 11-10s11 3.5 11 10Z" fill={blue.front} />
      <Stroke d="M49 31h9M49 42h3" color={ink} />
      <Badge x={62} y={55} mark={marks.check} />
    </>
  );
};
