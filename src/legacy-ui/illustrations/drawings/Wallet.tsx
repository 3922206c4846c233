/*
 * Paints from back to front: the coin comes first, so the flap starting at y 26 and the front slab
 * starting at y 30 cover its lower part. Moving the badge later would lay the coin on top.
 */
import { Circle, Path } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Badge } from '../shapes/Badge';
import { LINE } from '../shapes/measures';
import { Slab } from '../shapes/Slab';

/** A coin on its way in. */
export const Wallet = () => {
  const { amber, blue, paper } = usePaints();
  return (
    <>
      <Badge x={42} y={20} radius={13} />
      <Circle cx={42} cy={20.5} r={6.5} stroke={amber.edge} strokeWidth={LINE} />
      <Path d="M12 34a8 8 0 0 1 8-8H54a7 7 0 0 1 7 7v8H12Z" fill={blue.edge} />
      <Slab x={12} y={30} width={56} height={35} radius={9} />
      <Path d="M68 40H55.5a7.5 7.5 0 0 0 0 15H68Z" fill={paper.front} />
      <Circle cx={56} cy={47.5} r={2.5} fill={blue.edge} />
    </>
  );
};
