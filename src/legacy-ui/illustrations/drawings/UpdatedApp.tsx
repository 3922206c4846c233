import { MARK_ON_BLUE } from '../colors';
import { Badge, marks } from '../shapes/Badge';
import { BrandMark } from '../shapes/BrandMark';
import { Slab } from '../shapes/Slab';

/** The app's tile, and something new that arrives. */
export const UpdatedApp = () => (
  <>
    <Slab x={12} y={12} width={50} height={50} radius={14} />
    <BrandMark x={37} y={37} scale={0.74} color={MARK_ON_BLUE} />
    <Badge x={61} y={58} mark={marks.down} />
  </>
);
