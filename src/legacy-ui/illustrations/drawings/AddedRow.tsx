/*
 * Draws a sheet with two written lines and a blue row between them. The row reaches from 24 to 72
 * and the sheet only to 61, so the row sticks out on the right, under the plus badge.
 */
import { MARK_ON_BLUE } from '../colors';
import { usePaints } from '../paints';
import { Badge, marks } from '../shapes/Badge';
import { Slab } from '../shapes/Slab';
import { Stroke } from '../shapes/Stroke';

/** An instrument that joins a list. */
export const AddedRow = () => {
  const { ink } = usePaints();
  return (
    <>
      <Slab x={19} y={12} width={42} height={53} of="paper" />
      <Stroke d="M29 22h.01M37 22h8M29 56h.01M37 56h14" color={ink} />
      <Slab x={24} y={30} width={48} height={17} radius={6} />
      <Stroke d="M34 39h.01M42 39h19" color={MARK_ON_BLUE} />
      <Badge x={64} y={23} mark={marks.plus} />
    </>
  );
};
