import { MARK_ON_BLUE } from '../colors';
import { Badge, marks } from '../shapes/Badge';
import { BrandMark } from '../shapes/BrandMark';
import { Slab } from '../shapes/Slab';

/** The brand, ready to go. */
export const BrandTile = () => (
  <>
    <Slab x={12} y={13} width={50} height={50} radius={14} />
    <BrandMark x={37} y={38} scale={0.74} color={MARK_ON_BLUE} />
    <Badge x={61} y={20} mark={marks.up} />
  </>
);
