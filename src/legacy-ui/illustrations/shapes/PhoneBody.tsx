/*
 * Puts a paper-coloured screen on a blue slab, leaving 4 units of blue at either side.
 */
import { Rect } from '#/platform/drawing/vectorShapes';
import { usePaints } from '../paints';
import { Slab } from './Slab';

export const PhoneBody = () => (
  <>
    <Slab x={21} y={7} width={38} height={62} radius={9} />
    <Rect x={25} y={12} width={30} height={53} rx={5} fill={usePaints().paper.front} />
  </>
);
