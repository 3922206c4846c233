import { Badge, marks } from '../shapes/Badge';
import { Solid } from '../shapes/Solid';
import { STAR } from '../shapes/star';

/** A favourite to be added. */
export const NewStar = () => (
  <>
    <Solid d={STAR} x={38} y={39} scale={2.2} />
    <Badge x={59} y={57} mark={marks.plus} />
  </>
);
